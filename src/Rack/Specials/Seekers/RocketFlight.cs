namespace CoreRack;

/// <summary>The course of one rocket: it leaves at an angle to its target, climbs, and turns more and more towards it.</summary>
public sealed class RocketFlight
{
    private const float LeastDetour = 40;
    private const float FastestFlight = 18;
    private const float Arrived = 0.3f;
    private const float TopOfClimb = 1.5f;
    private const int RowsNearTheTop = 3;

    private readonly Vector2 _start;
    private readonly float _climb;
    private readonly float _acceleration;
    private readonly float _turnAcceleration;
    private readonly float _homingDelay;

    private float _velocity;
    private float _turnFactor;
    private float _descent;
    private bool _fliesStraightAway;
    private Vector2 _move;

    /// <summary>1 up in the air, 0 at the target.</summary>
    private float _landing;

    /// <summary>Of the way up, from 0 to 1: it never rises again.</summary>
    private float _rise;

    public RocketFlight(Rack rack, Vector2 start, Vector2 target, bool isHeroMode)
    {
        var isFast = CoreRackSettings.AnimationSpeedUpV2ExperimentON;
        (_climb, _velocity, _acceleration, _turnAcceleration) = isFast ? (1.25f, 10, 8, 12) : (2.5f, 5, 3, 6);
        _start = Position = start;
        Target = target;
        _descent = _climb;
        var way = target - start;
        var bearing = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        do Angle = rack.RandomFloat(45, 135);
        while (MathF.Abs((bearing - Angle + 540) % 360 - 180) < LeastDetour);
        if (isHeroMode) Angle += 180;
        _homingDelay = way.Y < 0 ? rack.RandomFloat(0.05f, 0.1f) : rack.RandomFloat(0.1f, 0.25f);
        var rowsAbove = rack.RackVisibleTopRowIndex - (int)MathF.Round(start.Y);
        if (isHeroMode || rowsAbove > RowsNearTheTop) return;

        // Near the upper edge of the board there is no room to climb.
        var room = Math.Clamp(rowsAbove / (float)RowsNearTheTop, 0, 1);
        _homingDelay *= room;
        _turnFactor = float.Lerp(10, 0, room);
        IsClimbing = way.Length() > _climb;
    }

    public Vector2 Position { get; private set; }
    public Vector2 Target { get; private set; }

    /// <summary>Seconds since it took its target.</summary>
    public float Time { get; private set; }

    /// <summary>Of its course, in degrees.</summary>
    public float Angle { get; private set; }

    /// <summary>Of the picture, which points its nose down when it lands.</summary>
    public float ShownAngle { get; private set; }

    public float Height => MathF.Sin(_rise * (MathF.PI / 2)) * TopOfClimb;
    public bool IsClimbing { get; private set; } = true;

    /// <summary>Too late for another target.</summary>
    public bool IsComingDown => !IsClimbing && Vector2.Distance(Position, Target) < _descent;

    public void Aim(Vector2 target)
    {
        Time = 0;
        _turnFactor = 0;
        Target = target;
        _descent = MathF.Min(Vector2.Distance(Position, target), _climb);
    }

    /// <summary>One step on its way; then comes the time to take another target, then <see cref="Steer"/>.</summary>
    public void Move(float duration)
    {
        Time += duration;
        var radians = Angle * (MathF.PI / 180);
        _move = new Vector2(MathF.Cos(radians), MathF.Sin(radians)) * (_velocity * duration);
        Position += _move;
        var distance = Vector2.Distance(Position, Target);
        if (distance < 3.5f && !_fliesStraightAway && Time > 0.5f) _turnFactor += duration * 35;
        _landing = UpdateRise(distance);
    }

    /// <summary>True when it has arrived.</summary>
    public bool Steer(float duration)
    {
        var way = Target - Position;
        if (Time > _homingDelay) TurnTowards(way, duration);
        _velocity = MathF.Min(_velocity + _acceleration * duration, FastestFlight);
        return way.Length() is var distance && (distance < Arrived || distance < _velocity * duration);
    }

    private float UpdateRise(float distance)
    {
        if (IsClimbing)
        {
            var travelled = Vector2.Distance(Position, _start);
            _rise = Math.Clamp(travelled / _climb, 0, 1);
            if (travelled < _climb) return 1;
            IsClimbing = false;
            _descent = MathF.Min(distance, _climb);
            return 1;
        }

        var landing = _descent == 0 ? 0 : Math.Clamp(distance / _descent, 0, 1);
        _rise = MathF.Min(_rise, landing);
        return landing;
    }

    private void TurnTowards(Vector2 way, float duration)
    {
        if (way.Length() is > 0 and var distance && _move.Length() is > 0 and var speed)
            _fliesStraightAway = Vector2.Dot(way, _move) / (distance * speed) <= -1;
        var bearing = MathF.Atan2(way.Y, way.X) * (180 / MathF.PI);
        Angle = (MathUtil.LerpAngle(Angle, bearing, _turnFactor * duration) + 540) % 360 - 180;
        _turnFactor += _turnAcceleration * duration;
        ShownAngle = Angle;
        if (MathF.Abs(Angle) < 35) ShownAngle = MathF.Max(-90, Angle - (1 - _landing) * 45);
        else if (MathF.Abs(Angle) > 145 && (ShownAngle = Angle + (1 - _landing) * 45) < 0) ShownAngle = MathF.Min(-90, ShownAngle);
    }
}
