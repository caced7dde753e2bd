/*
 * Carries what a registration returned, or the error, in which case the account properties keep
 * their defaults.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>The new account of a device. Token and player may be missing.</summary>
public sealed class RegisterDeviceResult : Result<RegisterDeviceError>
{
    public RegisterDeviceResult(Qid qid, Snuid snuid, string? token, DateTime expires, Pid pid) : base(null)
    {
        Qid = qid;
        Snuid = snuid;
        Token = token;
        Expires = expires;
        Pid = pid;
    }

    public RegisterDeviceResult(ErrorInfo error) : base(error)
    {
    }

    public Qid Qid { get; }
    public Snuid Snuid { get; }
    public string? Token { get; }
    /// <summary>
    /// Holds the default DateTime if the server sent no expiry, so it must not be taken for a token
    /// that ran out long ago.
    /// </summary>
    public DateTime Expires { get; }
    public Pid Pid { get; }
}
