using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

/// <summary>
/// Finds out which accounts and players belong together, beginning with any one of them. It asks as the player who is signed in: what he may not do, it
/// can't do either. A player stands among the accounts with the network of computers.
/// </summary>
public sealed class JXIdentityTool
{
    /// <summary>All that the last search has found.</summary>
    public HashSet<QidInfo> Identities { get; } = [];

    /// <summary>By their numbers, a line for each.</summary>
    public static string DumpSet(IEnumerable<QidInfo> identities) =>
        string.Join('\n', identities.OrderBy(static one => one.Qid.Value).Select(static one => $"{one.Snid} {one.Qid}"));

    /// <summary>False when the publisher didn't answer at the end; what was found until then is there.</summary>
    public async Task<bool> GetAssociations(string id)
    {
        Identities.Clear();
        if (Packages.AuthPackage?.PlayerId is not { } service) return false;
        for (Qid[] ids = [new Qid(id)]; ids.Length > 0;)
        {
            var (accounts, players) = (await service.GetPrimaryQidsForPids([.. ids.Select(Pid.FromQid)]), await service.GetPidsForPrimaryQids(ids));
            var found = new List<QidInfo>();
            if (accounts.IsSuccessful) found.AddRange(accounts.PidMappings!.Values.SelectMany(static some => some));
            if (players.IsSuccessful) found.AddRange(players.QidMappings!.Values.Select(static one => new QidInfo(Snid.Anonymous, one.PlayerId.ToQid())));
            ids = [.. found.Where(Identities.Add).Select(static one => one.Qid).Distinct()];
            if (ids.Length == 0) return accounts.IsSuccessful && players.IsSuccessful;
        }

        return true;
    }
}
