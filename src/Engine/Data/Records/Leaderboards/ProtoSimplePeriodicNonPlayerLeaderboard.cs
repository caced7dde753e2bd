using MarzelMatch.Data;

/// <summary>A periodic leaderboard whose entries are not players.</summary>
[ProtoDerivedFromData(749, typeof(ProtoPeriodicLeaderboard))]
public class ProtoSimplePeriodicNonPlayerLeaderboard : ProtoPeriodicLeaderboard, IServiceLeaderboardRecord
{
    [Field(200)] public string? templateName { get; set; } // names the leaderboard (history keys, logs)
    [Field(201)] public string? tier { get; set; }
    [Field(202)] public int bucketSize { get; set; }
    [Field(203)] public ProtoIdExpressionPair[]? configModifiers { get; set; }
    [Field(204)] public int noPushSeconds { get; set; }
    [Field(205)] public ProtoLeaderboardHistorySettings[]? historySettings { get; set; }
    [Field(206)] public bool sendLeaderboardPositionNotifs { get; set; }
    [Field(207)] public ProtoIdExpressionPair[]? allModifiers { get; set; }
}
