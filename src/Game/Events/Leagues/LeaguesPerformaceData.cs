/// <summary>How a week has ended among all players of the same hill: the place, from 1, and out of how many.</summary>
public sealed record LeaguesPerformaceData(int rank, int total)
{
    /// <summary>Close to 1 for the first, 0 for the last.</summary>
    public double Share => total < 1 ? 0 : Math.Clamp((double)(total - rank) / total, 0, 1);

    public static LeaguesPerformaceData FromDictionary(JsonMap? saved) =>
        saved == null ? new(0, 0) : new((int)OrvaneUtil.GetOrDefault(saved, "rank", 0L), (int)OrvaneUtil.GetOrDefault(saved, "total", 0L));

    public BlobSaveDictionary ToDictionary() => new() { { "rank", rank }, { "total", total } };
}
