using System.Numerics;

namespace Stage;

/// <summary>A bar whose value the player sets: with the pointer, the arrows or the wheel.</summary>
public class Slider : ProgressBar, IWidgetEvents
{
    private const float Step = .05f;

    private Vector3 _held;
    private bool _isUsable = true;
    private string _fillPicture = "";

    public SceneObject? Handle { get; set; }

    /// <summary>How far the handle's middle stays away from both ends.</summary>
    public float Inset { get; set; } = 11;

    /// <summary>0 moves freely; otherwise it stops at so many places.</summary>
    public int Steps { get; set; }

    /// <summary>Not usable it is grey and hears nothing, but is still seen.</summary>
    public bool IsUsable
    {
        get => _isUsable;
        set
        {
            if (_isUsable == value) return;
            _isUsable = value;
            if (Foreground.OrNull() is PictureWidget fill) (_fillPicture, fill.PictureName) = (fill.PictureName, value ? _fillPicture : "fill-disabled");
            if (Handle.OrNull()?.Get<PictureWidget>() is { } handle) handle.PictureName = value ? "handle" : "handle-disabled";
        }
    }

    /// <summary>The player let go of it.</summary>
    public event Action? Released;

    public override float Value
    {
        get => base.Value;
        set => base.Value = Steps > 1 ? MathF.Round(value * (Steps - 1)) / (Steps - 1) : value;
    }

    bool IWidgetEvents.TakesDrags => true;

    bool IWidgetEvents.TakesKeys => IsUsable;

    public void OnPress(bool isDown)
    {
        if (!IsUsable) return;
        if (isDown)
        {
            _held = UiPointer.HitPoint;
            Follow();
        }
        else
        {
            Released?.Invoke();
        }
    }

    public void OnDrag(Vector2 delta)
    {
        if (!IsUsable) return;
        _held += Vector3.TransformNormal(new(delta, 0), UiScale);
        Follow();
    }

    public void OnScroll(float notches) => Push(notches);

    public bool OnKey(Key key)
    {
        var (less, more) = IsUpright ? (Key.Down, Key.Up) : (Key.Left, Key.Right);
        if (!IsUsable || (key != less && key != more)) return false;
        Push(key == more ? 1 : -1);
        return true;
    }

    protected override void UpdateLook()
    {
        base.UpdateLook();
        if (!Handle.Exists() || Object.Get<Widget>() is not { } track) return;
        var area = track.LocalRect;
        var share = Direction is FillDirection.RightToLeft or FillDirection.TopToBottom ? 1 - Value : Value;
        Handle.LocalPosition = IsUpright
            ? Handle.LocalPosition with { Y = area.Bottom + Inset + (area.Height - 2 * Inset) * share }
            : Handle.LocalPosition with { X = area.Left + Inset + (area.Width - 2 * Inset) * share };
    }

    private static Matrix4x4 UiScale => Matrix4x4.CreateScale(2 / UiRoot.ActiveHeight);

    private void Push(float steps)
    {
        if (!IsUsable) return;
        Value += steps * (Steps > 1 ? 1f / (Steps - 1) : Step);
        Released?.Invoke();
    }

    private void Follow()
    {
        if (Object.Get<Widget>() is not { } track) return;
        var at = Object.ToLocal(_held);
        var area = track.LocalRect;
        var share = IsUpright
            ? (at.Y - area.Bottom - Inset) / (area.Height - 2 * Inset)
            : (at.X - area.Left - Inset) / (area.Width - 2 * Inset);
        Value = Direction is FillDirection.RightToLeft or FillDirection.TopToBottom ? 1 - share : share;
    }
}
