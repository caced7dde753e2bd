using System.Globalization;
using Orvane.Core.Platform;
using Orvane.Qkit.Services.Common;
using Stage;

namespace Orvane.Qkit.Services.Track;

/// <summary>A number for each run of the game, and another one each time the player comes back to it.</summary>
public abstract class TrackAppLoadIdProviderBase
{
    public abstract long? CurrentAppLoadId(TrackServiceBase trackService);

    /// <summary>That of the start.</summary>
    public abstract long? ColdAppLoadId(TrackServiceBase trackService);

    public abstract long? InitializeAppLoadId(TrackServiceBase trackService, string action, bool analyticsTriggered);
    public abstract long? RefreshAppLoadId(TrackServiceBase trackService, string action, bool analyticsTriggered);
}

public sealed class TrackAppLoadIdProvider : TrackAppLoadIdProviderBase
{
    private const string PREFS_COLD_APP_LOAD_ID_KEY = "Orvane_QKIT_Services_Track_cold_app_load_id";
    private const string PREFS_COLD_APP_LOAD_ID_COUNT_KEY = "Orvane_QKIT_Services_Track_cold_app_load_id_counter";
    private const string PREFS_WARM_APP_LOAD_ID_KEY = "Orvane_QKIT_Services_Track_warm_app_load_id";
    private const string OnRenewSession = "OnRenewSession";

    private readonly Lock _appLoadIdLock = new();
    private readonly PreferencesBase _prefs = null!;
    private readonly ServiceClientBase _serviceClient = null!;
    private readonly TrackHooks _trackHooks = null!;
    private readonly string? _appVersion;
    private readonly bool _initializeForServer;
    private long _coldAppLoadId; // 0 for none: no number of a run is 0
    private long _currentAppLoadId;
    private long _warmAppLoadIdCounter;

