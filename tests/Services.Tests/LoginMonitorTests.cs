/*
 * Checks in which order and how often a login monitor tries its channels. Each Channel fails a set
 * number of times and writes its attempts to a log that it shares with the test's listeners, so
 * one joined string shows the whole course of events. Time passes only through Tick.
 */
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.SocialAuth.Common;
using Stage.Tests;
using Xunit;

namespace Tests;

public class LoginMonitorTests : StageTest
{
    /// <summary>The first channel comes first, a channel that nobody has chosen stays out, and each look is followed by the next after three seconds.</summary>
    [Fact]
    public void WhoWantsToBeSignedInIsTriedUntilHeIs()
    {
        var log = new List<string>();
        var dispatcher = new Orvane.Core.OstelUtil.OstelThreadDispatcher();
        // Anonymous doesn't ask to be signed in but is tried as the first channel; the third would
        // succeed at once, so its absence from the log shows that it was never tried.
        Channel first = new(Snid.Anonymous, log, 1), second = new(Snid.Facebook, log, 1) { Wants = true }, third = new(Snid.SignInWithApple, log, 0);
        using var monitor = new LoginMonitor(
            [second, first, third], Snid.Anonymous, new SocialAuthCommonSettings.Builder { ThreadDispatcher = dispatcher }.Build());
        monitor.AttemptedLogin += (_, _) => log.Add("attempted");
        monitor.AllLoggedIn += (_, _) => log.Add("all");
        monitor.StartMonitoring();
        // A second start must not add a look of its own, or the log would hold more than two
        // entries.
        monitor.StartMonitoring();
        Assert.Equal("Anonymous fails, attempted", string.Join(", ", log));
        Tick(179);
        Assert.Equal(2, log.Count);
        Tick(500);
        // With looks 180 ticks apart, the 679 ticks hold three more. At 180 Anonymous succeeds and
        // Facebook fails, at 360 Facebook succeeds and "all" is raised, and at 540 there is
        // nothing left to try, so only "attempted" follows.
        Assert.Equal("Anonymous fails, attempted, Anonymous, Facebook fails, attempted, Facebook, all, attempted, attempted", string.Join(", ", log));
    }

    /// <summary>Otherwise nobody would be signed in any more until the game is started anew.</summary>
    [Fact]
    public void AListenerThatFailsDoesntEndTheLooks()
    {
        var log = new List<string>();
        using var monitor = new LoginMonitor(
            [new Channel(Snid.Anonymous, log, 2)], Snid.Anonymous,
            new SocialAuthCommonSettings.Builder { ThreadDispatcher = new Orvane.Core.OstelUtil.OstelThreadDispatcher() }.Build());
        monitor.AttemptedLogin += (_, _) => throw new InvalidOperationException("Not now.");
        monitor.StartMonitoring();
        Tick(400);
        Assert.Equal("Anonymous fails, Anonymous fails, Anonymous", string.Join(", ", log));
        // Looks at 0, 180 and 360 ticks each raise the event, and each exception is kept as an
        // error without stopping the next look.
        Assert.Equal(3, TakeErrors().Length);
    }

    private sealed class Channel(Snid snid, List<string> log, int failures) : ChannelBase
    {
        private int _left = failures;
        private bool _isAuthenticated;

        /// <summary>
        /// Nobody can subscribe to these events in earnest, so the monitor has to learn the state
        /// by looking.
        /// </summary>
        public override event EventHandler? Enabled { add { } remove { } }
        public override event EventHandler? Authenticated { add { } remove { } }

        public bool Wants { get; init; }
        public override bool IsEnabled => Wants;
        public override bool IsAuthenticated => _isAuthenticated;
        public override Snid Snid => snid;
        public override ServiceSession? Session => null;
        public override Task<ConnectResult> Enable() => Authenticate();
        public override Task<ConnectResult> Login() => Authenticate();
        public override Task<Result> Disconnect() => Task.FromResult(Result.Success());
        /// <summary>
        /// A reset would wipe the log and so break the expected text.
        /// </summary>
        public override void ResetStoredSession() => log.Clear();

        public override Task<ConnectResult> Authenticate()
        {
            // The count is compared before it is lowered: with 1 failure the first call sees 1 and
            // fails, the second sees 0 and succeeds, as do all after it.
            _isAuthenticated = _left-- <= 0;
            log.Add(_isAuthenticated ? $"{snid}" : $"{snid} fails");
            return Task.FromResult(_isAuthenticated ? new ConnectResult(snid) : new ConnectResult(ConnectError.InternalError, snid));
        }
    }
}
