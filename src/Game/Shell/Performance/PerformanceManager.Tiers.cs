/// <summary>
/// Seven tiers of quality. Each kind of place remembers how its last visit went and begins there; while it is played, the quality follows the
/// pictures that were really drawn.
/// </summary>
public partial class PerformanceManager
{
    /// <summary>
    /// The names of these states are part of the preference keys, as in "StartingTierGame", so
    /// renaming one in the enum loses its stored history.
    /// </summary>
    private static readonly MainStateEnum[] _statesThatUsePerfTiers = [MainStateEnum.Game, MainStateEnum.Factory];

    private readonly Dictionary<MainStateEnum, Tier> _priorStartingTierForGameState = [];
    /// <summary>
    /// May hold a state that has no starting tier, since ApplyPerfTierSettings writes here for
    /// whatever state is current. Such a state counts as having no history.
    /// </summary>
    private readonly Dictionary<MainStateEnum, Tier> _priorEndingTierForGameState = [];
    private List<Tier> _performanceTiers = [];
    private Tier? _defaultPerfTier;
    private Tier? _currentPerfTier;
    private float _defaultDPI;
    private float _dpiFactor;
    /// <summary>
    /// The DPI in use when history was last saved, shared by levels and rooms; 0 or less means that
    /// none is known.
    /// </summary>
    private float _historicalDPI;
    private int _dataVersion;
    private int _numStepUpsThisLevel;
    private int _numStepDownsThisLevel;

    public static bool PerformanceTiersEnabled => JXProtoDatabase.GetSetting("performance_tiers_enabled");
    public static string TierDPIMode => JXProtoDatabase.GetSetting("performance_tiers_dpi_mode");
    /// <summary>
    /// "fixed" keeps to the default DPI, and "at_resume" also sets the resolution anew when the
    /// game comes back from a pause. With any other text history still counts, but a resume changes
    /// nothing.
    /// </summary>
    public static bool TierDPIChangeFixed => TierDPIMode == "fixed";
    public static bool TierDPIChangeAtResume => TierDPIMode == "at_resume";

    /// <summary>
    /// -1 as long as no tier has been chosen.
    /// </summary>
    public int GetCurrentPerfTierIndex() => _currentPerfTier?.tierIndex ?? -1;

    /// <summary>The nearest there is.</summary>
    public Tier? GetPerfTierFromIndex(int index) => _performanceTiers.Count == 0 ? null : _performanceTiers[Math.Clamp(index, 0, _performanceTiers.Count - 1)];

    /// <summary>
    /// Quality rises as the index falls. The limits on steps per visit are kept by
    /// CalibrateCurrentPerformanceTier, so a direct call doesn't count towards them.
    /// </summary>
    public void BumpToHigherQualityTier() => AdjustPerfTier(-1);

    public void BumpToLowerQualityTier() => AdjustPerfTier(1);

    /// <summary>Forgets how earlier visits went.</summary>
    public void ClearTierHistory()
    {
        foreach (var state in _statesThatUsePerfTiers)
        {
            Preferences.DeleteKey("StartingTier" + state);
            Preferences.DeleteKey("EndingTier" + state);
        }

        Preferences.DeleteKey("LastDPI");
        // Stamps the emptied history with the present version, so that the next load doesn't clear
        // it again.
        Preferences.Set("TierVersion", _dataVersion);
        PlayerPrefsUtils.Save("PerfTiersClear");
    }

    /// <summary>
    /// The order matters: ClassifyMachine starts from the defaults set first, OverrideTiers needs
    /// the list, and loading the history needs both the list and the version.
    /// </summary>
    private void InitPerformanceTiers()
    {
        (_hasNotch, _defaultPerfLevel, _renderToTexture, _useReducedAudio, _shadowsAllowedByDB) = (false, PerfLevelEnum.Medium, true, false, true);
        (CameraRTController.minShortSide, CameraRTController.maxShortSide) = (600, 1280);
        var machine = DescribeMachine();
        ClassifyMachine(machine);
        _performanceTiers = CreateTiers();
        OverrideTiers(machine);
        _dataVersion = Math.Max((int)JXProtoDatabase.GetSetting("performance_tiers_version"), 0);
        (_defaultDPI, _dpiFactor, var index) = _defaultPerfLevel switch
        {
            PerfLevelEnum.Low => (_minDPI, _minDPIFactor, 4),
            PerfLevelEnum.Medium => (_medDPI, _medDPIFactor, 2),
            _ => (_maxDPI, _maxDPIFactor, 0),
        };
        // With a factor the level works through that factor alone. Medium on a display of 400 DPI
        // starts from 320, which the next line turns into 280 (320 × 0.875).
        if (_dpiFactor != 0) _defaultDPI = MathF.Min(_maxDPI, _initialDPI);
        _defaultDPI = clampDPI(_defaultDPI, true);
        _currentPerfTier = _defaultPerfTier = GetPerfTierFromIndex(index);
        LoadPerfTierAndDPIHistory();
    }

