/*
 * Names the place where the player is, has the frame rate label count pictures under that name,
 * and sends the averages when he leaves. Notifications about racks, camera zones, maps and the
 * loading door drive it, while OnFrame decides anew whether measuring is on.
 * OnStateChangedTrackStat files its figures under _trackingName, so it has to run before
 * SetTrackingFPS brings in the next name. Collection is off from the moment the door starts to
 * close until it is fully open.
 */
using Orvane.Qkit.Services.Track;
using static LoadingTransitionController;

/// <summary>Measures each place that the player visits, and tells how it went when he leaves it.</summary>
public partial class PerformanceManager
{
    // the first word says what kind of place it is, and averages are asked for by it
    private const string MainMenuName = "mainmenu";
    private const string MapName = "map";
    private const string LevelName = "level";
    private const string RoomName = "factory";

    private const float CalibrationInterval = 10;

    /// <summary>Fewer pictures say nothing.</summary>
    private const int LeastFrames = 30;

    /// <summary>In seconds. Behind a closed door a late picture makes up for more than usual, so that loading takes no longer than it must.</summary>
    private const float LongestUnseenStep = 1;

    /// <summary>
    /// Empty until the first place is entered; till then OnFrame skips UpdateTracking.
    /// </summary>
    private string _trackingName = "";
    /// <summary>
    /// 0 from the start of a room until the camera reports a zone, which keeps OnCameraZoneChanged
    /// from reporting a zone that was never visited.
    /// </summary>
    private int _lastZoneNumber;
    /// <summary>
    /// The count at the last report. An equal count means that no picture was added, so a second
    /// call for the same departure stays silent.
    /// </summary>
    private int _reportedFrames;
    private JXFrameRateLabel? _fpsLabel;

    public void OnMainMenuState()
    {
        _currentMainState = MainStateEnum.MainMenu;
        SetTrackingFPS(MainMenuName, 0);
    }

    protected override void OnFrame()
    {
        if (!_fpsLabel.Exists()) _fpsLabel = JXFrameRateLabel.Instance;
        if (_trackingName != "") UpdateTracking();
        if (IsInitialized) CountDownToMemoryReports();
        base.OnFrame();
    }

    /// <summary>Nothing is measured behind dialogs, nor before and after the play itself.</summary>
    private void UpdateTracking()
    {
        var isInLevel = IsAt(LevelName);
        var rack = isInLevel ? GameSession.InitializedRack : null;
        // Whether the rack exists is asked first, because the other questions need one.
        if (isInLevel && (!rack.Exists() || !rack.GameStarted || rack.LegendModeActive || rack.WinLose.IsOver || rack.HeroModeActive))
        {
            FramesPerSecondTrackingEnabled = GameIsInteractive = false;
            return;
        }

        // Without a dialog manager the left side is null, which differs from true, so measuring
        // goes on.
        FramesPerSecondTrackingEnabled = DialogManager.Instance.OrNull()?.AnyQueuedDialogs() != true;
        // Outside a level rack is null, so maps, rooms and the main menu count as non-interactive
        // throughout.
        GameIsInteractive = rack.Exists() && !rack.RackIsBusy(0);
    }

    private void SetTrackingFPS(string trackingName, float recalibrationTime)
    {
        // The name is kept even if there is no label yet, since the statistics use it too.
        _trackingName = trackingName;
        _fpsLabel.OrNull()?.SetTrackingFPS(trackingName, recalibrationTime, false);
    }

    /// <summary>
    /// Gives "factory_0" when a room has just begun and "factory_3" in zone 3.
    /// </summary>
    private void TrackZone() => SetTrackingFPS($"{RoomName}_{_lastZoneNumber}", CalibrationInterval);

    private void OnGameRackState()
    {
        _currentMainState = MainStateEnum.Game;
        var name = LevelName;
        if (GameSession.Rack.OrNull() is { } rack)
        {
            name += "_" + rack.RackDef.LevelName;
            JXCrashReportingManager.LeaveBreadcrumb($" Entering {name}");
        }

        SetTrackingFPS(name, CalibrationInterval);
    }

