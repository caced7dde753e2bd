using Orvane.Qkit.Services.Common;

namespace Orvane.Qkit.Services.Auth;

/// <summary>For each account those that are linked to it.</summary>
public sealed class IdentitiesGet : Result
{
    public IdentitiesGet(Dictionary<Qid, List<QidInfo>> identities) : base(null) => Identities = identities;

    public IdentitiesGet(ErrorInfo error) : base(error)
    {
    }

    public IReadOnlyDictionary<Qid, List<QidInfo>>? Identities { get; }
}