    /// <summary>Within what the data allows, and what makes the picture neither too coarse nor too fine; never more than the display has.</summary>
    private float clampDPI(float dpi, bool useDpiFactor)
    {
        var shortSide = Math.Min(_initialScreenWidth, _initialScreenHeight);
        // Pixels grow in step with DPI. For 1080 pixels at 400 DPI, 720 becomes about 267 and 1280
        // about 474. These bounds are applied last and so win over _minDPI and _maxDPI: at Low,
        // 320 × 0.75 = 240 is raised to 267.
        var (low, high) = (_initialDPI * _screenMinHeight / shortSide, _initialDPI * _screenMaxHeight / shortSide);
        var value = Clamp(Clamp(dpi, _minDPI, _maxDPI), low, high);
        if (useDpiFactor && _dpiFactor > 0) value = Clamp(value * _dpiFactor, low, high);
        return MathF.Min(value, _initialDPI);

        // unlike the library's, it takes bounds in the wrong order: the rules may bring them
        static float Clamp(float value, float min, float max) => value < min ? min : value > max ? max : value;
    }

    /// <summary>Finer than last time if the best tier held, coarser if one of the last was needed.</summary>
    private float GetDPIForGameMode(MainStateEnum state)
    {
        var dpi = _defaultDPI;
        if (_historicalDPI > 0 && !TierDPIChangeFixed && GetPriorStartAndEndTiersForGameMode(state, out var start, out var end))
        {
            // Only the sign of dpiAdjust counts; the size of the step is _dpiStep. From 280, two
            // visits' ends at tier 0 give 300, and a start or end at tier 5 gives 260. Anything
            // between returns to the default, not to the last DPI.
            if (start!.dpiAdjust > 0 && end!.dpiAdjust > 0) dpi = _historicalDPI + _dpiStep;
            else if (start.dpiAdjust < 0 || end!.dpiAdjust < 0) dpi = _historicalDPI - _dpiStep;
        }

        // The default already contains the factor, so it must not be applied a second time.
        return clampDPI(dpi, false);
    }

    private bool GetPriorStartAndEndTiersForGameMode(MainStateEnum state, out Tier? start, out Tier? end)
    {
        // Set beforehand because the second lookup is skipped when the first finds nothing.
        end = null;
        return _priorStartingTierForGameState.TryGetValue(state, out start) && _priorEndingTierForGameState.TryGetValue(state, out end);
    }

    /// <summary>One beside that of the last visit at most, in the direction in which it went then.</summary>
    private Tier? GetPerfTierForGameMode(MainStateEnum state) =>
        GetPriorStartAndEndTiersForGameMode(state, out var start, out var end)
            ? GetPerfTierFromIndex(start!.tierIndex + Math.Sign(end!.tierIndex - start.tierIndex))
            : _defaultPerfTier;

    /// <summary>
    /// The caller sets _currentMainState first, as ApplyPerfTierSettings goes by it. It must also
    /// ask GetDPIForGameMode before this call, because afterwards start and end are the same tier.
    /// </summary>
    private void EnterGameModeAndApplyPerfTierSettings(MainStateEnum state)
    {
        if (!_usingPerformanceTiers) return;
        // Saves the finished visits before this state's pair is overwritten. A visit that began at
        // tier 2 and ended at 4 then leads to 3.
        SavePerfTierAndDPIHistory();
        if (GetPerfTierForGameMode(state) is { } tier)
        {
            ApplyPerfTierSettings(tier);
            _priorStartingTierForGameState[state] = _priorEndingTierForGameState[state] = tier;
        }

        _numStepUpsThisLevel = _numStepDownsThisLevel = 0;
    }

