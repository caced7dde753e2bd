/// <summary>What boards of players and boards of squads have in common: where they stand at the publisher, and how much of them is kept.</summary>
public interface IServiceLeaderboardRecord
{
    string? templateName { get; }
    string? tier { get; set; }
    int bucketSize { get; }
    ProtoIdExpressionPair[]? configModifiers { get; }
    int noPushSeconds { get; }
    ProtoLeaderboardHistorySettings[]? historySettings { get; }
    bool sendLeaderboardPositionNotifs { get; }
    ProtoIdExpressionPair[]? allModifiers { get; }
}
