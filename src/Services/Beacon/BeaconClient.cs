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
    private static readonly BeaconErrorEventArgs _maxAttemptsReached = new(ErrorCode.CreateSessionMaxAttempsReached, "Reached max number of attempts to create a session");

    private readonly Dictionary<string, Action<string>> handlers = [];
    private readonly TaskCompletionSource<bool> waitForSessionCompletionSource = new();
    private readonly TransportBase transport;
    private readonly BeaconSettings settings;
    private readonly IHeartBeat heartBeat;
    private string? accessToken;
    private bool reestablishingSession;
    private int reestablishSessionAttemptsCount;
    private int refusalsOfToken;
    private bool isAuthenticated;
    private DateTime lastMessageReceived;
    private DateTime lastPingSent;
    private DateTime lastBeat;
    private bool monitor;
    private bool disconnectionWanted;
    private bool forceDisconnectWanted;
    private bool reconnectWanted;
    private DateTime nextReconnectionTime;
    private TimeSpan previousDelay;
    private int reconnectionAttempts;
    private bool isDisposed;

    public BeaconClient(TransportBase transport, ThreadDispatcherBase threadDispatcher, BeaconSettings settings)
    {
        this.transport = transport;
        this.settings = settings;
        transport.StateChanged += HandleStateChange;
        transport.MessageReceived += ProcessMessage;
        heartBeat = threadDispatcher.GenerateHeartBeat();
        heartBeat.HeartBeat += MonitorNetworkStatus;
    }

    public override event EventHandler? ConnectionPermanentlyFailed;
    public override event EventHandler<SessionEstablishedEventArgs>? SessionEstablished;
    public override event EventHandler<BeaconErrorEventArgs>? EstablishingSessionFailed;
    public override event EventHandler? PongReceived;
    public override event EventHandler<BeaconErrorEventArgs>? ErrorReceived;
    public override event EventHandler<StateChangeEventArgs>? StateChanged;

    public override bool IsConnected => !isDisposed && transport.State == State.Connected;
    public override bool IsAuthenticated => !isDisposed && isAuthenticated;

    public override bool Connect() => Begin(transport.Connect, nameof(Connect));
    public override bool Reconnect() => Begin(transport.Reconnect, nameof(Reconnect));

    public override void ForceReconnect()
    {
        if (IsAlive(nameof(ForceReconnect))) forceDisconnectWanted = true;
    }

    public override void Disconnect()
    {
        if (!IsAlive(nameof(Disconnect))) return;
        disconnectionWanted = true;
        if (transport.State is State.Connecting or State.Connected) transport.Disconnect();
        monitor = false;
    }

    public override void OnAppPause(bool pause)
    {
        if (IsAlive(nameof(OnAppPause)) && !pause && transport.State == State.Connected) SendPing();
    }

    public override void SetHandler(string serviceName, Action<string> handler)
    {
        if (IsAlive("AddHandler")) handlers.TryAdd(serviceName, handler);
    }

    public override void RemoveHandler(string serviceName)
    {
        if (!isDisposed) handlers.Remove(serviceName);
    }

    public override Task<bool>? WaitForSessionEstablished() => IsAlive(nameof(WaitForSessionEstablished)) ? waitForSessionCompletionSource.Task : null;

    public override bool EstablishSession(string? accessToken, Snid snid, string? appId)
    {
        var checks = new MultiPreconditions();
        checks.NotNullOrEmpty(accessToken, "accessToken");
        checks.NotNullOrEmpty(appId, "appId");
        return checks.IsSuccessful && EstablishSession(string.Create(CultureInfo.InvariantCulture, $"nat|{(int)snid}|{appId}|{accessToken}"));
    }

    public override bool EstablishSession(string? accessToken)
    {
        if (!IsAlive(nameof(EstablishSession))) return false;
        if (accessToken != this.accessToken) refusalsOfToken = 0;
        this.accessToken = accessToken;
        if (transport.State == State.Connected) CreateSession();
        else if (transport.State != State.Connecting) Connect();
        return true;
    }

    protected override void Dispose(bool disposing)
    {
        if (isDisposed || !disposing) return;
        isDisposed = true;
        handlers.Clear();
        heartBeat.HeartBeat -= MonitorNetworkStatus;
        heartBeat.Dispose();
        monitor = false;
        transport.StateChanged -= HandleStateChange;
        transport.MessageReceived -= ProcessMessage;
        transport.Dispose();
    }

    private bool IsAlive(string method) => Preconditions.False(isDisposed, Disposed, method);

    private bool Begin(Func<bool> connect, string method)
    {
        if (!IsAlive(method) || !IsIn(State.Disconnected)) return false;
        reconnectWanted = false;
        monitor = true;
        lastMessageReceived = TimeUtil.CurrentDateTime;
        return connect();
    }

    private bool IsIn(State expected) =>
        Preconditions.True(transport.State == expected, string.Format(CultureInfo.InvariantCulture, WrongState, transport.State, expected));

    private Result<BeaconErrorEventArgs> SendRequest(string msg)
    {
        if (isDisposed) return Result<BeaconErrorEventArgs>.Error(_clientDisposed, "BeaconClient is disposed");
        if (!IsIn(State.Connected))
        {
            return Result<BeaconErrorEventArgs>.Error(_transportStateIncorrect, string.Format(CultureInfo.InvariantCulture, WrongState, transport.State, State.Connected));
        }
        transport.Send(msg);
        return Result<BeaconErrorEventArgs>.Success();
    }

    private void SendPing()
    {
        lastPingSent = TimeUtil.CurrentDateTime;
        SendRequest("5 ping").PreventUncheckedError();
    }

    private void CreateSession()
    {
        isAuthenticated = false;
        var sent = SendRequest(string.Create(CultureInfo.InvariantCulture, $"5 session access_token:{accessToken} cid:{(int)DeviceInfo.Instance.GetClientId()}"));
        if (!sent.IsSuccessful) AttemptToReestablishSession();
    }

    private void AttemptToReestablishSession()
    {
        if (reestablishingSession) return;
        if (reestablishSessionAttemptsCount >= settings.MaxReestablishSessionAttempts)
        {
            EstablishingSessionFailed?.Invoke(this, _maxAttemptsReached);
            return;
        }
        isAuthenticated = false;
        reestablishingSession = true;
        reestablishSessionAttemptsCount++;
        ForceReconnect();
    }

    private void HandleStateChange(object? sender, StateChangeEventArgs args)
    {
        if (args.State == State.Connected)
        {
            lastPingSent = TimeUtil.CurrentDateTime;
            reconnectionAttempts = 0;
            if (accessToken != null) CreateSession();
        }
        else if (args.State == State.Disconnected && !disconnectionWanted) PlanReconnection();
        StateChanged?.Invoke(sender, args);
    }

    private void PlanReconnection()
    {
        reestablishingSession = false;
        if (settings.MaxReconnectionAttempts != BeaconSettings.UnlimitedRetryAttempts && reconnectionAttempts >= settings.MaxReconnectionAttempts)
        {
            monitor = false;
            ConnectionPermanentlyFailed?.Invoke(this, EventArgs.Empty);
            return;
        }
        reconnectWanted = true;
        nextReconnectionTime = TimeUtil.CurrentDateTime;
        if (reconnectionAttempts == 0) return;
        previousDelay = settings.GetReconnectionDelay(reconnectionAttempts, previousDelay);
        nextReconnectionTime += previousDelay;
    }

    private void MonitorNetworkStatus()
    {
        var now = TimeUtil.CurrentDateTime;
        if (now < lastBeat) lastMessageReceived = lastPingSent = nextReconnectionTime = now; // the clock was set back: what should come in a moment would come after hours
        lastBeat = now;
        if (reconnectWanted)
        {
            if (now < nextReconnectionTime) return;
            reconnectWanted = false;
            reconnectionAttempts++;
            Reconnect();
            return;
        }
        if (!monitor) return;
        var silence = now - lastMessageReceived;
        if (transport.State == State.Connected && silence >= settings.PingTimeout && now - lastPingSent >= settings.PingInterval) SendPing();
        if (reconnectWanted) return;
        if (silence < settings.ServiceTimeout && !forceDisconnectWanted) return;
        forceDisconnectWanted = false;
        if (transport.State is not (State.Connecting or State.Connected)) return;
        monitor = false;
        transport.Disconnect();
    }

    private void ProcessMessage(object? sender, MessageEventArgs args)
    {
        lastMessageReceived = TimeUtil.CurrentDateTime;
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
        if (line == "pong") PongReceived?.Invoke(this, EventArgs.Empty);
        else if (line.StartsWith("ipub ", StringComparison.Ordinal))
        {
            var at = 4;
            var type = NextToken(line, " type:", ref at);
            if (handlers.TryGetValue(type, out var handler)) handler(LastToken(line, " msg:", at));
        }
        else if (line.StartsWith("session ", StringComparison.Ordinal))
        {
            var at = 7;
            var appId = long.Parse(NextToken(line, " gid:", ref at), NumberStyles.Integer, CultureInfo.InvariantCulture);
            HandleSession(appId, new Pid(NextToken(line, " uid:", ref at)));
        }
        else if (line.StartsWith("isys ", StringComparison.Ordinal))
        {
            var at = 0;
            var close = NextToken(line, " close:", ref at) == "1";
            if (Json.Deserialize(LastToken(line, " error:", at)) is not JsonMap error) return;
            HandleError(close, new BeaconServerErrorEventArgs(
                (ErrorCode)CollectionsUtil.GetInt(error, "errorCode"), CollectionsUtil.GetString(error, "errorMessage"), CollectionsUtil.GetString(error, "cmd"),
                CollectionsUtil.GetString(error, "payload")));
        }
    }

    private void HandleSession(long appId, Pid playerId)
    {
        reestablishingSession = false;
        isAuthenticated = true;
        reestablishSessionAttemptsCount = 0;
        refusalsOfToken = 0;
        waitForSessionCompletionSource.TrySetResult(true);
        SessionEstablished?.Invoke(this, new SessionEstablishedEventArgs(appId, playerId));
    }

    private void HandleError(bool close, BeaconServerErrorEventArgs error)
    {
        if (close) Disconnect();
        if (error.CommandName == "session") reestablishingSession = false;
        switch (error.Code)
        {
            case ErrorCode.Unauthorized when ++refusalsOfToken < TriesWithOneToken:
                CreateSession();
                break;
            case ErrorCode.Unauthorized: // The same token again and again would never end: whoever hears of it brings a new one.
            case ErrorCode.SessionBadRequestMissingAccessToken:
            case ErrorCode.SessionBadRequestMissingClientId:
            case ErrorCode.SessionUnauhtorizedInvalidAuthenticationToken:
            case ErrorCode.SessionBadRequestInvalidClientId:
                EstablishingSessionFailed?.Invoke(this, error);
                break;
            case ErrorCode.SessionConflictAuthenticationInProgress:
            case ErrorCode.SessionConflictAlreadyEstablished:
                break;
            default:
                ErrorReceived?.Invoke(this, error);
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
        readIndex = end < 0 ? text.Length : end;
        return text[start..readIndex];
    }

    /// <summary>All that stands behind the key.</summary>
    private static string LastToken(string text, string key, int readIndex)
    {
        var start = text.IndexOf(key, readIndex, StringComparison.Ordinal);
        return start < 0 ? "" : text[(start + key.Length)..];
    }
}
