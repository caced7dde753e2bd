/*
 * Tests the client that holds a line to the server: sessions, incoming text lines, reconnection,
 * and the online status that follows from it. Most tests open a local line whose two ends are
 * plain delegates, so that the test can speak as the server or hang up. Time stands still unless
 * MoveClock moves it, and periodic work happens only on a beat. Since the dispatcher runs actions
 * at once, results can be checked right after a call; only the web socket test has to wait for
 * other threads.
 */
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Core.WebSocket;
using Orvane.Qkit.Net;
using Orvane.Qkit.Services.Beacon;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Conversation;
using Xunit;

namespace Tests;

public class BeaconClientTests : TogetherTest
{
    /// <summary>
    /// Shared by transport, client and status, so one beat moves them all on.
    /// </summary>
    private readonly Beats _beats = new();
    private readonly List<string> _states = [];
    private readonly List<string> _sent = [];
    /// <summary>
    /// This and _hangUp do nothing until a line is opened; each opening then replaces them with the
    /// ends of the newest line.
    /// </summary>
    private Action<string> _hear = static _ => { };
    private Action _hangUp = static () => { };

    /// <summary>
    /// Moves nothing, but fixes the time, so that no real second passes during a test.
    /// </summary>
    public BeaconClientTests() => MoveClock(0);

    /// <summary>
    /// The override is static and would otherwise stay for the tests that follow.
    /// </summary>
    public override void Dispose()
    {
        TimeUtil.OverrideCurrentDateTime(null);
        base.Dispose();
    }

    [Fact]
    public void WhatOneSaysTheOtherHearsWithoutAsking()
    {
        var (one, other) = (NewPlayer(), NewPlayer());
        // Here the line leads to the publisher itself, so what one player does through the
        // services reaches the other's client without a request from him.
        var client = Connect((send, end) =>
        {
            var line = Publisher.Lines.Open(send, end);
            return (line.Receive, line.Close);
        });
        // No Connect is needed before: the call opens the line and, as everything runs on this
        // thread, has the answer when it returns.
        Assert.True(client.EstablishSession(other.Session!.Token, other.Session.Snid, "7"));
        Assert.True(client.IsAuthenticated && client.WaitForSessionEstablished()!.IsCompleted);

        var notifier = new BeaconConversationNotifier(client);
        var heard = new List<string>();
        notifier.PlayerSubscribed += (_, news) => heard.Add($"{news.Pid} comes to {news.ConversationId}");
        notifier.ChatMessageReceived += (_, news) => heard.Add($"{news.Message.Pid}: {news.Message.Text} ({news.Message.Meta!["kind"]})");

        End(new ConversationService(one).Create(new CreateParameters.Builder { ConversationId = "yard" }.Build()));
        var talk = End(new ConversationService(other).Join(new JoinParameters.Builder("yard").Build()));
        Assert.Equal([one.Session!.PlayerId, other.Session.PlayerId], talk.SuccessValue!.Subscribers.Keys);
        var said = End(
            new ConversationService(one)
                .Message(new MessageParameters.Builder("yard", "Hello", "en") { MetaData = new JsonMap { ["kind"] = "chat" } }.Build()));
        Assert.Equal((1, "Hello"), (said.SuccessValue!.MessageId, said.SuccessValue.Text));
        // The listener hears of his own arrival, too, and then of the message with its metadata.
        Assert.Equal([$"{other.Session.PlayerId} comes to yard", $"{one.Session.PlayerId}: Hello (chat)"], heard);

        var read = End(
            new ConversationService(other)
                .Get(["yard"], ConversationFilter.Messages | ConversationFilter.Unread, null, new Orvane.Qkit.Services.Conversation.Range(30)));
        // Reading gives the same message that the sender got back, and it still counts as unread
        // although the line has delivered it.
        Assert.Equal((said.SuccessValue, 1), (read.SuccessValue["yard"]!.Messages.Single(), read.SuccessValue["yard"]!.UnreadMessages));
        // After this the notifier must pass on nothing, so the message below leaves the count at
        // two.
        notifier.Dispose();
        End(new ConversationService(one).Message(new MessageParameters.Builder("yard", "Anybody?", null).Build()));
        Assert.Equal(2, heard.Count);
    }

