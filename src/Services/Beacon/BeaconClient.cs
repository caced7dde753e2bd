/*
 * Speaks a protocol of text lines over a transport, with a heartbeat as its clock. Once the
 * transport reports Connected, HandleStateChange sends the stored token, and the "session" line
 * that comes back makes the client authenticated. Incoming lines pass through ProcessMessage to
 * ProcessLine, which serves pongs, handlers, sessions and errors. Forced and planned reconnections
 * are only noted in flags and times; MonitorNetworkStatus acts on them at a later beat, and also
 * sends pings and drops a line that is silent for too long.
 */
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Platform;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Beacon;

/// <summary>
/// Keeps the line to the publisher: signs in whenever it stands, asks now and then whether anybody is there, and connects again after each loss, the
/// first time at once.
/// </summary>
public sealed class BeaconClient : BeaconClientBase
{
    private const int TriesWithOneToken = 3;
    private const string Disposed = "BeaconClient object is disposed. {0}:\"Method\"";
    private const string WrongState = "Transport's state was \"{0}\" but expected \"{1}\"";

    private static readonly BeaconErrorEventArgs _clientDisposed = new(ErrorCode.ClientDisposed, "Beacon client has been disposed");
    private static readonly BeaconErrorEventArgs _transportStateIncorrect = new(ErrorCode.TransportStateIncorrect, "Invalid transport state");
    private static readonly BeaconErrorEventArgs _maxAttemptsReached = new(
        ErrorCode.CreateSessionMaxAttempsReached, "Reached max number of attempts to create a session");

    private readonly Dictionary<string, Action<string>> _handlers = [];
    /// <summary>
    /// The first session completes it and nothing resets it, so the task stays completed through
    /// later losses.
    /// </summary>
    private readonly TaskCompletionSource<bool> _waitForSessionCompletionSource = new();
    private readonly TransportBase _transport;
    private readonly BeaconSettings _settings;
    private readonly IHeartBeat _heartBeat;
    /// <summary>
    /// Kept across losses so that each new connection can sign in again. While it is null, a
    /// connection stays without a session.
    /// </summary>
    private string? _accessToken;
    /// <summary>
    /// Up from a forced reconnection until the loss, a session or an error about the session
    /// command, so that only one runs at a time.
    /// </summary>
    private bool _reestablishingSession;
    private int _reestablishSessionAttemptsCount;
    private int _refusalsOfToken;
    private bool _isAuthenticated;
    private DateTime _lastMessageReceived;
    private DateTime _lastPingSent;
    /// <summary>
    /// The time of the previous beat, which shows when the clock was set back.
    /// </summary>
    private DateTime _lastBeat;
    /// <summary>
    /// Turns pings and timeouts on. A planned reconnection runs without it.
    /// </summary>
    private bool _monitor;
    private bool _disconnectionWanted;
    private bool _forceDisconnectWanted;
    private bool _reconnectWanted;
    private DateTime _nextReconnectionTime;
    private TimeSpan _previousDelay;
    private int _reconnectionAttempts;
    private bool _isDisposed;

    public BeaconClient(TransportBase transport, ThreadDispatcherBase threadDispatcher, BeaconSettings settings)
    {
        _transport = transport;
        _settings = settings;
        transport.StateChanged += HandleStateChange;
        transport.MessageReceived += ProcessMessage;
        // The heartbeat belongs to this object, as does the transport: Dispose disposes both.
        _heartBeat = threadDispatcher.GenerateHeartBeat();
        _heartBeat.HeartBeat += MonitorNetworkStatus;
    }

    public override event EventHandler? ConnectionPermanentlyFailed;
    public override event EventHandler<SessionEstablishedEventArgs>? SessionEstablished;
    public override event EventHandler<BeaconErrorEventArgs>? EstablishingSessionFailed;
    public override event EventHandler? PongReceived;
    public override event EventHandler<BeaconErrorEventArgs>? ErrorReceived;
    public override event EventHandler<StateChangeEventArgs>? StateChanged;

    public override bool IsConnected => !_isDisposed && _transport.State == State.Connected;
    public override bool IsAuthenticated => !_isDisposed && _isAuthenticated;

    public override bool Connect() => Begin(_transport.Connect, nameof(Connect));
    public override bool Reconnect() => Begin(_transport.Reconnect, nameof(Reconnect));

    public override void ForceReconnect()
    {
        // Nothing is cut here. A later monitored beat sees the flag and disconnects, and that loss
        // is what plans the new connection.
        if (IsAlive(nameof(ForceReconnect))) _forceDisconnectWanted = true;
    }

