/// <summary>How smoothly one stretch of the game ran. It counts the pictures, not the game's own steps.</summary>
public sealed class JXFrameRateCounter
{
    /// <summary>What comes first is loading, and says nothing about the slowest and the dropped.</summary>
    private const int kStabilizedFrameCount = 300;

    /// <summary>A picture is dropped when it takes this much longer than they do on average.</summary>
    private const float kDroppedDefaultThreshold = 1.1f;

    private const float DropOnStrongDevices = 1f / 30;

    private readonly float _calibrationInterval;
    private readonly JXPerformanceManager? _perfManager;
    private float _accumulatedDelta;
    private float _accumulatedDeltaInteractive;
    private float _accumulatedDeltaNonInteractive;
    private int _consecutiveDroppedFrameCount;
    private bool _droppedLastUpdate;
    private float _lastCalibrationTime;
    private int _lastCalibrationFrameCount;
    private float _droppedFrameThresholdOverride;

    /// <param name="calibrationInterval">Seconds after which the rate of the last ones is told to everybody, again and again; 0 is never.</param>
    public JXFrameRateCounter(float calibrationInterval)
    {
        _calibrationInterval = calibrationInterval;
        _perfManager = JXPerformanceManager.Instance;
        if (_perfManager.OrNull()?.CurrentDevicePerfLevel == JXPerformanceManager.DevicePerformanceLevel.DPL_High)
            _droppedFrameThresholdOverride = DropOnStrongDevices;
    }

    public int FrameCount { get; private set; }
    public int FrameCountInteractive { get; private set; }
    public int FrameCountNonInteractive { get; private set; }

    /// <summary>How many came at less than 15 a second, less than 30, 45, 53, and faster.</summary>
    public int PoorFrames { get; private set; }
    public int LowFrames { get; private set; }
    public int MediumFrames { get; private set; }
    public int HighFrames { get; private set; }
    public int BestFrames { get; private set; }

    /// <summary>The longest row of dropped ones, without its first.</summary>
    public int HighestConsecutiveDroppedFrameCount { get; private set; }

    public float LowestDeltaTime { get; private set; } = float.MaxValue;
    public float HighestDeltaTime { get; private set; } = -float.MaxValue;

    /// <summary>Seconds until there was something to be seen.</summary>
    public float LoadTime { get; set; }

    private int DroppedFrameCount { get; set; }

    public float GetFPS() => Rate(FrameCount, _accumulatedDelta);

    public float GetInteractiveFPS() => Rate(FrameCountInteractive, _accumulatedDeltaInteractive);

    public float GetNonInteractiveFPS() => Rate(FrameCountNonInteractive, _accumulatedDeltaNonInteractive);

    public int GetDroppedFrameCount() => DroppedFrameCount;

    public float GetDroppedFramePercentage() => FrameCount == 0 ? 0 : 100f * DroppedFrameCount / FrameCount;

    public float GetAccumulatedDelta() => _accumulatedDelta;

    /// <summary>One picture that took so many seconds.</summary>
    public void Update(float delta)
    {
        _accumulatedDelta += delta;
        FrameCount++;
        if (_perfManager.Exists()) Split(delta);
        if (_calibrationInterval != 0 && _accumulatedDelta - _lastCalibrationTime >= _calibrationInterval) Calibrate();
        switch (1 / delta)
        {
            case >= 53: BestFrames++; break;
            case >= 45: HighFrames++; break;
            case >= 30: MediumFrames++; break;
            case >= 15: LowFrames++; break;
            default: PoorFrames++; break;
        }

        if (FrameCount <= kStabilizedFrameCount) return;
        LowestDeltaTime = MathF.Min(LowestDeltaTime, delta);
        HighestDeltaTime = MathF.Max(HighestDeltaTime, delta);
        CountDropped(delta > (_droppedFrameThresholdOverride > 0 ? _droppedFrameThresholdOverride : _accumulatedDelta / FrameCount * kDroppedDefaultThreshold));
    }

    private static float Rate(int frames, float seconds) => frames == 0 ? 0 : frames / seconds;

    private void Split(float delta)
    {
        if (_perfManager!.GameIsInteractive)
        {
            _accumulatedDeltaInteractive += delta;
            FrameCountInteractive++;
        }
        else
        {
            _accumulatedDeltaNonInteractive += delta;
            FrameCountNonInteractive++;
        }
    }

    private void Calibrate()
    {
        JXEngineNotifications.RaiseCalibrationRefreshed((FrameCount - _lastCalibrationFrameCount) / (_accumulatedDelta - _lastCalibrationTime), true);
        _droppedFrameThresholdOverride = 0;
        (_lastCalibrationTime, _lastCalibrationFrameCount) = (_accumulatedDelta, FrameCount);
    }

    private void CountDropped(bool isDropped)
    {
        _consecutiveDroppedFrameCount = isDropped && _droppedLastUpdate ? _consecutiveDroppedFrameCount + 1 : 0;
        HighestConsecutiveDroppedFrameCount = Math.Max(HighestConsecutiveDroppedFrameCount, _consecutiveDroppedFrameCount);
        if (isDropped) DroppedFrameCount++;
        _droppedLastUpdate = isDropped;
    }
}
