namespace Orvane.Qkit.Net;

/// <summary>What went wrong with a request.</summary>
public enum WebError
{
    None = 1,
    UnknownError = -1,
    NoInternet = -2,
    NoDns = -3,
    Timeout = -4,
    ConnectionLost = -5,
    /// <summary>The answer's status was 400 or higher.</summary>
    Status = -6,
    ProgressTimeout = -7,
    BadRequest = -8,
    SslError = -9,
    /// <summary>The connection was lost during the transfer.</summary>
    NetworkingError = -10,
    Canceled = -11,
    /// <summary>The server says that the account was deleted.</summary>
    Deleted = -12,
}
