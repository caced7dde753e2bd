namespace CoreRack;

/// <summary>Something was hit and didn't give way: it swings to and fro a few times, and is as before.</summary>
public sealed class EffectRattle : RackBehaviour
{
    private const float DegreesPerSecond = 300;

    private static JXPerformanceManager? _perfManager;

    /// <summary>Seconds turned to this side.</summary>
    private float NumberOfRotations;

    public int RotDir { get; private set; } = 1;
    public int NumberOfCycles { get; set; } = 4;
    public int CurrentNumberOFCycles { get; private set; }
    public float CycleTime { get; set; } = 0.033333335f;

    public void RestartRattle() => (RotDir, CurrentNumberOFCycles, IsEnabled) = (1, 0, true);

    public void DoUpdate()
    {
        if (!IsEnabled) return;
        Object.Turn(Vector3.UnitZ, Time.deltaTime * RotDir * DegreesPerSecond);
        NumberOfRotations += Time.deltaTime * RotDir;
        if (MathF.Abs(NumberOfRotations) >= CycleTime)
        {
            RotDir = -RotDir;
            CurrentNumberOFCycles++;
        }

        if (CurrentNumberOFCycles < NumberOfCycles) return;
        Object.Rotation = Quaternion.Identity;
        IsEnabled = false;
        Destroy();
    }

    protected override void OnCreated()
    {
        if (!_perfManager.Exists()) _perfManager = JXPerformanceManager.Instance;
        if (_perfManager.OrNull()?.GetDevicePerformanceLevel() != JXPerformanceManager.DevicePerformanceLevel.DPL_Lowest) return;
        IsEnabled = false;
        Destroy();
    }

    protected override void OnFirstRun() => StartUpdateRoutine(DoUpdate, 1);
}
