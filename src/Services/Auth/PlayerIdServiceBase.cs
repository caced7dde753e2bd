using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>Which player of this game an account belongs to.</summary>
public abstract class PlayerIdServiceBase
{
    public abstract Task<GetPidsForPrimaryQidsResult> GetPidsForPrimaryQids(Qid[] qids);
    public abstract Task<GetPidsForPrimaryQidsResult> GetPidsForPrimaryQids(ServiceSession overrideSession, Qid[] qids);
    public abstract Task<GetPrimaryQidsForPidsResult> GetPrimaryQidsForPids(Pid[] playerIds);

    /// <summary>The same, for players of other games, too.</summary>
    public abstract Task<GetPrimaryQidsForPidsResult> GetPrimaryQidsForPidsModified(Pid[] playerIds);

    public abstract Task<Result<AssignPlayerIdError>> Assign(Pid pid, ServiceSession? contextSession = null);
    public abstract Task<Result<RemovePlayerIdError>> Remove(ServiceSession? contextSession = null);
}
