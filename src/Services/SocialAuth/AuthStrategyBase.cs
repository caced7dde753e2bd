using Orvane.Qkit.Services.Common;

namespace Orvane.SocialAuth.Common;

/// <summary>Makes one player of the sessions that several channels have.</summary>
public abstract class AuthStrategyBase
{
    public abstract Task<Result> RegisterSession(ServiceSession session);

    /// <param name="isNewQid">The account has just been made.</param>
    public virtual Task<Result> RegisterSession(ServiceSession session, bool isNewQid) => Task.FromResult(Result.Success());

    public virtual Task FinalizeAuthentication(Qid qid) => Task.CompletedTask;
    public abstract Task<Result> Associate(Qid qid);
    public abstract Task<Result> Disassociate(Qid qid);

    /// <summary>Brings to an end what couldn't be said to the publisher before.</summary>
    public virtual Task<Result> Settle() => Task.FromResult(Result.Success());
}
