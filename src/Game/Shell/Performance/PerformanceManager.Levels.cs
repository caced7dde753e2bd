using static JXPerformanceManager.DevicePerformanceLevel;

/// <summary>What a performance level means, and how it falls when the pictures come too slowly.</summary>
public partial class PerformanceManager
{
    private const float LeastRoomFPS = 24;
    private const int SlowRoomIntervals = 3;

    /// <summary>A level that has fallen rises again only with the next entry.</summary>
    private const bool allowDPLStepUp = false;

    /// <summary>Counts changes of the level for whoever improves the game.</summary>
    public bool EnableDPLStatsLogging;

    private bool _useMidDPL;
    private bool _shadowsDisabledDueToLowPerf;
    private int _numLowPerfFactoryIntervals;

    public bool IsShadowsEnabled => QualitySettings.Shadows;

    public override void SetDevicePerformanceLevel(DevicePerformanceLevel dpl, bool isInLevel, bool reportStats)
    {
        if (_usingPerformanceTiers) return;
        var hasChanged = dpl != CurrentDevicePerfLevel;
        CurrentDevicePerfLevel = dpl;
        var (frameRate, shadows, stat) = dpl switch
        {
            DPL_Lowest => (25, false, 0),
            DPL_Low => (25, false, 1),
            DPL_LowMediumHybrid => (30, false, 5),
            DPL_Medium => (30, true, 2),
            DPL_High => (60, true, 3),
            _ => (60, true, 4),
        };
        SetTargetFrameRate(frameRate);
        if (shadows) QualitySettings.ShadowDetail = dpl == DPL_Medium ? QualitySettings.ShadowResolution.Medium : QualitySettings.ShadowResolution.High;
        if (reportStats && EnableDPLStatsLogging) TrackStat("dpl", dpl.ToString(), stat);
        if (hasChanged && _renderToTexture) ResetResolutionScale();
        EnableShadows(shadows && _currentMainState == MainStateEnum.Factory);
    }

    /// <summary>Only where the data and the machine allow it, and never again once a room was too slow with them.</summary>
    public void EnableShadows(bool enable) => QualitySettings.Shadows = enable && ShouldUseShadow && !_shadowsDisabledDueToLowPerf;

    public void ToggleShadows() => EnableShadows(!IsShadowsEnabled);

    public void ToggleMidHighDPL()
    {
        _useMidDPL = !_useMidDPL;
        SetDevicePerformanceLevel(_useMidDPL ? DPL_Medium : DPL_High, false, false);
    }

    public float GetDesiredMinimumFPS() => CurrentDevicePerfLevel switch
    {
        DPL_Low => 22.5f,
        DPL_LowMediumHybrid or DPL_Medium => 27,
        DPL_High => 51,
        _ => 0,
    };

    public float GetFPSPromotionThreshold() => CurrentDevicePerfLevel switch
    {
        DPL_LowMediumHybrid or DPL_Medium => 27,
        DPL_High => float.PositiveInfinity,
        _ => 22.5f,
    };

    public void ResetResolutionScale() => SetResolutionScale(1);

    public void SetResolutionScale(float scale) => CameraRTController.ResolutionScale = scale;

    public void InstantiateResolutionScale()
    {
        if (!_usingPerformanceTiers && _renderToTexture) ResetResolutionScale();
    }

    private void InitQualitySettings() => QualitySettings.Level = CurrentDevicePerfLevel switch
    {
        DPL_Lowest or DPL_Low or DPL_LowMediumHybrid => 0,
        DPL_High => 2,
        _ => 1,
    };

    /// <summary>Of pictures: the game itself goes on in sixtieths of a second on every machine.</summary>
    private void SetTargetFrameRate(int picturesPerSecond)
    {
        _availableFrameSkippingModes = eFrameSkippingMode.FrameSkippingOnly;
        _targetFrameRate = StageClock.PicturesPerSecond = picturesPerSecond;
        _maxDeltaTime = 1f / picturesPerSecond;
        ResetFrameSkippingState();
    }

    private void CalibrateCurrentDevicePerformanceLevel(float intervalFPS, bool reportStats)
    {
        if (_usingPerformanceTiers || _currentMainState != MainStateEnum.Game || ShouldIgnoreThisCalibrationInterval()) return;
        var isPoor = intervalFPS < GetDesiredMinimumFPS();
        if (!isPoor && intervalFPS <= GetFPSPromotionThreshold())
        {
            ForgetTrend();
            return;
        }

        if (!CountTrend(isPoor)) return;
        var step = isPoor ? -1 : allowDPLStepUp ? 1 : 0;
        var level = (DevicePerformanceLevel)Math.Clamp((int)CurrentDevicePerfLevel + step, (int)DPL_Lowest, (int)DPL_High);
        if (level != CurrentDevicePerfLevel) SetDevicePerformanceLevel(level, IsAt(LevelName), reportStats);
    }

    private void CalibrateShadows(float intervalFPS, bool reportStats)
    {
        if (_currentMainState != MainStateEnum.Factory || !IsShadowsEnabled || ShouldIgnoreThisCalibrationInterval()) return;
        _numLowPerfFactoryIntervals = intervalFPS < LeastRoomFPS ? _numLowPerfFactoryIntervals + 1 : 0;
        if (_numLowPerfFactoryIntervals < SlowRoomIntervals) return;
        _shadowsDisabledDueToLowPerf = true;
        EnableShadows(false);
    }
}
