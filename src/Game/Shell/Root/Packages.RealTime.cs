using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Conversation;
using Orvane.Qkit.Services.Guilds;
using Orvane.Qkit.Services.LeaderboardV2;

public abstract partial class Packages
{
    private const double SecondsBetweenRenewals = 60;

    private static double _lineRenewed = -SecondsBetweenRenewals;

    /// <summary>News that come without asking.</summary>
    public static BeaconPackage? Beacon { get; private set; }

    public static ConversationPackage? Conversation { get; private set; }
    public static GuildsPackage? Guild { get; private set; }
    public static LeaderboardV2Package? Leaderboard { get; private set; }

    /// <summary>What squads do as a whole.</summary>
    public static GameEndPointService? GameEndPoint { get; private set; }

    private static void InitRealTime(OwnPublisher ownPublisher)
    {
        var settings = new BeaconSettings.Builder().Build()!;
        Orvane.Qkit.Services.Beacon.TransportBase transport = OrvaneServicesUrls.Server is { } server
            ? new TransportTcp(new TcpTransportFactory(new Uri(server).Scheme == Uri.UriSchemeHttps), MainThreadDispatcher!, settings)
            : new TransportLocal(MainThreadDispatcher!, ownPublisher.OpenLine);
        Beacon = new BeaconPackage(ServicesCommon, transport, MainThreadDispatcher, settings);
        Beacon.Client!.EstablishingSessionFailed += OnLineRefused;
        Conversation = new ConversationPackage(ServicesCommon, new BeaconConversationNotifier(Beacon.Client!));
        Guild = new GuildsPackage(ServicesCommon, new BeaconGuildsNotifier(Beacon.Client!));
        Leaderboard = new LeaderboardV2Package(ServicesCommon);
        GameEndPoint = new GameEndPointService(ServicesCommon!.Client!);
        ServicesCommon.Client!.Ready += OnServicesAvailable;
    }

    /// <summary>The token doesn't hold any more: with another one the line is taken up again, as soon as that is there.</summary>
    private static void OnLineRefused(object? sender, BeaconErrorEventArgs args)
    {
        if (StageClock.RealNow - _lineRenewed < SecondsBetweenRenewals) return;
        _lineRenewed = StageClock.RealNow;
        ServicesCommon?.Client?.RenewSession?.Invoke();
    }

    private static void OnServicesAvailable(object? sender, EventArgs args)
    {
        if (ServicesCommon!.Client!.Session is not { } session) return;
        session.PidChanged -= OnServicesAvailable; // whose news come is settled when the line signs in
        session.PidChanged += OnServicesAvailable;
        Beacon!.Client!.EstablishSession(session.Token, session.Snid, ServicesCommon.Settings!.OrvaneAppId);
    }
}
