/*
 * Checks how BeaconGuildsNotifier turns JSON messages of the "guilds" service into .NET events.
 * The constructor gives the notifier a Line, which keeps the handlers registered with it, and
 * subscribes listeners that write what they hear into _heard as short texts. Each theory row then
 * passes one message straight to the kept handler and compares the joined texts, so no connection
 * is involved. xUnit builds a new instance for every row, so _heard starts empty each time.
 */
using Orvane.Core.JsonUtil;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Guilds;
using Stage.Tests;
using Xunit;

namespace Tests;

public class GuildsNotifierTests : StageTest
{
    private readonly Line _line = new();
    private readonly List<string> _heard = [];

    public GuildsNotifierTests()
    {
        var notifier = new BeaconGuildsNotifier(_line);
        // Subscribed ahead of the recording listener on purpose: an ordinary invocation of the
        // whole event would stop at this exception, and the joinGuild row would then find _heard
        // empty.
        notifier.PlayerJoined += static (_, _) => throw new InvalidOperationException("A listener that fails keeps no other from hearing.");
        notifier.PlayerJoined += (_, news) => Hear(news, $"joined with {news.MemberView?.Roles}");
        notifier.PlayerLeft += (_, news) => Hear(news, "left");
        notifier.RoleAdded += (_, news) => Hear(news, $"is {news.Role}");
        notifier.CustomRoleAdded += (_, news) => Hear(news, $"is called {news.CustomRole}");
        notifier.PresenceChanged += (_, news) => Hear(news, news.Status.ToString());
        notifier.AttributesChanged += (_, news) => Hear(news, news.AttributesChanged.ToString());
        notifier.MetaAttributesChanged += (_, news) => Hear(news, Json.Serialize(news.MetaAttributesChanged)!);
        notifier.MetaPatchRequestReceived += (_, news) => Hear(news, news.MetaPatchRequests[0].Path);
    }

    /// <summary>
    /// An expected empty text means that nothing was heard. The rows show that actor 12, not
    /// playerId 34, is the player of a join, that "LEADER" is a known role while "leader" counts as
    /// a custom one, and that the type is matched by case, so "JoinGuild" is ignored. Text that is
    /// no JSON must not throw out of the handler.
    /// </summary>
    [Theory]
    [InlineData(
        """{"type":"joinGuild","actor":12,"playerId":34,"guildId":5,"timestamp":86400,"memberData":{"playerId":"12","roles":["MEMBER"]}}""",
        "12 in 5: joined with Member")]
    [InlineData("""{"type":"leaveGuild","playerId":0,"guildId":5}""", " in 5: left")]
    [InlineData("""{"type":"addGuildRole","actor":12,"guildId":5,"role":"LEADER"}""", "12 in 5: is Leader")]
    [InlineData("""{"type":"addGuildRole","actor":12,"guildId":5,"role":"leader"}""", "12 in 5: is called leader")]
    [InlineData("""{"type":"addGuildRole","actor":12,"guildId":5,"role":""}""", "")]
    [InlineData("""{"type":"presence","actor":12,"guildId":5,"status":"offline"}""", "12 in 5: Offline")]
    [InlineData("""{"type":"presence","actor":12,"guildId":5,"status":"away"}""", "")]
    [InlineData(
        """{"type":"attributes","actor":12,"guildId":5,"settings":{"attributes":{"description":"d","inviteStatus":"open"}}}""",
        "12 in 5: {\"description\":\"d\"}")]
    [InlineData("""{"type":"guildMeta","actor":12,"guildId":5,"settings":{"a":1}}""", "12 in 5: {\"a\":1}")]
    [InlineData("""{"type":"metaPatch","actor":12,"guildId":5,"patchRequest":[{"op":"remove","path":"/a"}]}""", "12 in 5: /a")]
    [InlineData("""{"type":"metaPatch","actor":12,"guildId":5,"patchRequest":null}""", "")]
    [InlineData("""{"type":"JoinGuild","actor":12,"guildId":5}""", "")]
    [InlineData("no object", "")]
    public void NewsBecomeEvents(string message, string expected)
    {
        // The list is compared right after this call, so the events have to be raised before the
        // handler returns. Two events from one message would be joined by '|' and fail the row.
        _line.Handlers["guilds"](message);
        Assert.Equal(expected, string.Join('|', _heard));
    }

    /// <summary>
    /// A player id of 0 prints as nothing, hence the leading blank in " in 5: left".
    /// </summary>
    private void Hear(GuildEventArgs news, string what) => _heard.Add($"{news.PlayerId} in {news.GuildId}: {what}");

    private sealed class Line : BeaconClientBase
    {
        public Dictionary<string, Action<string>> Handlers { get; } = [];

        /// <summary>
        /// The empty accessors take subscribers and forget them, so these events can't be raised
        /// from here.
        /// </summary>
        public override event EventHandler? ConnectionPermanentlyFailed { add { } remove { } }
        public override event EventHandler<SessionEstablishedEventArgs>? SessionEstablished { add { } remove { } }
        public override event EventHandler<BeaconErrorEventArgs>? EstablishingSessionFailed { add { } remove { } }
        public override event EventHandler? PongReceived { add { } remove { } }
        public override event EventHandler<BeaconErrorEventArgs>? ErrorReceived { add { } remove { } }
        public override event EventHandler<StateChangeEventArgs>? StateChanged { add { } remove { } }

        public override bool IsConnected => true;
        public override bool IsAuthenticated => true;
        public override bool Connect() => true;
        public override bool Reconnect() => true;
        /// <summary>
        /// TryAdd keeps the first handler of a service name and silently ignores a later one.
        /// </summary>
        public override void SetHandler(string serviceName, Action<string> handler) => Handlers.TryAdd(serviceName, handler);
        public override void RemoveHandler(string serviceName) => Handlers.Remove(serviceName);
        public override Task<bool>? WaitForSessionEstablished() => null;
        public override bool EstablishSession(string? accessToken, Snid snid, string? appId) => true;
        public override bool EstablishSession(string? accessToken) => true;

        public override void ForceReconnect()
        {
        }

        public override void Disconnect()
        {
        }

        public override void OnAppPause(bool pause)
        {
        }

        protected override void Dispose(bool disposing)
        {
        }
    }
}