    public TrackAppLoadIdProvider(
        PreferencesBase? prefs, ServiceClientBase? serviceClient, TrackHooks? trackHooks, string? appVersion = null, bool initializeForServer = false)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(prefs, "prefs");
        checks.NotNull(serviceClient, "serviceClient");
        checks.NotNull(trackHooks, "trackHooks");
        if (!checks.IsSuccessful) return;
        (_prefs, _serviceClient, _trackHooks) = (prefs!, serviceClient!, trackHooks!);
        (_appVersion, _initializeForServer) = (appVersion, initializeForServer);
    }

    /// <summary>Odd for a game, even for a server.</summary>
    public static long GenerateAppLoadId(bool generateForServer)
    {
        var random = BitConverter.ToInt64(Guid.NewGuid().ToByteArray(), 8);
        return generateForServer ? ComputeServerLoadId(random) : random | 1;
    }

    public static long ComputeServerLoadId(long id) => (id & ~1) is var even && even == long.MinValue ? even + 2 : even;

    public override long? CurrentAppLoadId(TrackServiceBase trackService) =>
        Volatile.Read(ref _currentAppLoadId) is not 0 and var id ? id : InitializeAppLoadId(trackService, nameof(CurrentAppLoadId), false);

    public override long? ColdAppLoadId(TrackServiceBase trackService) =>
        Volatile.Read(ref _coldAppLoadId) is not 0 and var id ? id : InitializeAppLoadId(trackService, nameof(ColdAppLoadId), false);

    public override long? InitializeAppLoadId(TrackServiceBase trackService, string action, bool analyticsTriggered)
    {
        lock (_appLoadIdLock)
        {
            if (_coldAppLoadId != 0) return _coldAppLoadId;
            var id = GenerateAppLoadId(_initializeForServer);
            Volatile.Write(ref _currentAppLoadId, id);
            Volatile.Write(ref _coldAppLoadId, id);
            var lastColdAppLoadId = _prefs.HasKey(PREFS_COLD_APP_LOAD_ID_KEY) ? _prefs.GetLong(PREFS_COLD_APP_LOAD_ID_KEY) : id;
            _prefs.SetLong(PREFS_COLD_APP_LOAD_ID_KEY, id);
            var count = _prefs.GetLong(PREFS_COLD_APP_LOAD_ID_COUNT_KEY) + 1;
            _prefs.SetLong(PREFS_COLD_APP_LOAD_ID_COUNT_KEY, count);
            _warmAppLoadIdCounter = 0;
            var serverLoadId = ComputeServerLoadId(id);
            _serviceClient.SetVtAppLoadId(serverLoadId);
            TrackColdAppLoadIdMetadata(trackService, lastColdAppLoadId, serverLoadId, count, action, analyticsTriggered);
            if (_prefs.HasKey(PREFS_WARM_APP_LOAD_ID_KEY)) _prefs.DeleteKey(PREFS_WARM_APP_LOAD_ID_KEY);
            _prefs.Save();
            _trackHooks.RaiseAppLoadIdInitialized(id);
            return id;
        }
    }

    public override long? RefreshAppLoadId(TrackServiceBase trackService, string action, bool analyticsTriggered)
    {
        lock (_appLoadIdLock)
        {
            var cold = InitializeAppLoadId(trackService, "OnRefreshAppLoadId", analyticsTriggered);
            var returned = new QTrackWarmAppLoadId(analyticsTriggered) { WarmAppLoadId = cold, Action = action };
            if (_prefs.HasKey(PREFS_WARM_APP_LOAD_ID_KEY) || action == OnRenewSession) trackService.LogEvent(returned.ToTrackEvent());
            var warm = GenerateAppLoadId(_initializeForServer);
            Volatile.Write(ref _currentAppLoadId, warm);
            var serverLoadId = ComputeServerLoadId(warm);
            _serviceClient.SetVtAppLoadId(serverLoadId);
            _prefs.SetLong(PREFS_WARM_APP_LOAD_ID_KEY, warm);
            trackService.LogEvents(
            [
                returned.ToTrackEvent()!,
                new QTrackServerLoadId { ServerLoadId = serverLoadId }.ToTrackEvent()!,
                new QTrackWarmAppLoadCounter { WarmAppLoadCounter = ++_warmAppLoadIdCounter }.ToTrackEvent()!,
            ]).Callback(ended =>
            {
                if (!ended.IsCompletedSuccessfully || !ended.Result.IsSuccessful) return;
                lock (_appLoadIdLock)
                    if (_prefs.GetLong(PREFS_WARM_APP_LOAD_ID_KEY) == warm) _prefs.DeleteKey(PREFS_WARM_APP_LOAD_ID_KEY);
            });
            _prefs.Save();
            _trackHooks.RaiseAppLoadIdRefreshed(warm);
            return warm;
        }
    }

    /// <summary>
    /// Which run this is, and on what kind of machine, for whoever mends a slow game. No number that would tell the machine or the player from others,
    /// and nothing of where he sits.
    /// </summary>
    private void TrackColdAppLoadIdMetadata(
        TrackServiceBase trackService, long lastColdAppLoadId, long serverLoadId, long count, string action, bool analyticsTriggered)
    {
        var machine = DeviceInfo.Instance;
        List<QTrackEvent> events =
        [
            new QTrackColdAppLoadId(analyticsTriggered) { ColdAppLoadId = lastColdAppLoadId, Action = action },
            new QTrackServerLoadId { ServerLoadId = serverLoadId },
            new QTrackClientOsVersion { ClientOs = machine.OperatingSystem, ClientOsVersion = machine.OperatingSystemVersion?.ToString() },
            new QTrackClientPlatform { ClientPlatform = Machine.System.ToString().ToLowerInvariant() },
            new QTrackClientMake { ClientMake = machine.Manufacturer.ToLowerInvariant() },
            new QTrackClientModelVersion { ClientModelVersion = machine.DeviceModel },
            new QTrackColdAppLoadCounter { ColdAppLoadCounter = count },
            new QTrackDeviceMemoryCapacityBytes { DeviceMemoryCapacityBytes = Text(machine.DeviceMemoryMB) },
            new QTrackClientMemory { ClientMemory = Text(machine.RemainingMemoryMB) },
            new QTrackDeviceCpuProfile
            {
                Brand = machine.CPUManufacturerName,
                Name = machine.CPUProcessorName,
                Architecture = machine.CPUArchitectureName,
                MaxClockSpeedMegaHertz = Text(machine.CPUMaxClockSpeedInMhz),
                NumberLogicalProcessors = machine.CPUNumberOfLogicalCores,
            },
            new QTrackDeviceDisplay
            {
                DisplayCount = Text(machine.DisplayCount),
                PixelsPrimaryDisplay = $"{Text(machine.MainDisplaySize.X)}x{Text(machine.MainDisplaySize.Y)}",
                RefreshRateHertz = machine.MainDisplayRefreshRate,
                VirtualScreenDimensionsPixels = $"{machine.ScreenWidth}x{machine.ScreenHeight}",
                ScreenDensityPPI = Text(machine.ScreenDpi)
            },
            new QTrackDeviceGpuProfile { Brand = machine.GPUManufacturer, Name = machine.GPUName },
            new QTrackDeviceGpuDriver { Brand = machine.GPUManufacturer, DriverVersion = machine.GPUDriverVersion },
            new QTrackDeviceGraphicsApi
            {
                GraphicsApiName = machine.GraphicsApiName,
                DriverVersionNumber = machine.GraphicsApiVersion,
                FeatureLevel = machine.GraphicsApiFeatureLevel,
            },
            new QTrackDeviceAudio { PrimaryOutputDevice = machine.AudioPrimaryOutputDevice, AudioChannel = Text(machine.AudioPrimaryOutputChannels) },
            .. machine.DeviceStorageInfos.Select(static disk => new QTrackDeviceStorageProfile
            {
                InternalOrExternal =
                    disk.IsExternalStorage ? QTrackDeviceStorageProfile.EInternalOrExternal.External : QTrackDeviceStorageProfile.EInternalOrExternal.Internal,
                TotalSizeBytes = disk.TotalSizeInBytes,
                RemainingSizeBytes = disk.RemainingSizeInBytes,
            }),
        ];
        if (machine.DeviceControllerInfos is [_, ..] controllers)
            events.Add(new QTrackDeviceController
            {
                ControllerCategory = QTrackDeviceController.EControllerCategory.Controller, ControllerName = string.Join('_', controllers),
            });
        if (!string.IsNullOrEmpty(_appVersion)) events.Add(new QTrackClientBuildVersion { ClientBuildVersion = _appVersion });
        if (machine.PreferredLanguage is var language and not DeviceInfoConstants.UnknownValue)
            events.Add(new QTrackDeviceLocale { DeviceLang = language.Replace('-', '_') });
        trackService.LogEvents([.. events.Select(static item => item.ToTrackEvent()!)]);

        static string Text(double value) => value.ToString("0", CultureInfo.InvariantCulture);
    }
}
