/// <summary>
/// Knows what the machine can take, from the table of devices in the game's data, and answers those who leave something out on a weak one.
/// </summary>
public partial class JXPerformanceManager : Component
{
    public enum DevicePerformanceLevel
    {
        DPL_Lowest = 0,
        DPL_Low = 1,
        DPL_LowMediumHybrid = 2,
        DPL_Medium = 3,
        DPL_High = 4,
    }

    /// <summary>What happens when a picture comes late: the game skips time, or it slows down.</summary>
    public enum eFrameSkippingMode
    {
        NA = 0,
        FrameSkippingOnly = 1,
        FrameSkippingAndBog = 2,
        BogOnly = 3,
    }

    public enum DeviceNameGetMethod
    {
        OrvaneConstants = 0,
        JXPlugin = 1,
        SystemInfo = 2,
        Max = 3,
    }

    protected const float kDefaultResolutionDPI = 320;

    private const float LongestSkip = .1f;

    protected eFrameSkippingMode _availableFrameSkippingModes = eFrameSkippingMode.FrameSkippingOnly;
    protected int _targetFrameRate = 60;
    protected float _maxDeltaTime = 1f / 60;
    protected float _deviceOverrideResolutionScale;
    protected bool _renderToTexture = true;
    protected float _dpiSetting = kDefaultResolutionDPI;
    protected bool _useLowResImpactText;
    protected bool _useReducedAudio;
    protected bool _shadowsAllowedByDB = true;
    protected bool _hasNotch;
    protected DevicePerformanceLevel _rackDPL = DevicePerformanceLevel.DPL_High;
    protected DevicePerformanceLevel _factoryDPL = DevicePerformanceLevel.DPL_Medium;
    protected int _initialScreenWidth;
    protected int _initialScreenHeight;
    protected float _initialDPI;
    protected float _currentDPI;

    private Dictionary<string, ProtoDevicePerformance>? protoDevicePerfLevelDB;

    public static JXPerformanceManager? Instance => JXGlobals.GetManager<JXPerformanceManager>();

    /// <summary>The level in force.</summary>
    public DevicePerformanceLevel CurrentDevicePerfLevel { get; set; } = DevicePerformanceLevel.DPL_High;

    /// <summary>Pictures are counted only while this is on.</summary>
    public bool FramesPerSecondTrackingEnabled { get; set; }

    /// <summary>The player can make a move now.</summary>
    public bool GameIsInteractive { get; set; }

    /// <summary>The entry of the table that fits this machine, or the name that none fits.</summary>
    public string DetectedDeviceID { get; private set; } = "NotFound";

    /// <summary>The level stays what the table says, however slow the game gets.</summary>
    public bool isDplLocked { get; private set; }

    public bool isAssetCachingDisabled { get; private set; }
    public bool isMemoryPoolingDisabled { get; private set; }

    /// <summary>Small particles of the board are worth their time.</summary>
    public bool RackParticlesEnabled { get; set; } = true;

    public bool ShouldUseLowResImpactText => _useLowResImpactText;
    public bool UseReducedAudio => _useReducedAudio;
    public bool ShouldUseShadow => _shadowsAllowedByDB && CheckHWShadowAbility;
    public bool HasNotch => _hasNotch;
    public static bool CheckHWShadowAbility => Machine.ShaderLevel >= 35;

    public DevicePerformanceLevel GetDevicePerformanceLevel() => CurrentDevicePerfLevel;

    public virtual void SetDevicePerformanceLevel(DevicePerformanceLevel dpl, bool isInLevel, bool reportStats) { }

    /// <summary>How many particles there may be, and how fast they come, as shares.</summary>
    public virtual void GetParticleOptimizationInfo(out float maxParticleScaler, out float emissionRateScaler) => maxParticleScaler = emissionRateScaler = 1;