    public override void Disconnect()
    {
        if (!IsAlive(nameof(Disconnect))) return;
        // This must be set before the transport disconnects, or HandleStateChange would take the
        // wanted end for a loss and plan a reconnection. Clearing the next flag cancels one
        // already planned.
        _disconnectionWanted = true;
        _reconnectWanted = false;
        if (_transport.State is State.Connecting or State.Connected) _transport.Disconnect();
        _monitor = false;
    }

    public override void OnAppPause(bool pause)
    {
        // On resume a ping goes out at once, without waiting for the ping timeout or interval.
        if (IsAlive(nameof(OnAppPause)) && !pause && _transport.State == State.Connected) SendPing();
    }

    public override void SetHandler(string serviceName, Action<string> handler)
    {
        // The first handler of a service stays; another one is ignored until RemoveHandler was
        // called.
        if (IsAlive("AddHandler")) _handlers.TryAdd(serviceName, handler);
    }

    public override void RemoveHandler(string serviceName)
    {
        if (!_isDisposed) _handlers.Remove(serviceName);
    }

    public override Task<bool>? WaitForSessionEstablished() => IsAlive(nameof(WaitForSessionEstablished)) ? _waitForSessionCompletionSource.Task : null;

    public override bool EstablishSession(string? accessToken, Snid snid, string? appId)
    {
        // Both checks run before the result is read, so two bad arguments are both noticed.
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(accessToken, "accessToken");
        checks.NotNullOrEmpty(appId, "appId");
        // Snid 1, app "app" and token "abc" give "nat|1|app|abc".
        return checks.IsSuccessful && EstablishSession(string.Create(CultureInfo.InvariantCulture, $"nat|{(int)snid}|{appId}|{accessToken}"));
    }

    public override bool EstablishSession(string? accessToken)
    {
        if (!IsAlive(nameof(EstablishSession))) return false;
        // A new token starts with no refusals. The comparison must come before the assignment
        // below.
        if (accessToken != _accessToken) _refusalsOfToken = 0;
        _accessToken = accessToken;
        // On a standing line the sign-in goes out now. Otherwise it follows from HandleStateChange
        // once the transport is connected, so while connecting there is nothing to do. True means
        // only that the token was taken, not that a session exists.
        if (_transport.State == State.Connected) CreateSession();
        else if (_transport.State != State.Connecting) Connect();
        return true;
    }

    protected override void Dispose(bool disposing)
    {
        if (_isDisposed || !disposing) return;
        // Set first, so that anything called during the clean-up already finds the client
        // disposed.
        _isDisposed = true;
        _handlers.Clear();
        _heartBeat.HeartBeat -= MonitorNetworkStatus;
        _heartBeat.Dispose();
        _monitor = false;
        // Unsubscribed before the transport is disposed, so that its last state change can't plan
        // a reconnection.
        _transport.StateChanged -= HandleStateChange;
        _transport.MessageReceived -= ProcessMessage;
        _transport.Dispose();
    }

    private bool IsAlive(string method) => Preconditions.False(_isDisposed, Disposed, method);

    private bool Begin(Func<bool> connect, string method)
    {
        if (!IsAlive(method) || !IsIn(State.Disconnected)) return false;
        // A connection started by hand replaces the planned one, which the heartbeat would
        // otherwise start as well.
        _reconnectWanted = false;
        _monitor = true;
        // Silence counts from now. With the old time the next beat could exceed the service
        // timeout and drop the new connection at once.
        _lastMessageReceived = TimeUtil.CurrentDateTime;
        return connect();
    }

    private bool IsIn(State expected) =>
        Preconditions.True(_transport.State == expected, string.Format(CultureInfo.InvariantCulture, WrongState, _transport.State, expected));

    private Result<BeaconErrorEventArgs> SendRequest(string msg)
    {
        // Failures come back as results and are not thrown. Success means only that the line was
        // given to the transport.
        if (_isDisposed) return Result<BeaconErrorEventArgs>.Error(_clientDisposed, "BeaconClient is disposed");
        if (!IsIn(State.Connected))
        {
            return Result<BeaconErrorEventArgs>.Error(
                _transportStateIncorrect, string.Format(CultureInfo.InvariantCulture, WrongState, _transport.State, State.Connected));
        }
        _transport.Send(msg);
        return Result<BeaconErrorEventArgs>.Success();
    }

    private void SendPing()
    {
        // Noted even if sending fails, so failed pings keep the interval, too.
        _lastPingSent = TimeUtil.CurrentDateTime;
        SendRequest("5 ping").PreventUncheckedError();
    }

