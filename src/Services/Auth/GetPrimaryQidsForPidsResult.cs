/*
 * Carries the list of accounts found for each player, or the error of the lookup, in which case
 * PidMappings stays null.
 */
using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

public sealed class GetPrimaryQidsForPidsResult : Result
{
    public GetPrimaryQidsForPidsResult(Dictionary<Pid, List<QidInfo>> pidMappings) : base(null) => PidMappings = pidMappings;

    public GetPrimaryQidsForPidsResult(ErrorInfo error) : base(error)
    {
    }

    public IReadOnlyDictionary<Pid, List<QidInfo>>? PidMappings { get; }
}