    /// <summary>
    /// Equality has to reach into the metadata, because each call makes a map of its own. Distinct
    /// needs equal hash codes as well.
    /// </summary>
    [Fact]
    public void TheSameWordsAreTheSameMessage()
    {
        Assert.Equal(2, ((MessageParameters[])[Say("Hello"), Say("Hello"), Say("Bye")]).Distinct().Count());

        static MessageParameters Say(string text) =>
            new MessageParameters.Builder("yard", text, null) { MetaData = new JsonMap { ["kind"] = "chat" } }.Build();
    }

    /// <summary>A line that broke is back with the next beat; if it breaks again, it takes its time.</summary>
    [Fact]
    public void ALineComesBackByItself()
    {
        var client = Connect();
        client.EstablishSession("token");
        Assert.Equal(["5 session access_token:token cid:273"], _sent);
        _hangUp();
        Assert.Equal("Disconnected", _states[^1]);
        // One beat, without any time passing, opens the line again and sends the session a second
        // time.
        _beats.Beat();
        Assert.Equal(("Connected", 2), (_states[^1], _sent.Count));

        // Nobody answers: it asks after ten seconds, and gives up on the line after thirty.
        MoveClock(10);
        // Two beats at the same moment must bring only one ping. The slice below skips the two
        // session lines.
        _beats.Beat();
        _beats.Beat();
        Assert.Equal(["5 ping"], _sent[2..]);
        // Ten and twenty make thirty seconds without a word from the other side.
        MoveClock(20);
        _beats.Beat();
        Assert.Equal("Disconnected", _states[^1]);

        _beats.Beat();
        // A line that was given up on purpose stays down, however much time passes and whatever
        // beats follow.
        client.Disconnect();
        MoveClock(100);
        _beats.Beat();
        Assert.False(client.IsConnected);
    }

    /// <summary>Whoever finds nobody there tries again only after a while, or all players together would keep a server down.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)] // another program has the port: it takes the call, and hangs up
    public void ALineThatCantBeOpenedIsTriedAgainLater(bool isTaken)
    {
        var tries = 0;
        var client = Connect((_, end) =>
        {
            // A free port refuses while the line is still being opened, from the second try on. If
            // the port is taken, the opening succeeds and the loop below hangs up instead.
            if (++tries > 1 && !isTaken) end();
            _hangUp = end;
            return (_sent.Add, static () => { });
        });
        client.Connect();
        client.ForceReconnect();
        // Five beats without time passing must not add a try to the two that were made.
        for (var i = 0; i < 5; i++)
        {
            _beats.Beat();
            if (isTaken && tries > 1) _hangUp();
        }

        Assert.Equal(2, tries);
        MoveClock(60);
        _beats.Beat();
        Assert.Equal(3, tries);
    }

    [Fact]
    public void AWebSocketThatFailsIsReplaced()
    {
        using var transport = new TransportWebSocket(_beats, new BeaconSettings.Builder().Build()!, new WebSocketTestFactory());
        var client = new BeaconClient(transport, _beats, new BeaconSettings.Builder().Build()!);
        var pongs = 0;
        client.PongReceived += (_, _) => pongs++;
        client.Connect();
        // The socket connects on its own time, so the test waits for the state instead of checking
        // it at once.
        Assert.True(SpinWait.SpinUntil(() => client.IsConnected, 60_000));
        transport.Send("pong"); // the other side says everything back
        Assert.Equal(1, pongs);
        transport.Send("error");
        Assert.False(client.IsConnected);
        // One beat is enough to begin with a new socket; waiting for it is again left to the loop.
        _beats.Beat();
        Assert.True(SpinWait.SpinUntil(() => client.IsConnected, 60_000));
    }

