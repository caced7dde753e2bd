using MarzelMatch.Data;

/// <summary>What one of it is worth.</summary>
public class CrownPointMap
{
    [Field(1)] public CrownPointsData.ScoreType key { get; set; }
    [Field(2)] public int value { get; set; }
}