    private void OnCameraZoneChanged(string zoneName)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(zoneName) is not { } zone) return;
        // Going from zone 2 to zone 3 must report "factory_2" before TrackZone changes the name.
        if (_lastZoneNumber > 0) OnStateChangedTrackStat();
        _lastZoneNumber = zone.zoneNumber;
        TrackZone();
    }

    private void OnTrackMapFPS()
    {
        OnStateChangedTrackStat();
        var name = MapName;
        if (TransitionManager.Instance.OrNull() is { } transitions)
        {
            // Regions are counted from 0 but named from 1: index 0 becomes "map_1".
            name += "_" + (transitions.CurrentRegionIndex + 1);
            JXCrashReportingManager.LeaveBreadcrumb($" Entering {name}");
        }

        SetTrackingFPS(name, 0);
    }

    private void OnRegionsAndMapsLoaded()
    {
        // OnTrackMapFPS reports again, but by then the frame count equals _reportedFrames, so
        // nothing is sent twice.
        OnStateChangedTrackStat();
        if (IsAt(MainMenuName) || IsAt(MapName)) OnTrackMapFPS();
    }

    private void OnLoadingTransitionStartingToOpen()
    {
        // The wait ends here, as the door begins to open, and not when it is fully open.
        if (GameSession.RackView.Exists()) CalculateLoadTimes();
        InstantiateResolutionScale();
        StartRoutine(OptimizedParticleSystems_CB());
        SetFrameSkippingState(false);
    }

    private void OnLoadingTransitionOpened()
    {
        ResetFrameSkippingState();
        if (_fpsLabel.Exists()) _fpsLabel.EnableCollection = true;
    }

    private void OnLoadingTransitionStartingToClose()
    {
        SetFrameSkippingState(false);
        if (_fpsLabel.Exists()) _fpsLabel.EnableCollection = false;
    }

    private void OnLoadingTransitionClosed(TransitionStage stage)
    {
        // On the way to the map, OnTrackMapFPS reports the place being left and then renames; on
        // other ways the call below reports it under its old name.
        if (stage == TransitionStage.ToMap) OnTrackMapFPS();
        Time.maximumDeltaTime = LongestUnseenStep;
        FramesPerSecondTrackingEnabled = false;
        OnStateChangedTrackStat();
        if (IsAt(LevelName)) DumpGraveyard();
        ResetResolutionScale();
    }

    /// <summary>From the press that asked for the level until it can be seen. One press is measured once.</summary>
    private void CalculateLoadTimes()
    {
        // A time of 0 means that no press is waiting. Without a rack the time is kept for a later
        // opening.
        if (GameSession.Rack.OrNull() is not { RackDef: { } rackDef } || TransitionManager.preLevelDialogPlayButtonHitTime <= 0) return;
        var seconds = Time.unscaledTime - TransitionManager.preLevelDialogPlayButtonHitTime;
        if (_trackingName != "" && _fpsLabel.OrNull()?.FrameCounter(_trackingName) is { } counter) counter.LoadTime = seconds;
        StatManager.TrackLoadingTime("level_loading", rackDef.LevelName, seconds);
        // This statistic takes milliseconds, the one above seconds: a wait of 4.2 is sent here as
        // 4200.
        StatManager.TrackPerformance(PerfMetric.Load, seconds * 1000, _trackingName);
        TransitionManager.preLevelDialogPlayButtonHitTime = 0;
    }

    /// <summary>
    /// Finds the word anywhere in the name, so "factory_3" is at "factory". A new place word must
    /// not contain another one.
    /// </summary>
    private bool IsAt(string place) => _trackingName.Contains(place, StringComparison.Ordinal);

    /// <summary>Tells how it went in the place that is being left; once, unless it went on since.</summary>
    private void OnStateChangedTrackStat()
    {
        if (!_fpsLabel.Exists()) return;
        var frames = _fpsLabel.getFrameCount(null);
        if (frames < LeastFrames || frames == _reportedFrames) return;
        _reportedFrames = frames;
        var fps = _fpsLabel.getFps(null);
        StatManager.TrackPerformance(PerfMetric.Fps, fps, _trackingName);
        if (IsAt(MainMenuName))
        {
            TrackStat("fps_mainmenu", "", fps);
            return;
        }

        var isLevel = IsAt(LevelName);
        if (!isLevel && !IsAt(MapName) && !IsAt(RoomName)) return;
        JXCrashReportingManager.LeaveBreadcrumb($" Leaving {_trackingName}");
        // "level_12" is sent as "12", and a bare "level" as an empty text. Rooms share "fps_map"
        // with the maps and are told apart by the full name.
        if (isLevel) TrackStat("fps_level", _trackingName.Split('_').ElementAtOrDefault(1) ?? "", fps);
        else TrackStat("fps_map", _trackingName, fps);
        if (_fpsLabel.FrameCounter(_trackingName) is { } counter) TrackCounter(counter, isLevel);
    }

    private void TrackCounter(JXFrameRateCounter counter, bool isLevel)
    {
        Track("fps_interactive", counter.GetInteractiveFPS());
        Track("fps_non_interactive", counter.GetNonInteractiveFPS());
        Track("dropped_frames", counter.GetDroppedFramePercentage());
        // The longest frame gives the worst rate and the shortest the best: 0.1 s makes 10, 0.02 s
        // makes 50. The check also keeps 0 out of the division.
        if (counter.HighestDeltaTime > 0) // enough were counted to know both
        {
            Track("best_fps", 1 / counter.LowestDeltaTime);
            Track("worst_fps", 1 / counter.HighestDeltaTime);
        }

        if (isLevel && counter.FrameCount > 0)
        {
            TrackBand("poor_band", counter.PoorFrames);
            TrackBand("low_band", counter.LowFrames);
            TrackBand("medium_band", counter.MediumFrames);
            TrackBand("high_band", counter.HighFrames);
            TrackBand("best_band", counter.BestFrames);
        }

        Track("consec_dropped", counter.HighestConsecutiveDroppedFrameCount);
        if (!isLevel) Track("levelLoadTime", counter.LoadTime);

        void Track(string kingdom, float value) => TrackStat(kingdom, _trackingName, value);
        // A share in percent: 45 of 300 frames give 15. The float in front prevents a division of
        // whole numbers, and the check on FrameCount above one by 0.
        void TrackBand(string kingdom, int frames) => Track(kingdom, 100f * frames / counter.FrameCount);
    }
}