    [Fact]
    public void AClockThatIsSetBackDoesntSilenceTheLine()
    {
        MoveClock(86400);
        var client = Connect();
        client.EstablishSession("token");
        _beats.Beat();
        // Back to where the clock began, a day before the last word on the line. If silence were
        // still counted from that word, ten more seconds would not be enough and no ping would go
        // out. The beat in between lets the client notice the change.
        MoveClock(-86400);
        _beats.Beat();
        MoveClock(10);
        _beats.Beat();
        Assert.Equal("5 ping", _sent[^1]);
    }

    /// <summary>
    /// A session needs numbers for both ids. An error that names the session command is reported as
    /// a failed session, code 7 as a plain error with empty texts, and 1202 or unreadable JSON not
    /// at all. The first word must fit exactly, so "pong" with a carriage return is ignored. All
    /// that follows msg: is text, double spaces included, so a type found in there doesn't count.
    /// </summary>
    [Theory]
    [InlineData("session gid:12 uid:34", "12 34")]
    [InlineData("session gid:x uid:34", "")]
    [InlineData(
        "isys close:0 error:{\"cmd\":\"session\",\"errorCode\":1100,\"errorMessage\":\"no\",\"payload\":\"p\"}",
        "failed code=SessionUnauhtorizedInvalidAuthenticationToken message=\"no\" payload=\"p\"")]
    [InlineData("isys close:0 error:{\"errorCode\":1202}", "")]
    [InlineData("isys close:0 error:{\"errorCode\":7}", "error code=7 message=\"\" payload=\"\"")]
    [InlineData("isys close:1 error:none", "")]
    [InlineData("pong", "pong")]
    [InlineData("pong\r", "")]
    [InlineData("ipub type:news msg:a  b c", "news a  b c")]
    [InlineData("ipub msg:type:news", "")]
    public void EachLineIsReadByItsFirstWord(string line, string expected)
    {
        var client = Connect();
        var heard = new List<string>();
        client.SessionEstablished += (_, session) => heard.Add($"{session.AppId} {session.PlayerId}");
        client.EstablishingSessionFailed += (_, error) => heard.Add($"failed {error}");
        client.ErrorReceived += (_, error) => heard.Add($"error {error}");
        client.PongReceived += (_, _) => heard.Add("pong");
        client.SetHandler("news", text => heard.Add($"news {text}"));
        client.SetHandler("news", text => heard.Add("The first handler stays."));
        // Only an opened line sets _hear; before that the text would go nowhere.
        client.Connect();
        _hear(line);
        Assert.Equal(expected, string.Join('|', heard));
    }

    /// <summary>No connection is left open that nobody holds any more.</summary>
    [Theory]
    [InlineData(false, "")]
    [InlineData(true, "opened closed")]
    public void WhoChangesHisMindWhileItConnectsLeavesNoLine(bool again, string expected)
    {
        var lines = new List<string>();
        using var transport = new TransportLocal(_beats, (_, _) =>
        {
            lines.Add("opened");
            return (static _ => { }, () => lines.Add("closed"));
        });
        var changes = 0;
        transport.StateChanged += (_, change) =>
        {
            // Reacts to the first Connecting only. Otherwise the Connect below would come back
            // here and cancel itself again.
            if (change.State != State.Connecting || changes++ > 0) return;
            transport.Disconnect();
            if (again) transport.Connect();
        };
        // The outer call was overtaken and must open nothing, even if the inner one has connected:
        // "opened" appears once.
        Assert.False(transport.Connect());
        Assert.Equal(again ? State.Connected : State.Disconnected, transport.State);
        // Somebody who connects at each change must not bring the transport back to life while it
        // is disposed.
        transport.StateChanged += (_, _) => transport.Connect();
        transport.Dispose();
        Assert.Equal((State.Disconnected, expected), (transport.State, string.Join(' ', lines)));
    }

    [Fact]
    public void ARefusedTokenIsntSentForEver()
    {
        var failures = 0;
        var client = Connect();
        client.EstablishingSessionFailed += (_, _) => failures++;
        client.EstablishSession("token");
        // The field is read anew each time, so each refusal arrives on the newest line. The token
        // goes out three times in all, the first time by EstablishSession, and the failure is told
        // once.
        for (var i = 0; i < 3; i++) _hear("isys close:0 error:{\"cmd\":\"session\",\"errorCode\":401}");
        Assert.Equal((3, 1), (_sent.Count, failures));
    }

