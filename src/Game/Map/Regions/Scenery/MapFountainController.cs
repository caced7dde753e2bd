/// <summary>Water, or smoke, that rises now faster and now slower.</summary>
public sealed class MapFountainController : Component
{
    public float startSpeedOffset;
    public float changeSpeedDelay;

    private ParticleSystem? _particle;
    private FloatRange _startSpeed;
    private float _timer;

    protected override void OnCreated()
    {
        _particle = Get<ParticleSystem>();
        if (_particle.Exists()) _startSpeed = new(_particle.Speed.Min - startSpeedOffset, _particle.Speed.Min + startSpeedOffset);
    }

    protected override void OnFrame()
    {
        if (!_particle.Exists()) return;
        _timer -= StageClock.Delta;
        if (_timer >= 0) return;
        _particle.Speed = float.Lerp(_startSpeed.Min, _startSpeed.Max, Random.Shared.NextSingle());
        _timer = changeSpeedDelay;
    }
}
