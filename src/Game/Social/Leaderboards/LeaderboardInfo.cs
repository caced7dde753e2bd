/// <summary>What the place in a round that is over has brought.</summary>
/// <param name="StartTime">When the round began.</param>
/// <param name="NumMembers">For how many there was a place.</param>
/// <param name="Rank">1 for the first.</param>
public sealed record LeaderboardInfo(long StartTime, int NumMembers, int Rank)
{
    /// <summary>By the name of each currency.</summary>
    public JsonMap LeaderboardRewards { get; } = [];

    public JsonMap getBlobSaveDictionary() =>
        new() { ["StartTime"] = StartTime, ["numMembers"] = NumMembers, ["Rank"] = Rank, ["LeaderboardRewards"] = LeaderboardRewards };
}
