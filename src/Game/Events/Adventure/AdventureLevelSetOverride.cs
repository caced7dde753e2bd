/// <summary>Other levels for a path. They stay for the whole event.</summary>
public sealed record AdventureLevelSetOverride(string PathId, string LevelSet)
{
    public static AdventureLevelSetOverride From(JsonMap data) =>
        new(OrvaneUtil.GetOrDefault(data, "path_id", "")!, OrvaneUtil.GetOrDefault(data, "level_set", "")!);

    public BlobSaveDictionary GetBlobDataToSave() => new() { { "path_id", PathId }, { "level_set", LevelSet } };
}
