/// <summary>A level that is won and not counted yet, with what its end will bring.</summary>
/// <param name="Stars">For the house.</param>
public sealed record WonLevel(LevelEnd End, int Score, int Stars = 0, int Gold = 0, int Sugar = 0)
{
    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { "level", End.Level }, { "moves", End.MovesLeft }, { "first", End.IsFirstWin }, { "blossoms", End.Stars },
        { "score", Score }, { "stars", Stars }, { "gold", Gold }, { "sugar", Sugar },
    };

    public static WonLevel? From(JsonMap? data)
    {
        if (data == null || OrvaneUtil.GetOrDefault(data, "level", "") is not { Length: > 0 } level) return null;
        var end = new LevelEnd(level, true, Number("moves"), OrvaneUtil.GetOrDefault(data, "first", false), OrvaneUtil.GetOrDefault(data, "blossoms", 0f));
        return new(end, Number("score"), Number("stars"), Number("gold"), Number("sugar"));

        int Number(string key) => OrvaneUtil.GetOrDefault(data, key, 0);
    }
}
