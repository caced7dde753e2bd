using Orvane.Qkit.Services.LeaderboardV2;

/// <summary>A squad on a board. The publisher writes what it shows.</summary>
public sealed class SquadLBEntry : BaseLeaderboardMember
{
    /// <param name="scoreAsTrophies">The board counts trophies.</param>
    public SquadLBEntry(GetLeaderboardDataResult.Entry entry, bool scoreAsTrophies)
        : base(entry.PlayerId.ToString()!, (int)entry.Rank, entry.Score, entry.Extra)
    {
        Describe();
        if (scoreAsTrophies) Trophies = (int)Math.Min(entry.Score, int.MaxValue);
    }

    public SquadLBEntry(BaseLeaderboardMember member) : base(member) => Describe();

    public int MemberCount { get; private set; }

    /// <summary>Its badge.</summary>
    public int IconIndex { get; private set; }

    public int Trophies { get; private set; }
    public bool IsSelf => SquadsManager.Instance.OrNull() is { InGuild: true } squads && PlayerId == $"{squads.PlayerGuildId}";

    private void Describe()
    {
        if (Read(Extra) is not { } face) return;
        IconIndex = Math.Clamp(OrvaneUtil.GetOrDefault(face, "ii", 0), 0, SquadsManager.MAX_BADGES - 1);
        MemberCount = OrvaneUtil.GetOrDefault(face, "mc", 0);
        Trophies = OrvaneUtil.GetOrDefault(face, "gt", 0);
    }
}
