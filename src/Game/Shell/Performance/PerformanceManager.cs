using System.Collections;
using static LoadingTransitionController;

/// <summary>
/// Keeps the game fluent: it chooses how much is drawn, measures how that goes, and chooses anew. Where the game's data asks for it, it does so
/// in fine tiers with a memory of earlier visits; otherwise by the device's performance level.
/// </summary>
public partial class PerformanceManager : JXPerformanceManager
{
    public enum MainStateEnum
    {
        MainMenu = 0,
        Map = 1,
        Game = 2,
        Factory = 3,
    }

    public enum PerfLevelEnum
    {
        Low = 0,
        Medium = 1,
        High = 2,
    }

    /// <summary>Like intervals in a row after which the quality changes.</summary>
    private const int TrendLength = 3;

    private const string Unknown = "NA";

    private MainStateEnum _currentMainState = MainStateEnum.Map;
    private bool _usingPerformanceTiers;
    private bool _fpsTrendingDown;
    private int _trendCount;
    private string _deviceModel = Unknown;
    private string _clientOS = Unknown;
    private string _gameVersion = Unknown;

    public static new PerformanceManager? Instance => JXGlobals.GetManager<PerformanceManager>();

    public bool IsInitialized { get; private set; }

    /// <summary>What the table of devices says about this machine, if it is in there.</summary>
    public ProtoDevicePerformance? lastMatchedProtoDeviceDBEntry { get; private set; }

    /// <summary>A number for whoever improves the game: which of them, where, and its value.</summary>
    public void TrackStat(string kingdom, string phylum, float value)
    {
        if (_gameVersion == Unknown) _gameVersion = KnownOr(JXPlugin.GetBundleVersion());
        StatManager.TrackCount("performance", kingdom, phylum, _deviceModel, _clientOS, _gameVersion, (int)MathF.Round(value));
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXQRuntime), typeof(JXOrvaneAuthInitializer), typeof(VarioManager));
        (_deviceModel, _clientOS, _gameVersion) = (KnownOr(JXPlugin.GetModel()), KnownOr(Machine.SystemName), KnownOr(JXPlugin.GetBundleVersion()));
        CreateGraveyardObject();
        RackNotifications.Shown.RackPreInitialize += OnRackPreInitialize;
        RackNotifications.Shown.RackLoaded += OnGameRackState;
        GameNotifications.StartRoomState += OnFactoryState;
        GameNotifications.LoadingTransitionOpening += OnLoadingTransitionStartingToOpen;
        GameNotifications.LoadingTransitionOpened += OnLoadingTransitionOpened;
        GameNotifications.LoadingTransitionClosing += OnLoadingTransitionStartingToClose;
        GameNotifications.LoadingTransitionClosed += OnLoadingTransitionClosed;
        GameNotifications.RegionsAndMapsLoaded += OnRegionsAndMapsLoaded;
        JXEngineNotifications.CalibrationRefreshed += CalibrateCurrentDevicePerformanceLevel;
        JXEngineNotifications.CalibrationRefreshed += CalibrateCurrentPerformanceTier;
        JXEngineNotifications.CalibrationRefreshed += CalibrateShadows;
        GameNotifications.OnCameraZoneChanged += OnCameraZoneChanged;
        GameNotifications.OnRoomScenesLoadCompletePost += OnRoomLoaded;
    }

    protected override void OnDestroyed()
    {
        RackNotifications.Shown.RackPreInitialize -= OnRackPreInitialize;
        RackNotifications.Shown.RackLoaded -= OnGameRackState;
        GameNotifications.StartRoomState -= OnFactoryState;
        GameNotifications.LoadingTransitionOpening -= OnLoadingTransitionStartingToOpen;
        GameNotifications.LoadingTransitionOpened -= OnLoadingTransitionOpened;
        GameNotifications.LoadingTransitionClosing -= OnLoadingTransitionStartingToClose;
        GameNotifications.LoadingTransitionClosed -= OnLoadingTransitionClosed;
        GameNotifications.RegionsAndMapsLoaded -= OnRegionsAndMapsLoaded;
        JXEngineNotifications.CalibrationRefreshed -= CalibrateCurrentDevicePerformanceLevel;
        JXEngineNotifications.CalibrationRefreshed -= CalibrateCurrentPerformanceTier;
        JXEngineNotifications.CalibrationRefreshed -= CalibrateShadows;
        GameNotifications.OnCameraZoneChanged -= OnCameraZoneChanged;
        GameNotifications.OnRoomScenesLoadCompletePost -= OnRoomLoaded;
        IsInitialized = false;
        base.OnDestroyed();
    }

    protected override void OnPause(bool isPaused)
    {
        if (!isPaused && _usingPerformanceTiers && TierDPIChangeAtResume) InitDesiredResolutionViaDPI();
    }

    private static string KnownOr(string text) => text == "" ? Unknown : text;

    private IEnumerator StartupInitializer()
    {
        IsInitialized = true;
        _usingPerformanceTiers = PerformanceTiersEnabled;
        if (_usingPerformanceTiers)
        {
            InitPerformanceTiers();
            _dpiSetting = GetDPIForGameMode(MainStateEnum.Game);
            ApplyPerfTierSettings(GetPerfTierForGameMode(MainStateEnum.Game));
        }
        else
        {
            lastMatchedProtoDeviceDBEntry = InitializeDPLFromDatabase();
            if (lastMatchedProtoDeviceDBEntry == null) SetDevicePerformanceLevel(_rackDPL, false, false);
        }

        InitQualitySettings();
        BeginMemoryReports();
        LogPerfInfoToSplunk();
        yield break;
    }

    /// <summary>Before the board of a level is made.</summary>
    private void OnRackPreInitialize()
    {
        _currentMainState = MainStateEnum.Game;
        SetDevicePerformanceLevel(_rackDPL, false, false);
        if (!_usingPerformanceTiers) return;
        _dpiSetting = GetDPIForGameMode(MainStateEnum.Game);
        EnterGameModeAndApplyPerfTierSettings(MainStateEnum.Game);
    }

    /// <summary>A room is there.</summary>
    private void OnFactoryState()
    {
        _currentMainState = MainStateEnum.Factory;
        _lastZoneNumber = 0;
        TrackZone();
        ReadRoomSettings();
        SetDevicePerformanceLevel(_factoryDPL, false, false);
        EnterGameModeAndApplyPerfTierSettings(MainStateEnum.Factory);
    }

    /// <summary>Whether what was measured says nothing about the game as it is played.</summary>
    private bool ShouldIgnoreThisCalibrationInterval() =>
        TesselSimulator.IsSimulating || !_fpsLabel.Exists() || JXUIManager.Instance.OrNull()?.AnyOpenJXDialogs() == true || isDplLocked;

    /// <summary>Counts like intervals in a row; true when there were more than that many, and then it begins anew.</summary>
    private bool CountTrend(bool isPoor, int length = TrendLength)
    {
        _trendCount = isPoor == _fpsTrendingDown ? _trendCount + 1 : 1;
        _fpsTrendingDown = isPoor;
        if (_trendCount <= length) return false;
        _trendCount = 0;
        return true;
    }

    private void ForgetTrend() => (_fpsTrendingDown, _trendCount) = (false, 0);
}
