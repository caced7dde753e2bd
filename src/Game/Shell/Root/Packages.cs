using Orvane.Core.OstelUtil;
using Orvane.Core.QLogger;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Conversation;
using Orvane.Qkit.Services.Finder;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.LeaderboardV2;
using Orvane.Qkit.Services.Location;
using Orvane.Qkit.Services.Log;
using Orvane.Qkit.Services.Storage;
using Orvane.Qkit.Services.UserData;
using Orvane.Qkit.Services.Vario;

/// <summary>
/// The way to the publisher's services. All is null until the game starts, and stays the same until it ends. The services put themselves together; here stands
/// what is the game's own.
/// </summary>
public abstract partial class Packages : ServicePackages
{
    private const int NET_TIMEOUT_IN_SECONDS = 30;
    private const int NET_PROGRESS_TIMEOUT_IN_SECONDS = 10;
    private const int IS_ONLINE_CHECK_TIMEOUT_IN_SECONDS = 5;
    private const int MOST_LOST_LINES = 4; // each way twice

    private static bool IsInited;
    private static bool _isReached = true;
    private static int _lostLines;
    private static Qkit? _services;

    /// <summary>Brings actions from other threads to the game's own.</summary>
    public static OstelThreadDispatcher? MainThreadDispatcher { get; private set; }

    /// <summary>Once a tick.</summary>
    public static IHeartBeat? HeartBeat => Find<IHeartBeat>();

    public static PreferencesBase? Preferences => Find<PreferencesBase>();

    /// <summary>Speaks for the player.</summary>
    public static ServicesCommonPackageBase? ServicesCommon => Find<ServicesCommonPackageBase>();

    /// <summary>Speaks for the game.</summary>
    public static ServicesCommonPackage? ServicesInternal { get; private set; }

    /// <summary>What players keep at the publisher.</summary>
    public static StoragePackageBase? Storage => Find<StoragePackageBase>();

    /// <summary>What is tried out with this player.</summary>
    public static VarioPackageBase? Vario => Find<VarioPackageBase>();

    /// <summary>News that come without asking.</summary>
    public static BeaconPackageBase? Beacon => Find<BeaconPackageBase>();

    public static ConversationPackageBase? Conversation => Find<ConversationPackageBase>();
    public static GuildsPackageBase? Guild => Find<GuildsPackageBase>();
    public static LeaderboardPackageBase? Leaderboard => Find<LeaderboardPackageBase>();

    /// <summary>What squads do as a whole.</summary>
    public static GameEndPointService? GameEndPoint { get; private set; }

    /// <summary>What the publisher knows about players beyond this game.</summary>
    public static UserDataPackage? UserData => field ??= ServicesCommon is { } services ? new UserDataPackage(services) : null;

    public static FinderPackage? Finder => field ??= ServicesCommon is { } services ? new FinderPackage(services) : null;
    public static LocationPackage? Location => field ??= ServicesCommon is { } services ? new LocationPackage(services) : null;

    /// <summary>Letters, and whether they are wanted.</summary>
    public static MessagingPackageV2? Messaging => field ??= ServicesCommon is { } services ? new MessagingPackageV2(services) : null;

    /// <summary>Builds everything, once.</summary>
    public static void Init()
    {
        if (IsInited) return;
        IsInited = true;
        JXCrashReportingManager.LeaveBreadcrumb("App Awake");
        MainThreadDispatcher = new OstelThreadDispatcher();
        TaskUtil.DefaultDispatcher = MainThreadDispatcher;
        _services = Build(MainThreadDispatcher);
        Net = (NetPackage)_services.Get<NetPackageBase>()!;
        Net.NetStatus.ConnectionUpdated += OnConnectionUpdated;
        Net.NetStatus.StartPeriodicCheck();
        Find<BeaconClientBase>()!.StateChanged += OnLineChanged;
        Find<BeaconClientBase>()!.SessionEstablished += static (_, _) => _lostLines = 0;
        ServicesInternal = new ServicesCommonPackage(
            Net,
            new ServicesSettings.Builder { OrvaneAppId = OrvaneConstants.AppId, OrvaneServiceUrl = OrvaneServicesUrls.Of(OrvaneServicesEnvironment.Internal) }
                .Build());
        ServicesInternal.Client!.SetInternalAuth();
        GameEndPoint = new GameEndPointService(ServicesCommon!.Client!);
        LogService = Find<LogPackageBase>();
        var log = new ServiceLogAppender();
        LoggerInitializer.RegisterAppenders(log, log, log, static level => JXQRuntime.GetOrDefault($"Logger{level}Names", level == LogLevel.Warn ? ".*" : ""));
        InitStatistics();
        SocialAuthInit();
        Net.NetStatus.AfterFirstCheckPerformed(static _ => JXQRuntime.FetchAhead(MainThreadDispatcher.Script));
    }

    private static void OnConnectionUpdated(object? sender, EventArgs args)
    {
        if (_isReached == IsOnline) return;
        _isReached = IsOnline;
        StageLog.Info(NameOfPublisher + (_isReached ? " answers again." : " can't be reached."));
    }

    /// <summary>Whoever looks after a server hears why his players see news late.</summary>
    private static void OnLineChanged(object? sender, StateChangeEventArgs args)
    {
        if (args.State == State.Disconnected && IsOnline && ++_lostLines == MOST_LOST_LINES)
            StageLog.Warning(NameOfPublisher + " answers, but no news come from there: neither the port behind its own nor a web socket gets through.");
    }

    private static Qkit Build(OstelThreadDispatcher dispatcher)
    {
        var builder = new Qkit.Builder(new QkitSettings(OrvaneConstants.AppId, JXPlugin.GetBundleVersion()));
        builder.Register<QkitDependencyServicesTrack>();
        builder.Register<QkitDependencyServicesLog>();
        builder.RemoveDecorators<LogServiceAppender>(); // the game's own says it in the game's log, too
        builder.Register<QkitDependencyServicesStorage>();
        builder.Register<QkitDependencyServicesVario>();
        builder.Register<QkitDependencyServicesLeaderboards>();
        builder.Register<QkitDependencyServicesGuildsBeacon>();
        builder.Register<QkitDependencyServicesConversationBeacon>();

        var ownPublisher = dispatcher.Script.Object.Add<OwnPublisher>();
        builder.Set<ThreadDispatcherBase>(dispatcher);
        builder.Set(new NetSettings.Builder
        {
            DefaultTimeoutTimeSpan = TimeSpan.FromSeconds(NET_TIMEOUT_IN_SECONDS),
            DefaultProgressTimeoutTimeSpan = TimeSpan.FromSeconds(NET_PROGRESS_TIMEOUT_IN_SECONDS),
            ActiveCheckTimeoutTimeSpan = TimeSpan.FromSeconds(IS_ONLINE_CHECK_TIMEOUT_IN_SECONDS),
        }.Build());
        builder.SetFactory<WebClientBase>(made => new MarzelMatchWebClient(made.Get<NetSettings>()!, ownPublisher));
        builder.SetFactory<NetStatusBase>(made =>
            new NetStatusWithServerTime(made.Get<WebClientBase>()!, dispatcher, made.Get<NetSettings>()!, OrvaneConstants.TolmUrl));
        if (OrvaneServicesUrls.Server == null)
            builder.SetFactory<Orvane.Qkit.Services.Beacon.TransportBase>(_ => new TransportLocal(dispatcher, ownPublisher.OpenLine));
        return builder.Build();
    }

    private static T? Find<T>() where T : class => _services?.Get<T>();
}
