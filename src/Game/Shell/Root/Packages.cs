using Orvane.Core.OstelUtil;
using Orvane.Core.Tasks;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Log;

/// <summary>The way to the publisher's services. All is null until the game starts, and stays the same until it ends.</summary>
public abstract partial class Packages : ServicePackages
{
    private const int NET_TIMEOUT_IN_SECONDS = 30;
    private const int NET_PROGRESS_TIMEOUT_IN_SECONDS = 10;
    private const int IS_ONLINE_CHECK_TIMEOUT_IN_SECONDS = 5;

    private static bool IsInited;

    /// <summary>Brings actions from other threads to the game's own.</summary>
    public static OstelThreadDispatcher? MainThreadDispatcher { get; private set; }

    /// <summary>Once a tick.</summary>
    public static IHeartBeat? HeartBeat { get; private set; }

    public static OstelPreferences? Preferences { get; private set; }

    /// <summary>Speaks for the player.</summary>
    public static ServicesCommonPackage? ServicesCommon { get; private set; }

    /// <summary>Speaks for the game.</summary>
    public static ServicesCommonPackage? ServicesInternal { get; private set; }

    /// <summary>Builds everything, once.</summary>
    public static void Init()
    {
        if (IsInited) return;
        IsInited = true;
        JXCrashReportingManager.LeaveBreadcrumb("App Awake");
        var servicesSettings = new ServicesSettings.Builder { OrvaneAppId = OrvaneConstants.AppId }.Build();
        var servicesSettingsInternal = new ServicesSettings.Builder
        {
            OrvaneAppId = OrvaneConstants.AppId,
            OrvaneServiceUrl = OrvaneServicesUrls.Of(OrvaneServicesEnvironment.Internal),
        }.Build();
        MainThreadDispatcher = new OstelThreadDispatcher();
        TaskUtil.DefaultDispatcher = MainThreadDispatcher;
        var netSettings = new NetSettings.Builder
        {
            DefaultTimeoutTimeSpan = TimeSpan.FromSeconds(NET_TIMEOUT_IN_SECONDS),
            DefaultProgressTimeoutTimeSpan = TimeSpan.FromSeconds(NET_PROGRESS_TIMEOUT_IN_SECONDS),
            ActiveCheckTimeoutTimeSpan = TimeSpan.FromSeconds(IS_ONLINE_CHECK_TIMEOUT_IN_SECONDS),
        }.Build();
        var ownPublisher = MainThreadDispatcher.Script.Object.Add<OwnPublisher>();
        var webClient = new MarzelMatchWebClient(netSettings, ownPublisher);
        Net = new NetPackage(webClient, MainThreadDispatcher, netSettings, new NetStatusWithServerTime(webClient, MainThreadDispatcher, netSettings, OrvaneConstants.TolmUrl));
        Net.NetStatus.StartPeriodicCheck();
        ServicesCommon = new ServicesCommonPackage(Net, servicesSettings);
        ServicesInternal = new ServicesCommonPackage(Net, servicesSettingsInternal);
        ServicesInternal.Client!.SetInternalAuth();
        InitData(ServicesCommon);
        InitRealTime(ownPublisher);
        HeartBeat = MainThreadDispatcher.GenerateHeartBeat();
        Preferences = new OstelPreferences();
        InitStatistics();
        SocialAuthInit();
        Net.NetStatus.AfterFirstCheckPerformed(static _ => JXQRuntime.FetchAhead(MainThreadDispatcher.Script));
    }
}
