/// <summary>
/// Moves, turns or scales its object from one value to another, again and again; each at a pace of its own, so that several of them aren't in step.
/// </summary>
public class FactoryLinearController : Component
{
    public enum ControllerType
    {
        TRANSLATION = 0,
        ROTATION = 1,
        SCALE = 2,

        /// <summary>Moves nothing; whoever wants it asks for the value.</summary>
        NONE = 3,
    }

    public ControllerType controllerType = ControllerType.ROTATION;
    public Vector3 StartValue;
    public Vector3 StopValue;

    // Of one round
    public float MinSpeedSeconds;
    public float MaxSpeedSeconds;

    // Where it begins, from 0 to 1
    public float MinStartPercent;
    public float MaxStartPercent;

    private float _share;
    private float _seconds;

    public Vector3 Value => Vector3.Lerp(StartValue, StopValue, Math.Clamp(_share, 0, 1));

    /// <summary>Seconds since the last frame.</summary>
    protected virtual float Delta => StageClock.Delta;

    protected override void OnFirstRun()
    {
        _share = Between(MinStartPercent, MaxStartPercent);
        _seconds = MathF.Max(.0001f, Between(MinSpeedSeconds, MaxSpeedSeconds));
    }

    protected override void OnFrame()
    {
        _share += Delta / _seconds;
        if (_share > 1) _share -= MathF.Ceiling(_share) - 1;
        switch (controllerType)
        {
            case ControllerType.TRANSLATION: Object.LocalPosition = Value; break;
            case ControllerType.ROTATION: Object.LocalAngles = Value; break;
            case ControllerType.SCALE: Object.LocalScale = Value; break;
        }
    }

    private static float Between(float least, float most) => float.Lerp(least, most, Random.Shared.NextSingle());
}
