using System.Numerics;

namespace Stage;

/// <summary>Shows which part of a scroll view is seen, and moves it. Its track is the widget on its own object.</summary>
public class ScrollBar : Component, IWidgetEvents
{
    private float _value;
    private float _share = 1;

    /// <summary>The player moved it, to a place from 0 to 1.</summary>
    public event Action<float>? Moved;

    public Widget? Thumb { get; set; }

    public bool IsHorizontal { get; set; }

    /// <summary>Gone while everything is seen anyway.</summary>
    public bool HidesWhenUseless { get; set; } = true;

    bool IWidgetEvents.TakesDrags => true;

    /// <summary>Where the view stands, and how much of the content it shows.</summary>
    public void Set(float value, float share)
    {
        (_value, _share) = (value, share > .98f ? 1 : MathF.Max(share, .08f)); // a hair too much isn't worth a bar
        UpdateLook();
    }

    public void OnPress(bool isDown)
    {
        if (!isDown || Object.Get<Widget>() is not { } track) return;
        var at = Object.ToLocal(UiPointer.HitPoint);
        var area = track.LocalRect;
        var along = IsHorizontal ? (at.X - area.Left) / area.Width : (area.Top - at.Y) / area.Height;
        var start = _value * (1 - _share);
        if (along < start || along > start + _share) MoveTo((along - _share / 2) / MathF.Max(1 - _share, 1e-3f));
    }

    public void OnDrag(Vector2 delta)
    {
        if (Object.Get<Widget>() is not { } track) return;
        MoveTo(_value + (IsHorizontal ? delta.X / track.Width : -delta.Y / track.Height) / MathF.Max(1 - _share, 1e-3f));
    }

    protected override void OnEnabled() => UpdateLook();

    private void MoveTo(float value)
    {
        _value = Math.Clamp(value, 0, 1);
        UpdateLook();
        Moved?.Invoke(_value);
    }

    internal void UpdateLook()
    {
        if (!Thumb.Exists() || Object.Get<Widget>() is not { } track) return;
        if (HidesWhenUseless) track.IsEnabled = Thumb.IsEnabled = _share < 1;
        var area = track.LocalRect;
        var whole = IsHorizontal ? area.Width : area.Height;
        var length = whole * _share;
        var middle = length / 2 + (whole - length) * _value;
        if (IsHorizontal)
        {
            Thumb.Width = length;
            Thumb.Object.LocalPosition = new(area.Left + middle, area.Center.Y, 0);
        }
        else
        {
            Thumb.Height = length;
            Thumb.Object.LocalPosition = new(area.Center.X, area.Top - middle, 0);
        }
    }
}
