namespace CoreRack;

/// <summary>Goes from one value to another and begins anew, each copy at a speed and from a point of its own.</summary>
public sealed class LinearController : RackBehaviour
{
    public enum ControllerType
    {
        TRANSLATION = 0,
        ROTATION = 1,
        SCALE = 2,
        NONE = 3,
    }

    private const float ShortestPeriod = 0.0001f;

    private float s;
    private float speedLerp;
    private Vector3 val;
    private bool dirty = true;

    public ControllerType controllerType { get; set; } = ControllerType.NONE;
    public Vector3 StartValue { get; set; }
    public Vector3 StopValue { get; set; }

    /// <summary>Seconds for one way.</summary>
    public float MinSpeedSeconds { get; set; }
    public float MaxSpeedSeconds { get; set; }
    public float MinStartPercent { get; set; }
    public float MaxStartPercent { get; set; }

    public Vector3 Value
    {
        get
        {
            if (dirty) (val, dirty) = (Vector3.Lerp(StartValue, StopValue, Math.Clamp(s, 0, 1)), false);
            return val;
        }
    }

    protected override void OnFirstRun()
    {
        s = float.Lerp(MinStartPercent, MaxStartPercent, Random.Shared.NextSingle());
        speedLerp = Random.Shared.NextSingle();
        StartUpdateRoutine(DoUpdate, 1);
    }

    protected override void OnLateFrame()
    {
        switch (controllerType)
        {
            case ControllerType.TRANSLATION: Object.LocalPosition = Value; break;
            case ControllerType.ROTATION: Object.LocalAngles = Value; break;
            case ControllerType.SCALE: Object.LocalScale = Value; break;
        }
    }

    private void DoUpdate()
    {
        s += Time.deltaTime / MathF.Max(ShortestPeriod, float.Lerp(MinSpeedSeconds, MaxSpeedSeconds, speedLerp));
        while (s > 1) s--;
        dirty = true;
    }
}
