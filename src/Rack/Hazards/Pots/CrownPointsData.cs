/// <summary>How many crowns a squad gets for what its members do.</summary>
public sealed class CrownPointsData
{
    public enum ScoreType
    {
        FirstWin = 0,
        Help = 1,
        Boost = 2,
        Diviravora = 3,
    }

    public List<CrownPointMap> Mapping { get; } = [];

    public readonly record struct CrownPointMap(ScoreType key, int value);
}