    /// <summary>
    /// The step is 5 seconds. The third attempt waits 5 if constant, 3 × 5 = 15 if arithmetic, and
    /// 5 × 2 × 2 = 20 if exponential; the hundredth is held at 60.
    /// </summary>
    [Theory]
    [InlineData(ReconnectionStrategy.Constant, 3, 5)]
    [InlineData(ReconnectionStrategy.Arithmetic, 3, 15)]
    [InlineData(ReconnectionStrategy.Exponential, 3, 20)]
    [InlineData(ReconnectionStrategy.Exponential, 100, 60)]
    public void ItTakesItsTimeToConnectAgain(ReconnectionStrategy strategy, int attempts, int expected)
    {
        var settings = new BeaconSettings.Builder { ReconnectionStrategy = strategy, JitterStrategy = null };
        Assert.Equal(TimeSpan.FromSeconds(expected), settings.Build()!.GetReconnectionDelay(attempts, default));
        settings.JitterStrategy = JitterStrategy.Equal;
        // This jitter may take away up to half of the delay but adds nothing: 20 seconds become 10
        // to 20.
        Assert.InRange(settings.Build()!.GetReconnectionDelay(attempts, default).TotalSeconds, expected / 2.0, expected);
    }

    [Fact]
    public void OnlineIsWhoHasHisLine()
    {
        var client = Connect();
        var before = new Network();
        before.IsOnline = true;
        using var status = new BeaconNetStatus(client, before, _beats);
        Assert.True(End(status.WaitUntilOnline()));
        // While there has been no line, the status follows the network it was given, and a wait
        // stays open as long as that is offline.
        before.IsOnline = false;
        Assert.False(status.WaitUntilOnline().IsCompleted);
        before.IsOnline = true;
        Assert.True(status.IsOnline); // as long as there was no line
        client.EstablishSession("token");
        _hear("session gid:12 uid:34");
        _hangUp();
        // Once a session was established the line decides, so the player is offline although the
        // network says otherwise. The reopened line is enough to be online again, without a new
        // answer to the session.
        Assert.False(status.IsOnline);
        _beats.Beat();
        Assert.True(status.IsOnline);
    }

    /// <summary>
    /// Only builds the client; connecting is left to the test. Without an opener, what the client
    /// sends is collected in _sent, and closing does nothing.
    /// </summary>
    private BeaconClient Connect(TransportLocal.Opener? open = null)
    {
        var transport = new TransportLocal(_beats, open ?? ((send, end) =>
        {
            (_hear, _hangUp) = (send, end);
            return (_sent.Add, static () => { });
        }));
        transport.StateChanged += (_, change) => _states.Add(change.State.ToString());
        return new BeaconClient(transport, _beats, new BeaconSettings.Builder().Build()!);
    }

    /// <summary>
    /// Counts from the present test time, not from the start, and takes negative seconds to set the
    /// clock back.
    /// </summary>
    private void MoveClock(int seconds)
    {
        Clock = Clock.AddSeconds(seconds);
        TimeUtil.OverrideCurrentDateTime(Clock);
    }

    /// <summary>
    /// The check does nothing, so that IsOnline changes only when a test sets it.
    /// </summary>
    private sealed class Network() : NetStatusCommon(new NetSettings.Builder().Build(), null)
    {
        public override Task ActiveCheck() => Task.CompletedTask;
    }

    /// <summary>
    /// Claims to be on the right thread and runs each action within the call, which is why no test
    /// with a local line has to wait.
    /// </summary>
    private sealed class Beats : ThreadDispatcherBase
    {
        private readonly ManualHeartBeat _beat = new();

        public override bool IsOnThread => true;
        public override void Invoke(Action action) => action();
        public override IHeartBeat GenerateHeartBeat() => _beat;
        public void Beat() => _beat.Pump();
    }
}
