/*
 * Carries the player found for each account, or the error of the lookup, in which case QidMappings
 * stays null.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

public sealed class GetPidsForPrimaryQidsResult : Result
{
    public GetPidsForPrimaryQidsResult(Dictionary<Qid, PidInfo> qidMappings) : base(null) => QidMappings = qidMappings;

    public GetPidsForPrimaryQidsResult(ErrorInfo error) : base(error)
    {
    }

    public IReadOnlyDictionary<Qid, PidInfo>? QidMappings { get; }
}
