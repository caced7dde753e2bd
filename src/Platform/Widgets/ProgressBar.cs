using System.Numerics;

namespace Stage;

/// <summary>Shows a value from 0 to 1 by the length of a widget.</summary>
public class ProgressBar : Component
{
    private float _value;
    private float _length;

    /// <summary>The bar whose change is being answered.</summary>
    public static ProgressBar? Current { get; private set; }

    public event Action<float>? Changed;

    public virtual float Value
    {
        get => _value;
        set
        {
            var valid = float.IsNaN(value) ? 0 : Math.Clamp(value, 0, 1); // a part of nothing is nothing
            if (_value == valid) return;
            _value = valid;
            UpdateLook();
            var before = Current;
            Current = this;
            Changed?.Invoke(valid);
            Current = before;
        }
    }

    /// <summary>Grows with the value, or shows that much of its picture if it is a filled one.</summary>
    public Widget? Foreground { get; set; }

    public Widget? Background { get; set; }

    public FillDirection Direction { get; set; }

    /// <summary>The foreground's length at 1; 0 is what it has in the beginning.</summary>
    public float Length
    {
        get => _length;
        set
        {
            _length = value;
            UpdateLook();
        }
    }

    protected bool IsUpright => Direction is FillDirection.BottomToTop or FillDirection.TopToBottom;

    protected override void OnCreated()
    {
        if (_length == 0 && Foreground.Exists()) _length = IsUpright ? Foreground.Height : Foreground.Width;
    }

    protected override void OnEnabled() => UpdateLook();

    protected virtual void UpdateLook()
    {
        if (!Foreground.Exists() || _length == 0) return;
        Foreground.IsEnabled = _value > 0;
        if (Foreground is PictureWidget picture && picture.Fill == PictureFill.Filled)
        {
            picture.Amount = _value;
            return;
        }

        // a round end needs its own width
        if (IsUpright) Foreground.Height = MathF.Max(Foreground.Width, _length * _value);
        else Foreground.Width = MathF.Max(MathF.Min(Foreground.Height, _length), _length * _value);
    }
}
