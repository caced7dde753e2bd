using MarzelMatch.Data;

/// <summary>How many crowns a squad gets for what its members do.</summary>
[ProtoDerivedFromData(759)]
public class CrownPointsData : ProtoData
{
    public enum ScoreType
    {
        /// <summary>A new level, won with the first attempt.</summary>
        FirstWin = 0,

        /// <summary>A mate has asked for lives, or for help against the big jelly.</summary>
        Help = 1,
        Boost = 2,
        Diviravora = 3,
    }

    [Field(2)] public CrownPointMap[]? Mapping { get; set; }
}
