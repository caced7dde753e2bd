using System.Globalization;
using static Stage.Ui;

/// <summary>Keeps a counter of pictures for each place of the game, and writes the rate into a corner where a developer asks for it.</summary>
public sealed class JXFrameRateLabel : Component
{
    public const string DEFAULT_FPS_TRACKING = "Loading";

    private const int NUM_AVG_FPS_VALUE = 60;
    private const float ShortestSample = .001f;
    private const int Foremost = 1_000_000;

    private readonly Dictionary<string, JXFrameRateCounter> _fpsTrackingDict = [];
    private readonly float[] _arrayOfFrameTimes = new float[NUM_AVG_FPS_VALUE];
    private string _fpsTrackingCurrent = DEFAULT_FPS_TRACKING;
    private string _fpsTrackingNext = DEFAULT_FPS_TRACKING;
    private JXPerformanceManager? _perfManager;
    private bool _ignoreThisFrame;
    private int _frameCounter;
    private float _averageFrameTime;
    private float _lastFrameTime;
    private Label? _readout;

    public static JXFrameRateLabel? Instance => JXGlobals.GetManager<JXFrameRateLabel>();

    /// <summary>Off while the game loads.</summary>
    public bool EnableCollection { get; set; } = true;

    public bool TrackingEnabled => _perfManager.Exists() && _perfManager.FramesPerSecondTrackingEnabled;

    /// <summary>The rate stands in the upper left corner.</summary>
    public bool DrawFrameRate
    {
        get => _readout.Exists();
        set
        {
            if (value == DrawFrameRate || World.Get<UiRoot>() is not { } root) return;
            if (value) Write(root);
            else _readout!.Object.GetAbove<Panel>()!.Object.Destroy();
        }
    }

    /// <summary>The next pictures are counted under that name: anew, unless what there is shall be kept.</summary>
    public void SetTrackingFPS(string fpsStatName, float recalibrationTime, bool preserveLastData)
    {
        _fpsTrackingNext = fpsStatName;
        Reset(fpsStatName, recalibrationTime, preserveLastData);
    }

    public void Reset(string? fpsTrackingName, float recalibrationTime, bool preserveLastData)
    {
        if (string.IsNullOrEmpty(fpsTrackingName) || preserveLastData && _fpsTrackingDict.ContainsKey(fpsTrackingName)) return;
        _fpsTrackingDict[fpsTrackingName] = new JXFrameRateCounter(recalibrationTime);
    }

    /// <summary>Of that name, or of what is being counted.</summary>
    public JXFrameRateCounter? FrameCounter(string? name) => _fpsTrackingDict.GetValueOrDefault(name ?? _fpsTrackingCurrent);

    public float getFps(string? name) => FrameCounter(name)?.GetFPS() ?? 0;

    public int getFrameCount(string? name) => FrameCounter(name)?.FrameCount ?? 0;

    /// <summary>Over all places in whose names the filter occurs.</summary>
    public float GetAverageFPS(string? filter)
    {
        var (frames, seconds) = (0, 0f);
        foreach (var (name, counter) in _fpsTrackingDict)
        {
            if (!string.IsNullOrEmpty(filter) && !name.Contains(filter, StringComparison.Ordinal)) continue;
            frames += counter.FrameCount;
            seconds += counter.GetAccumulatedDelta();
        }

        return seconds > 0 ? frames / seconds : 0;
    }

    public float GetFactoryAverageFPS() => GetAverageFPS("factory");

    public float GetAverageFPSForDisplay() => 1 / _averageFrameTime;

    protected override void OnFirstRun() => JXEngineNotifications.UserBlobLoaded += OnUserBlobLoaded;

    protected override void OnDestroyed() => JXEngineNotifications.UserBlobLoaded -= OnUserBlobLoaded;

    protected override void OnFrame()
    {
        if (StageClock.PictureTime == 0) return; // a further step before the same picture
        if (!_perfManager.Exists()) _perfManager = JXPerformanceManager.Instance;
        if (TrackingEnabled && EnableCollection) Count();
        _fpsTrackingCurrent = _fpsTrackingNext;
        if (DrawFrameRate && StageClock.PictureTime > ShortestSample) Sample(StageClock.PictureTime);
    }

    // the next picture comes after the interruption

    protected override void OnFocus(bool hasFocus) => _ignoreThisFrame = true;

    protected override void OnPause(bool isPaused) => _ignoreThisFrame = true;

    private void Count()
    {
        if (!_fpsTrackingDict.TryGetValue(_fpsTrackingCurrent, out var counter)) _fpsTrackingDict[_fpsTrackingCurrent] = counter = new JXFrameRateCounter(0);
        if (!_ignoreThisFrame) counter.Update(StageClock.PictureTime);
        _ignoreThisFrame = false;
    }

    private void Sample(float seconds)
    {
        ref var oldest = ref _arrayOfFrameTimes[_frameCounter++ % NUM_AVG_FPS_VALUE];
        _averageFrameTime -= oldest;
        oldest = seconds / NUM_AVG_FPS_VALUE;
        _averageFrameTime += oldest;
        _lastFrameTime = seconds;
        _readout!.Text = string.Join("  ", [GetAverageFPSForDisplay().ToString("0.0", CultureInfo.InvariantCulture), .. WatchVar.All]);
    }

    /// <summary>Only now is it known what the data says.</summary>
    private void OnUserBlobLoaded()
    {
        JXEngineNotifications.UserBlobLoaded -= OnUserBlobLoaded;
        if (JXProtoDatabase.GetSetting("dev_only_showFPS")) DrawFrameRate = true;
    }

    private void Write(UiRoot root)
    {
        var readout = Text("", TextStyle.Plate).Named("FrameRate").Add<Panel>(panel => panel.Depth = Foremost).Build(root.Object);
        readout.LocalPosition = new(UiRoot.Area.X + 40, UiRoot.Area.Top - 30, 0);
        _readout = readout.GetBelow<Label>();
    }
}
