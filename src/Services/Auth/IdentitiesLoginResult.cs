/*
 * Carries the primary player and the player info per account after a login, or the error, in which
 * case Identities stays null.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>Which player the accounts belong to.</summary>
public sealed class IdentitiesLoginResult : Result
{
    public IdentitiesLoginResult(Pid primaryPid, Dictionary<Qid, PidInfo> identities) : base(null)
    {
        PrimaryPid = primaryPid;
        Identities = identities;
    }

    public IdentitiesLoginResult(ErrorInfo error) : base(error)
    {
    }

    /// <summary>
    /// The default value doesn't prove a failure: a successful answer with an empty player ID gives
    /// it, too.
    /// </summary>
    public Pid PrimaryPid { get; }
    public IReadOnlyDictionary<Qid, PidInfo>? Identities { get; }
}
