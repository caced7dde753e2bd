/// <summary>Bursts where it stands, then flies in a bow to its place, and tells its owner of both. Used for moves that fly to their counter.</summary>
public sealed class PowerFlyUp : Component
{
    private const string ExplosionName = "Explosion";

    private Delegate? _delegate;
    private bool _useExplosionParticleDuration = true;
    private float _explosionTime;
    private float _flyTime = 0.65f;
    private float _curveMagnitude = 256;
    private Vector3 _initialPosition;
    private Vector3 _destination;
    private Vector2 _begin;
    private Vector2 _mid;
    private Vector2 _end;
    private State _state;
    private float _timer;

    public enum State
    {
        Explosion = 0,
        Flying = 1,

        /// <summary>It has arrived, and is gone in the next frame.</summary>
        Magic = 2,
    }

    public interface Delegate
    {
        void PowerFlyExplosionDidFinish(PowerFlyUp flyUp);

        void PowerFlyDidFinish(PowerFlyUp flyUp);
    }

    /// <summary>Both places are told in the object's parent. The bow goes to the right of the way, or to the left if it is below 0.</summary>
    public void Init(
        Delegate? owner, bool useExplosionParticleDuration, Vector3 source, Vector3 destination, float explosionTime, float flyTime, float curveMagnitude)
    {
        Object.LocalPosition = source;
        (_delegate, _useExplosionParticleDuration, _destination) = (owner, useExplosionParticleDuration, destination);
        (_explosionTime, _flyTime, _curveMagnitude) = (explosionTime, flyTime, curveMagnitude);
    }

    public void SetupFlight()
    {
        _begin = new(Object.LocalPosition.X, Object.LocalPosition.Y);
        _end = new(_destination.X, _destination.Y);
        var way = _end - _begin;
        var unit = way == Vector2.Zero ? way : Vector2.Normalize(way);
        _mid = _begin + way / 2 + new Vector2(unit.Y, -unit.X) * _curveMagnitude;
    }

    public void UpdateFlight(float seconds)
    {
        if (seconds == 0) return;
        _timer += seconds;
        var share = _flyTime > 0 ? Math.Min(_timer / _flyTime, 1) : 1;
        Object.LocalPosition = new(MathUtil.GetBezierPoint(_begin, _mid, _end, share), 0);
        if (share >= 1) DidFinishFlight(this);
    }

    public void DidFinishFlight(object? sender)
    {
        Object.LocalPosition = _initialPosition;
        _state = State.Magic;
        _delegate?.PowerFlyDidFinish(this);
    }

    protected override void OnFirstRun()
    {
        _state = State.Explosion;
        _timer = _useExplosionParticleDuration ? Object.Child(ExplosionName).OrNull()?.Get<ParticleSystem>()?.Duration ?? _explosionTime : _explosionTime;
        _initialPosition = Object.LocalPosition;
    }

    protected override void OnFrame()
    {
        switch (_state)
        {
            case State.Magic:
                Object.Destroy();
                break;

            case State.Flying:
                UpdateFlight(StageClock.Delta);
                break;

            default:
                _timer -= StageClock.Delta;
                if (_timer > 0) return;
                (_state, _timer) = (State.Flying, 0);
                _delegate?.PowerFlyExplosionDidFinish(this);
                SetupFlight();
                break;
        }
    }
}