    private void ApplyPerfTierSettings(Tier? tier)
    {
        if (tier == null) return;
        var isInRoom = _currentMainState == MainStateEnum.Factory;
        CurrentDevicePerfLevel = tier.dpl;
        SetTargetFrameRate(isInRoom ? tier.targetFactoryFPS : tier.targetRackFPS);
        if (_renderToTexture)
            CameraRTController.ResolutionScale = _deviceOverrideResolutionScale == 0 ? tier.renderTargetScale : _deviceOverrideResolutionScale;
        if (isInRoom && !tier.allowShadows) _shadowsDisabledDueToLowPerf = true;
        QualitySettings.ShadowDetail = tier.shadowRes;
        EnableShadows(tier.allowShadows && isInRoom);
        // Each change of tier moves the end of the visit along, while its start stays as it was on
        // entry.
        _priorEndingTierForGameState[_currentMainState] = tier;
        _currentPerfTier = tier;
    }

    private void AdjustPerfTier(int indexAdjustment)
    {
        if (!_usingPerformanceTiers || _currentPerfTier == null) return;
        var tier = GetPerfTierFromIndex(_currentPerfTier.tierIndex + indexAdjustment);
        // At either end of the list the clamped index gives the same object, and nothing is
        // applied again.
        if (tier != _currentPerfTier) ApplyPerfTierSettings(tier);
    }

    private void CalibrateCurrentPerformanceTier(float intervalFPS, bool reportStats)
    {
        if (!_usingPerformanceTiers || _currentPerfTier == null || _currentMainState is not (MainStateEnum.Game or MainStateEnum.Factory)) return;
        if (ShouldIgnoreThisCalibrationInterval()) return;
        // An interval between the two bounds breaks a trend. A step uses up its allowance even if
        // the tier is already the last one, and EnterGameModeAndApplyPerfTierSettings gives the
        // allowance back.
        var isPoor = intervalFPS < _poorFPSScale * _targetFrameRate;
        if (!isPoor && intervalFPS <= _goodFPSScale * _targetFrameRate) ForgetTrend();
        else if (!CountTrend(isPoor, _perfTierChangeTrendLength)) return;
        else if (isPoor && _numStepDownsThisLevel++ < _maxStepDownsPerLevel) BumpToLowerQualityTier();
        else if (!isPoor && _numStepUpsThisLevel++ < _maxStepUpsPerLevel) BumpToHigherQualityTier();
    }

    private void LoadPerfTierAndDPIHistory()
    {
        _priorStartingTierForGameState.Clear();
        _priorEndingTierForGameState.Clear();
        // History saved under another version is dropped before reading, since its indices may
        // belong to different tiers.
        if (Preferences.GetInt("TierVersion") != _dataVersion) ClearTierHistory();
        foreach (var state in _statesThatUsePerfTiers)
        {
            var (start, end) = (Preferences.GetInt("StartingTier" + state, -1), Preferences.GetInt("EndingTier" + state, -1));
            // A state is taken over only if both indices were stored; otherwise it begins at the
            // default tier. An index beyond the list is brought to its nearest end.
            if (start < 0 || end < 0) continue;
            _priorStartingTierForGameState[state] = GetPerfTierFromIndex(start)!;
            _priorEndingTierForGameState[state] = GetPerfTierFromIndex(end)!;
        }

        _historicalDPI = Preferences.GetFloat("LastDPI");
    }

    private void SavePerfTierAndDPIHistory()
    {
        foreach (var state in _statesThatUsePerfTiers)
        {
            // A state without a full pair is passed over, which leaves its stored values
            // untouched.
            if (!GetPriorStartAndEndTiersForGameMode(state, out var start, out var end)) continue;
            Preferences.Set("StartingTier" + state, start!.tierIndex);
            Preferences.Set("EndingTier" + state, end!.tierIndex);
        }

        _historicalDPI = _currentDPI;
        Preferences.Set("LastDPI", _historicalDPI);
        PlayerPrefsUtils.Save("PerfTiers");
    }
}
