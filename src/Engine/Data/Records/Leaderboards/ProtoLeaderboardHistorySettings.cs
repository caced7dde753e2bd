using MarzelMatch.Data;

/// <summary>What to keep of a leaderboard's past periods.</summary>
public class ProtoLeaderboardHistorySettings
{
    [Field(1), NoEffect("a row needs no name")] public string? leaderboardId { get; set; }
    [Field(2)] public bool savePlayerInfo { get; set; }
    [Field(3)] public bool saveMemberInfo { get; set; }
}
