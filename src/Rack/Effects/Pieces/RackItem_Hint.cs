namespace CoreRack;

/// <summary>A piece that could be moved sways, all the time or again and again.</summary>
public sealed class RackItem_Hint : RackBehaviour
{
    private const float LongerOn = 0.2f;
    private const float FadeSpeed = 7;
    private const float Growth = 0.2f;
    private const float Sway = 12.5f;
    private const float SwaySpeed = 10;

    /// <summary>Seconds from one sway to the next, and the share of them in which it sways.</summary>
    private float _period;
    private float _dutyCycleFraction;
    private float _baseTime;

    /// <summary>How much of it is seen, from 0 to 1.</summary>
    private float _intro;

    private float _cycle;
    private float _phase;
    private bool _cycleAnim;
    private bool _scale;

    public void Reset(bool cycleAnim, bool scale) => (_intro, _cycle, _baseTime, _cycleAnim, _scale) = (0, 0, Time.time, cycleAnim, scale);

    protected override void OnCreated()
    {
        _period = JXProtoDatabase.GetSetting("Orchel_MatchHint_Period");
        _dutyCycleFraction = JXProtoDatabase.GetSetting("Orchel_MatchHint_DutyCycle") / 100f;
        _phase = 3 * Random.Shared.NextSingle();
    }

    protected override void OnFirstRun() => StartUpdateRoutine(DoUpdate, 1);

    private void DoUpdate()
    {
        if (!Object.IsActiveInScene) return;
        var share = _period > 0 ? (Time.time - _baseTime) % _period / _period : 0;
        var isOn = !_cycleAnim || share < _dutyCycleFraction + LongerOn;
        _intro = Math.Clamp(_intro + (isOn ? FadeSpeed : -FadeSpeed) * Time.deltaTime, 0, 1);
        if (_scale) Object.LocalScale = new Vector3(1 + Growth * _intro);
        Object.Angle = _intro * Sway * MathF.Sin(SwaySpeed * _cycle + _phase);
        if (isOn || _intro != 0) _cycle += Time.deltaTime;
        else _cycle = 0;
    }
}
