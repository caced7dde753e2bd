/*
 * Ties a rank percentile to the loot table for it; a ProtoGoldenTicketTimeframe keeps such rows in
 * its leaderboardRewards.
 */
using MarzelMatch.Data;

/// <summary>A leaderboard reward by rank percentile.</summary>
public class ProtoGoldenTicketLeaderboardReward
{
    [Field(1), NoEffect("a row needs no name")] public string? id { get; set; }
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoLootTable))] public string? lootTableId { get; set; }
    [Field(3)] public float rankPercentile { get; set; }
}
