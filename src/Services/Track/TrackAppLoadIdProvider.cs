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

    private readonly Lock appLoadIdLock = new();
    private readonly PreferencesBase prefs = null!;
    private readonly ServiceClientBase serviceClient = null!;
    private readonly TrackHooks trackHooks = null!;
    private readonly string? appVersion;
    private readonly bool initializeForServer;
    private long coldAppLoadId; // 0 for none: no number of a run is 0
    private long currentAppLoadId;
    private long warmAppLoadIdCounter;

    public TrackAppLoadIdProvider(PreferencesBase? prefs, ServiceClientBase? serviceClient, TrackHooks? trackHooks, string? appVersion = null, bool initializeForServer = false)
    {
        var checks = new MultiPreconditions();
        checks.NotNull(prefs, "prefs");
        checks.NotNull(serviceClient, "serviceClient");
        checks.NotNull(trackHooks, "trackHooks");
        if (!checks.IsSuccessful) return;
        (this.prefs, this.serviceClient, this.trackHooks) = (prefs!, serviceClient!, trackHooks!);
        (this.appVersion, this.initializeForServer) = (appVersion, initializeForServer);
    }

    /// <summary>Odd for a game, even for a server.</summary>
    public static long GenerateAppLoadId(bool generateForServer)
    {
        var random = BitConverter.ToInt64(Guid.NewGuid().ToByteArray(), 8);
        return generateForServer ? ComputeServerLoadId(random) : random | 1;
    }

    public static long ComputeServerLoadId(long id) => (id & ~1) is var even && even == long.MinValue ? even + 2 : even;

    public override long? CurrentAppLoadId(TrackServiceBase trackService) =>
        Volatile.Read(ref currentAppLoadId) is not 0 and var id ? id : InitializeAppLoadId(trackService, nameof(CurrentAppLoadId), false);

    public override long? ColdAppLoadId(TrackServiceBase trackService) =>
        Volatile.Read(ref coldAppLoadId) is not 0 and var id ? id : InitializeAppLoadId(trackService, nameof(ColdAppLoadId), false);

    public override long? InitializeAppLoadId(TrackServiceBase trackService, string action, bool analyticsTriggered)
    {
        lock (appLoadIdLock)
        {
            if (coldAppLoadId != 0) return coldAppLoadId;
            var id = GenerateAppLoadId(initializeForServer);
            Volatile.Write(ref currentAppLoadId, id);
            Volatile.Write(ref coldAppLoadId, id);
            var lastColdAppLoadId = prefs.HasKey(PREFS_COLD_APP_LOAD_ID_KEY) ? prefs.GetLong(PREFS_COLD_APP_LOAD_ID_KEY) : id;
            prefs.SetLong(PREFS_COLD_APP_LOAD_ID_KEY, id);
            var count = prefs.GetLong(PREFS_COLD_APP_LOAD_ID_COUNT_KEY) + 1;
            prefs.SetLong(PREFS_COLD_APP_LOAD_ID_COUNT_KEY, count);
            warmAppLoadIdCounter = 0;
            var serverLoadId = ComputeServerLoadId(id);
            serviceClient.SetVtAppLoadId(serverLoadId);
            TrackColdAppLoadIdMetadata(trackService, lastColdAppLoadId, serverLoadId, count, action, analyticsTriggered);
            if (prefs.HasKey(PREFS_WARM_APP_LOAD_ID_KEY)) prefs.DeleteKey(PREFS_WARM_APP_LOAD_ID_KEY);
            prefs.Save();
            trackHooks.RaiseAppLoadIdInitialized(id);
            return id;
        }
    }

    public override long? RefreshAppLoadId(TrackServiceBase trackService, string action, bool analyticsTriggered)
    {
        lock (appLoadIdLock)
        {
            var cold = InitializeAppLoadId(trackService, "OnRefreshAppLoadId", analyticsTriggered);
            var returned = new QTrackWarmAppLoadId(analyticsTriggered) { WarmAppLoadId = cold, Action = action };
            if (prefs.HasKey(PREFS_WARM_APP_LOAD_ID_KEY) || action == OnRenewSession) trackService.LogEvent(returned.ToTrackEvent());
            var warm = GenerateAppLoadId(initializeForServer);
            Volatile.Write(ref currentAppLoadId, warm);
            var serverLoadId = ComputeServerLoadId(warm);
            serviceClient.SetVtAppLoadId(serverLoadId);
            prefs.SetLong(PREFS_WARM_APP_LOAD_ID_KEY, warm);
            trackService.LogEvents(
            [
                returned.ToTrackEvent()!,
                new QTrackServerLoadId { ServerLoadId = serverLoadId }.ToTrackEvent()!,
                new QTrackWarmAppLoadCounter { WarmAppLoadCounter = ++warmAppLoadIdCounter }.ToTrackEvent()!,
            ]).Callback(ended =>
            {
                if (!ended.IsCompletedSuccessfully || !ended.Result.IsSuccessful) return;
                lock (appLoadIdLock)
                    if (prefs.GetLong(PREFS_WARM_APP_LOAD_ID_KEY) == warm) prefs.DeleteKey(PREFS_WARM_APP_LOAD_ID_KEY);
            });
            prefs.Save();
            trackHooks.RaiseAppLoadIdRefreshed(warm);
            return warm;
        }
    }

    /// <summary>Which run this is, on which kind of machine, in which language. Nobody needs to know more of somebody's computer.</summary>
    private void TrackColdAppLoadIdMetadata(TrackServiceBase trackService, long lastColdAppLoadId, long serverLoadId, long count, string action, bool analyticsTriggered)
    {
        List<QTrackEvent> events =
        [
            new QTrackColdAppLoadId(analyticsTriggered) { ColdAppLoadId = lastColdAppLoadId, Action = action },
            new QTrackServerLoadId { ServerLoadId = serverLoadId },
            new QTrackClientPlatform { ClientPlatform = Machine.System.ToString().ToLowerInvariant() },
            new QTrackDeviceId { DeviceId = DeviceInfo.DeviceUniqueIdentifier },
            new QTrackColdAppLoadCounter { ColdAppLoadCounter = count },
            new QTrackDeviceLocale { DeviceLang = SystemLanguage.Code.Replace('-', '_') },
        ];
        if (!string.IsNullOrEmpty(appVersion)) events.Add(new QTrackClientBuildVersion { ClientBuildVersion = appVersion });
        foreach (var item in events) trackService.LogEvent(item.ToTrackEvent());
    }
}
