namespace Orvane.SocialAuth.Common;

public sealed class ConnectResult : Result<ConnectError>
{
    public ConnectResult(Snid snid) : base(null) => Snid = snid;

    public ConnectResult(ConnectError error, Snid snid, string? message = null, ErrorInfo? innerError = null, Exception? exception = null)
        : base(new ErrorInfo<ConnectError>(error, message, innerError, exception)) => Snid = snid;

    /// <summary>The network through which somebody wanted to sign in.</summary>
    public Snid Snid { get; }
}
