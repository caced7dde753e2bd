using MarzelMatch.Data;

/// <summary>What gives points in the leagues, and how much.</summary>
[ProtoDerivedFromData(8471)]
public class Leagues_ScoreData : BaseEvent_ScoreData
{
    [Field(1)] public int LeaguePointsForSeeker { get; set; }
    [Field(2)] public int LeaguePointsForSplitter { get; set; }
    [Field(3)] public int LeaguePointsForBubble { get; set; }
    [Field(4)] public int LeaguePointsForGobstopper { get; set; }
    [Field(5)] public int LeaguePointsForColorsplash { get; set; }

    /// <summary>For each that is left when the level is won.</summary>
    [Field(6)] public int LeaguePointsForMoves { get; set; }

    [Field(7)] public int NewLevelScoreMultiplier { get; set; } = 1;
    [Field(8)] public int HardLevelScoreMultiplier { get; set; } = 2;

    /// <summary>Of the booster that can be had after a won level.</summary>
    [Field(9)] public int Postlevel2XBoosterScoreMultiplier { get; set; } = 2;

    /// <summary>That can be had for gold, from the weakest.</summary>
    [Field(10)] public int numberOfBoosters { get; set; } = 3;
}
