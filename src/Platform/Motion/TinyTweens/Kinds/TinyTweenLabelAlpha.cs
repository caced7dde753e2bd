using Stage;

namespace TinyTweenSystem;

public sealed class TinyTweenLabelAlpha(Label uiLabel, float period, float toFloat, TinyTweenEaseType easeType)
    : TinyTween(uiLabel.Object, period, TinyTweenType.LabelAlpha, easeType)
{
    private float _startFloat;

    protected override void SetupStartValue() => _startFloat = uiLabel.Alpha;

    protected override void Update() => uiLabel.Alpha = Mix(_startFloat, toFloat, EasedProgress);
}
