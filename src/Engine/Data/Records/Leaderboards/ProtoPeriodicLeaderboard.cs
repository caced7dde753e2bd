using MarzelMatch.Data;

/// <summary>A leaderboard that starts anew each period.</summary>
[ProtoDerivedFromData(621, typeof(ProtoAbstractLeaderboard))]
public class ProtoPeriodicLeaderboard : ProtoAbstractLeaderboard
{
    [Field(100), IntRangeValidator(1, int.MaxValue)] public int periodSeconds { get; set; }
}
