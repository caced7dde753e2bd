namespace CoreRack;

/// <summary>
/// The way of a butterfly: it drifts to its target on a bow, flutters on the first half and tilts as it likes. On a weak
/// machine it flutters less and flies faster.
/// </summary>
public sealed class ButterflyFlight
{
    private const float FlutterWidth = 5;
    private const float MostTilt = 35;
    private const float Arrived = 0.1f;

    /// <summary>A machine that draws fewer pictures makes up for it.</summary>
    private const int FasterThanAnyMachine = 120;

    private const int FramesPerSecond = 60;

    private readonly Random _chance;
    private readonly Vector2 _target;
    private readonly Vector2 _bow;
    private readonly float _distance;
    private readonly float _duration = 1;
    private readonly int _flutterInterval = 4;
    private readonly float _mostSpeed = 0.09f;
    private readonly (float Least, float Most) _gain = (0.0001f, 0.0125f);

    private Vector2 _place;
    private Vector2 _flutter;
    private float _nextTilt;
    private float _speed;
    private float _time;

    public ButterflyFlight(Random chance, Vector2 start, Vector2 target, float tilt)
    {
        (_chance, _place, _target, Tilt) = (chance, start, target, tilt);
        var way = target - start;
        _distance = way.Length();
        if (_distance > 0) _bow = new Vector2(way.Y, -way.X) / _distance * (Draw(0, _distance / 2) * (chance.Next(2) == 1 ? -1 : 1));
        if (RackPlay.IsSimulating || JXPerformanceManager.Instance.OrNull() is not { } machine) return;
        (_flutterInterval, _mostSpeed, _duration) = machine.CurrentDevicePerfLevel switch
        {
            JXPerformanceManager.DevicePerformanceLevel.DPL_High => (4, 0.09f, Draw(1.5f, 2.5f)),
            JXPerformanceManager.DevicePerformanceLevel.DPL_Lowest or JXPerformanceManager.DevicePerformanceLevel.DPL_Low => (1, 0.3f, 2.5f),
            _ => (2, 0.15f, 2.5f),
        };
        if (_flutterInterval == 1) _gain = (0.01f, 0.02f);
    }

    /// <summary>Where it is seen.</summary>
    public Vector2 Place { get; private set; }

    /// <summary>In degrees.</summary>
    public float Tilt { get; private set; }

    /// <summary>True when it has arrived, or has taken long enough.</summary>
    public bool Step(float duration)
    {
        if (_chance.Next(_flutterInterval) == 0) _flutter = DrawDirection() * (FlutterWidth * Math.Clamp(1 - 2 * _time / _duration, 0, 1));
        if (_chance.Next(10) == 0) _nextTilt = Draw(-MostTilt, MostTilt);
        Tilt = float.Lerp(Tilt, _nextTilt, 0.1f);
        if (_chance.Next(5) == 0) _speed = MathF.Min(_speed + duration * (FasterThanAnyMachine - FramesPerSecond) * Draw(_gain.Least, _gain.Most), _mostSpeed);
        _place = Vector2.Lerp(_place, _target + _flutter, Math.Clamp(_speed, 0, 1));
        var left = Vector2.Distance(_place, _target);
        var progress = _distance == 0 ? 0 : Math.Clamp((_distance - left) / _distance, 0, 1);
        Place = _place + _bow * MathF.Sin(progress * MathF.PI);
        _time += duration;
        return left < Arrived || _time > _duration;
    }

    private float Draw(float least, float most) => float.Lerp(least, most, _chance.NextSingle());

    /// <summary>A point on a sphere, seen from above.</summary>
    private Vector2 DrawDirection()
    {
        var (height, angle) = (Draw(-1, 1), Draw(0, MathF.Tau));
        return new Vector2(MathF.Cos(angle), MathF.Sin(angle)) * MathF.Sqrt(1 - height * height);
    }
}