    private void CreateSession()
    {
        // The client counts as signed out until the server answers this request with a "session"
        // line.
        _isAuthenticated = false;
        var sent = SendRequest(
            string.Create(CultureInfo.InvariantCulture, $"5 session access_token:{_accessToken} cid:{(int)DeviceInfo.Instance.GetClientId()}"));
        if (!sent.IsSuccessful) AttemptToReestablishSession();
    }

    private void AttemptToReestablishSession()
    {
        // Further calls during a forced reconnection do nothing and don't use up attempts.
        if (_reestablishingSession) return;
        // With a maximum of 3, three calls force a reconnection and the fourth reports failure. A
        // session sets the count back to 0.
        if (_reestablishSessionAttemptsCount >= _settings.MaxReestablishSessionAttempts)
        {
            EstablishingSessionFailed.Tell(this, _maxAttemptsReached);
            return;
        }
        _isAuthenticated = false;
        _reestablishingSession = true;
        _reestablishSessionAttemptsCount++;
        ForceReconnect();
    }

    private void HandleStateChange(object? sender, StateChangeEventArgs args)
    {
        if (args.State == State.Connected)
        {
            // The first ping on a new line thus waits at least one ping interval.
            _lastPingSent = TimeUtil.CurrentDateTime;
            if (_accessToken != null) CreateSession();
        }
        else if (args.State == State.Disconnected && !_disconnectionWanted) PlanReconnection();
        // Listeners hear of the change after the client has dealt with it, and with the
        // transport's sender, not this client.
        StateChanged.Tell(sender, args);
    }

    private void PlanReconnection()
    {
        // The line is gone, so the forced reconnection has done its part and another may follow.
        _reestablishingSession = false;
        // Once the attempts are used up, no reconnection is planned and monitoring ends, unless
        // the setting allows unlimited tries.
        if (_settings.MaxReconnectionAttempts != BeaconSettings.UnlimitedRetryAttempts && _reconnectionAttempts >= _settings.MaxReconnectionAttempts)
        {
            _monitor = false;
            ConnectionPermanentlyFailed.Tell(this, EventArgs.Empty);
            return;
        }
        _reconnectWanted = true;
        _nextReconnectionTime = TimeUtil.CurrentDateTime;
        // The first attempt is due at once. Later ones wait for a delay that the settings derive
        // from the attempt count and the previous delay.
        if (_reconnectionAttempts == 0) return;
        _previousDelay = _settings.GetReconnectionDelay(_reconnectionAttempts, _previousDelay);
        _nextReconnectionTime += _previousDelay;
    }

    private void MonitorNetworkStatus()
    {
        var now = TimeUtil.CurrentDateTime;
        // The clock was set back: what should come in a moment would come after hours.
        if (now < _lastBeat) _lastMessageReceived = _lastPingSent = _nextReconnectionTime = now;
        _lastBeat = now;
        if (_reconnectWanted)
        {
            if (now < _nextReconnectionTime) return;
            // Flag and counter change before Reconnect because the transport may fail during the
            // call. PlanReconnection then sets the flag anew, which clearing it afterwards would
            // undo, and must see a count above 0 to wait.
            _reconnectWanted = false;
            _reconnectionAttempts++;
            Reconnect();
            return;
        }
        if (!_monitor) return;
        var silence = now - _lastMessageReceived;
        // Both limits must be reached. With a ping timeout of 10 seconds and an interval of 5, a
        // silent line is pinged after 10, 15 and 20 seconds.
        if (_transport.State == State.Connected && silence >= _settings.PingTimeout && now - _lastPingSent >= _settings.PingInterval) SendPing();
        // Sending may have lost the line and planned a reconnection already, so there is nothing
        // left to drop.
        if (_reconnectWanted) return;
        if (silence < _settings.ServiceTimeout && !_forceDisconnectWanted) return;
        _forceDisconnectWanted = false;
        if (_transport.State is not (State.Connecting or State.Connected)) return;
        // Turned off before the call, since a listener that connects during Disconnect turns it on
        // again, and that must last. The loss itself plans the reconnection.
        _monitor = false;
        _transport.Disconnect();
    }

    private void ProcessMessage(object? sender, MessageEventArgs args)
    {
        // Any line proves that the other side is there, even one that can't be read.
        _lastMessageReceived = TimeUtil.CurrentDateTime;
        try
        {
            ProcessLine(args.Message);
        }
        catch (Exception)
        {
            // Whatever a line does, the next one counts again.
        }
    }

