/// <summary>Rocks a thing as a sine, each axis at its own pace and from its own moment on, so that no two of them move alike.</summary>
public sealed class SineController : Component
{
    public enum ControllerType
    {
        TRANSLATION = 0,
        ROTATION = 1,
        SCALE = 2,
        NONE = 3,
    }

    /// <summary>Its wave is added to this one.</summary>
    public SineController? AddReference;

    /// <summary>This wave is multiplied by its.</summary>
    public SineController? MulReference;

    public ControllerType controllerType = ControllerType.NONE;
    public Vector2 MinMaxValues;
    public Vector2 MinMaxFrequencyHz;
    public Vector2 MinMaxTimeOffsetSeconds;
    public bool AxisX;
    public bool AxisY;
    public bool AxisZ;

    private Vector3 frequencyLerp;
    private Vector3 time;
    private Vector3 val;
    private bool dirty = true;

    public Vector3 Value
    {
        get
        {
            if (!dirty) return val;
            dirty = false; // first: a wave may lead back to itself
            var (valueOffset, amplitude) = ((MinMaxValues.X + MinMaxValues.Y) / 2, (MinMaxValues.Y - MinMaxValues.X) / 2);
            var turn = time * FrequencyHz * MathF.Tau;
            val = new Vector3(valueOffset) + amplitude * new Vector3(MathF.Sin(turn.X), MathF.Sin(turn.Y), MathF.Sin(turn.Z));
            if (AddReference.Exists()) val += AddReference.Value;
            if (MulReference.Exists()) val *= MulReference.Value;
            return val;
        }
    }

    private Vector3 FrequencyHz => new Vector3(MinMaxFrequencyHz.X) + frequencyLerp * (MinMaxFrequencyHz.Y - MinMaxFrequencyHz.X);

    public void ForceEnable() => IsEnabled = true;

    public void ForceDisable() => IsEnabled = false;

    protected override void OnFirstRun()
    {
        GameNotifications.OnMapScreenOpened += ForceDisable;
        GameNotifications.OnMapScreenClosed += ForceEnable;
        time = new Vector3(MinMaxTimeOffsetSeconds.X) + Draw() * (MinMaxTimeOffsetSeconds.Y - MinMaxTimeOffsetSeconds.X);
        frequencyLerp = Draw();
    }

    protected override void OnDestroyed()
    {
        GameNotifications.OnMapScreenOpened -= ForceDisable;
        GameNotifications.OnMapScreenClosed -= ForceEnable;
    }

    protected override void OnFrame()
    {
        time += new Vector3(StageClock.Delta);
        var frequencyHz = FrequencyHz;
        for (var axis = 0; axis < 3; axis++)
            if (frequencyHz[axis] > 0) time[axis] %= 1 / frequencyHz[axis];
        dirty = true;
    }

    protected override void OnLateFrame()
    {
        switch (controllerType)
        {
            case ControllerType.TRANSLATION: Object.LocalPosition = Drive(Object.LocalPosition); break;
            case ControllerType.ROTATION: Object.LocalAngles = Drive(Object.LocalAngles); break;
            case ControllerType.SCALE: Object.LocalScale = Drive(Object.LocalScale); break;
        }
    }

    private static Vector3 Draw() => new(Random.Shared.NextSingle(), Random.Shared.NextSingle(), Random.Shared.NextSingle());

    private Vector3 Drive(Vector3 now) => new(AxisX ? Value.X : now.X, AxisY ? Value.Y : now.Y, AxisZ ? Value.Z : now.Z);
}