    /// <summary>Looks for this machine under each of its names, and takes over what the table says about it.</summary>
    public ProtoDevicePerformance? InitializeDPLFromDatabase()
    {
        protoDevicePerfLevelDB = JXProtoDatabase.GetDataByType<ProtoDevicePerformance>(true);
        if (protoDevicePerfLevelDB == null) return null;
        for (var method = DeviceNameGetMethod.OrvaneConstants; method < DeviceNameGetMethod.Max; method++)
        {
            if (ScanDatabaseForDevice(GetDeviceName(method)) is not { } record) continue;
            SetDevicePerformanceLevel(_rackDPL, false, false);
            return record;
        }

        return null;
    }

    /// <summary>The first entry whose id is that name, or whose model is a part of it.</summary>
    public ProtoDevicePerformance? ScanDatabaseForDevice(string? deviceName)
    {
        if (string.IsNullOrEmpty(deviceName)) return null;
        var name = deviceName.Trim();
        foreach (var (key, record) in protoDevicePerfLevelDB ?? [])
        {
            var (id, model) = (key.ToLowerInvariant(), record.model?.ToLowerInvariant() ?? "");
            if (id != name && (model == "" || !name.Contains(model, StringComparison.Ordinal))) continue;
            TakeOver(record);
            DetectedDeviceID = id == name ? id : model;
            return record;
        }

        DetectedDeviceID = "BugMe-" + name;
        return null;
    }

    public static string? GetDeviceName(DeviceNameGetMethod method)
    {
        var name = method switch
        {
            DeviceNameGetMethod.OrvaneConstants => OrvaneConstants.DeviceName,
            DeviceNameGetMethod.JXPlugin => JXPlugin.GetModel(),
            DeviceNameGetMethod.SystemInfo => Machine.Model,
            _ => null,
        };
        return name?.ToLowerInvariant();
    }

    /// <summary>Whether a late picture may skip time now; what that means depends on the machine.</summary>
    public void SetFrameSkippingState(bool forceFrameSkipping)
    {
        var skips = _availableFrameSkippingModes switch
        {
            eFrameSkippingMode.NA => !forceFrameSkipping,
            eFrameSkippingMode.FrameSkippingAndBog => forceFrameSkipping,
            var mode => mode == eFrameSkippingMode.FrameSkippingOnly,
        };
        Time.maximumDeltaTime = skips || _maxDeltaTime == 0 ? LongestSkip : _maxDeltaTime;
    }

    public void ResetFrameSkippingState() => SetFrameSkippingState(_availableFrameSkippingModes == eFrameSkippingMode.FrameSkippingOnly);

    /// <summary>
    /// On a denser display than a weak machine should fill, the picture is drawn with fewer pixels. The share stays when the window gets
    /// another size.
    /// </summary>
    public void InitDesiredResolutionViaDPI()
    {
        var scale = MathF.Min(_dpiSetting / _initialDPI, 1);
        _currentDPI = _initialDPI * scale;
        Screen.Detail = scale;
    }

    public void RestoreInitialResolution() => Screen.Detail = 1;

    protected override void OnCreated()
    {
        (_initialScreenWidth, _initialScreenHeight) = (Screen.Width, Screen.Height);
        _initialDPI = _currentDPI = JXUIHelper.DotsPerInch;
        JXEngineNotifications.GameReload += RestoreInitialResolution;
    }

    protected override void OnDestroyed()
    {
        RestoreInitialResolution();
        JXEngineNotifications.GameReload -= RestoreInitialResolution;
    }

    private void TakeOver(ProtoDevicePerformance record)
    {
        _renderToTexture = record.renderToTexture;
        _deviceOverrideResolutionScale = record.resolutionScaleOverride / 100f;
        _dpiSetting = record.DPICap;
        isDplLocked = record.lockDPL;
        _useLowResImpactText = record.useLowResImpactText;
        _useReducedAudio = record.useReducedAudio;
        _shadowsAllowedByDB = CheckHWShadowAbility && !record.forceNoShadow;
        _rackDPL = (DevicePerformanceLevel)record.devicePerformanceLevel;
        _factoryDPL = (DevicePerformanceLevel)record.factoryDevicePerformanceLevel;
        isMemoryPoolingDisabled = record.forceNoMemoryPooling;
        isAssetCachingDisabled = record.forceNoAssetCaching;
    }
}
