/// <summary>Fills the bar beside it: by a share, or by a value and its total. Gradually, if asked.</summary>
public class UISliderBinder : UIBinderBase
{
    public string bindProperty = "";
    public string valueProperty = "";
    public int valueIndex = -1;
    public string totalProperty = "";
    public int totalIndex = -1;
    public bool lerp;
    public float duration = 1;

    // A line with bends that leads from the value to what the bar shows
    public bool scaleValues;
    public float[]? preScaleValues;
    public float[]? scaleToValues;

    private ProgressBar? _target;
    private Tween? _tweenSequence;
    private float _targetValue = -1;

    /// <summary>A bar has come to its value: which property, and how much.</summary>
    public static event Action<string, float>? OnSlideTweenComplete;

    protected override void HandlePropertyChanged(ViewModelBase sender, string propertyName)
    {
        if (propertyName == bindProperty || propertyName == valueProperty || propertyName == totalProperty) OnBind();
    }

    protected override void OnBind()
    {
        if (TryReadValue(out var value)) Show(value, null, 0);
    }

    /// <summary>From where it stands, or from a value given.</summary>
    protected void Show(float value, float? from, float delay)
    {
        _target = _target.OrNull() ?? Get<ProgressBar>();
        if (scaleValues) value = scaleTargetValue(value);
        if (!_target.Exists() || value == _targetValue) return;
        _targetValue = value;
        _tweenSequence?.Stop();
        if (!lerp)
        {
            _target.Value = value;
            return;
        }

        if (from is { } start) _target.Value = scaleValues ? scaleTargetValue(start) : start;
        _tweenSequence = _target.FillTo(value, duration).With(Ease.Linear).After(delay)
            .Then(() => OnSlideTweenComplete.Tell(bindProperty, _targetValue));
    }

    protected float scaleTargetValue(float value)
    {
        if (preScaleValues == null || scaleToValues == null) return value;
        for (var i = 0; i < Math.Min(preScaleValues.Length, scaleToValues.Length) && preScaleValues[i] >= 0 && scaleToValues[i] >= 0; i++)
        {
            if (value > preScaleValues[i]) continue;
            if (value == preScaleValues[i]) return scaleToValues[i];
            var (x, y) = i == 0 ? (0, 0) : (preScaleValues[i - 1], scaleToValues[i - 1]);
            return y + (value - x) / (preScaleValues[i] - x) * (scaleToValues[i] - y);
        }

        return value;
    }

    private bool TryReadValue(out float value)
    {
        value = 0;
        if (bindProperty != "") return TryReadFloat(bindProperty, out value);
        if (valueProperty == "" || totalProperty == "") return true;
        if (GetPropertyValue(valueProperty, valueIndex).TryGetNumber(out var part) && GetPropertyValue(totalProperty, totalIndex).TryGetNumber(out var total))
            value = total == 0 ? 0 : (float)(part / total);
        else StageLog.Warning($"{this} shows {valueProperty} of {totalProperty}, and they are no numbers");
        return true;
    }
}
