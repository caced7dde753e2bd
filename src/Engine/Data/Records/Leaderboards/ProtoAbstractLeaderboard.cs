using MarzelMatch.Data;

/// <summary>The timing of a leaderboard.</summary>
[ProtoDerivedFromData(620)]
public class ProtoAbstractLeaderboard : ProtoData
{
    [Field(2)] public int durationSeconds { get; set; }
    [Field(3)] public long startDateTimestamp { get; set; } // start time in seconds
    [Field(4)] public int updateFrequencySeconds { get; set; }
}