    private void ProcessLine(string line)
    {
        if (line == "pong")
        {
            // A pong shows that the line works, so the next loss is followed by an immediate
            // attempt again.
            _reconnectionAttempts = 0;
            PongReceived.Tell(this, EventArgs.Empty);
        }
        else if (line.StartsWith("ipub ", StringComparison.Ordinal))
        {
            // Index 4 is the blank after "ipub", which the key " type:" needs for its match. "ipub
            // type:chat msg:hello you" calls the handler of "chat" with "hello you"; a type
            // without a handler is dropped.
            var at = 4;
            var type = NextToken(line, " type:", ref at);
            if (_handlers.TryGetValue(type, out var handler)) handler(LastToken(line, " msg:", at));
        }
        else if (line.StartsWith("session ", StringComparison.Ordinal))
        {
            var at = 7;
            // The search only moves forward, so " gid:" must stand before " uid:". Without a
            // number the parse throws, ProcessMessage catches it and no session begins.
            var appId = long.Parse(NextToken(line, " gid:", ref at), NumberStyles.Integer, CultureInfo.InvariantCulture);
            HandleSession(appId, new Pid(NextToken(line, " uid:", ref at)));
        }
        else if (line.StartsWith("isys ", StringComparison.Ordinal))
        {
            var at = 0;
            var close = NextToken(line, " close:", ref at) == "1";
            // The error is JSON and may contain blanks, so it is read to the end of the line and
            // must come last.
            if (Json.Deserialize(LastToken(line, " error:", at)) is not JsonMap error) return;
            HandleError(close, new BeaconServerErrorEventArgs(
                (ErrorCode)CollectionsUtil.GetInt(error, "errorCode"), CollectionsUtil.GetString(error, "errorMessage"),
                CollectionsUtil.GetString(error, "cmd"),
                CollectionsUtil.GetString(error, "payload")));
        }
    }

    private void HandleSession(long appId, Pid playerId)
    {
        _reestablishingSession = false;
        _isAuthenticated = true;
        _reestablishSessionAttemptsCount = 0;
        _reconnectionAttempts = 0; // not before: who answers and hangs up would be called again at once, and again
        _refusalsOfToken = 0;
        // This runs for each session, and SetResult would throw from the second one on. The state
        // above is set first, so listeners of the event already find the client authenticated.
        _waitForSessionCompletionSource.TrySetResult(true);
        SessionEstablished.Tell(this, new SessionEstablishedEventArgs(appId, playerId));
    }

    private void HandleError(bool close, BeaconServerErrorEventArgs error)
    {
        // A close demanded by the server counts as a wanted disconnection, so none of the
        // automatic attempts follow it.
        if (close) Disconnect();
        if (error.CommandName == "session") _reestablishingSession = false;
        switch (error.Code)
        {
            // The guard itself counts. Refusals 1 and 2 send the same token again; the third makes
            // it false and falls to the next case.
            case ErrorCode.Unauthorized when ++_refusalsOfToken < TriesWithOneToken:
                CreateSession();
                break;
            case ErrorCode.Unauthorized: // The same token again and again would never end: whoever hears of it brings a new one.
            case ErrorCode.SessionBadRequestMissingAccessToken:
            case ErrorCode.SessionBadRequestMissingClientId:
            case ErrorCode.SessionUnauhtorizedInvalidAuthenticationToken:
            case ErrorCode.SessionBadRequestInvalidClientId:
                EstablishingSessionFailed.Tell(this, error);
                break;
            // The server is already at work on a session or has one, so nobody is told.
            case ErrorCode.SessionConflictAuthenticationInProgress:
            case ErrorCode.SessionConflictAlreadyEstablished:
                break;
            default:
                ErrorReceived.Tell(this, error);
                break;
        }
    }

    /// <summary>The value behind the key, up to the next blank; the empty text without the key.</summary>
    private static string NextToken(string text, string key, ref int readIndex)
    {
        var start = text.IndexOf(key, readIndex, StringComparison.Ordinal);
        if (start < 0) return "";
        start += key.Length;
        var end = text.IndexOf(' ', start);
        // Stops on the blank, not behind it, because the next key begins with one. In "ipub
        // type:chat msg:hi", searching " type:" from 4 returns "chat" and leaves the index at 14.
        // Without the key the index stays put.
        readIndex = end < 0 ? text.Length : end;
        return text[start..readIndex];
    }

    /// <summary>All that stands behind the key.</summary>
    private static string LastToken(string text, string key, int readIndex)
    {
        var start = text.IndexOf(key, readIndex, StringComparison.Ordinal);
        // Blanks belong to the value here, so this suits only the last key of a line.
        return start < 0 ? "" : text[(start + key.Length)..];
    }
}
