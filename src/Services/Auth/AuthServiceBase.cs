using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>Where every player's session begins.</summary>
public abstract class AuthServiceBase
{
    /// <summary>A new account for this device, which proves itself with the password from now on.</summary>
    public abstract Task<RegisterDeviceResult> RegisterDevice(Snid snid, string? password, string? appId = null);

    /// <summary>A new token for an account that the device has already.</summary>
    public abstract Task<IssueTokenResult> IssueToken(Qid qid, Snuid snuid, string? password);
}
