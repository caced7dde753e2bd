/// <summary>
/// For whoever counts at the end of a level what was gathered in it. His section holds that only while a win waits to be counted: if the game ends
/// before, the next one tells of the level's end, and finds it there. A level that isn't won leaves nothing.
/// </summary>
public static class GatheredInLevel
{
    /// <summary>Read it back as any other value; without it, nothing was gathered.</summary>
    public static void AddGathered(this BlobSaveDictionary section, string key, object value)
    {
        if (IsWon) section.AddObject(key, value, true);
    }

    /// <summary>Of what lies on the board, the bonus round clears about half. If the game ends before, that half is the player's all the same.</summary>
    public static int ToCome(int onBoard) => IsWon ? (onBoard + 1) / 2 : 0;

    /// <summary>
    /// Those that are left over count as soon as the bonus round begins, a moment after the last goal. Whoever has counted them asks no more.
    /// </summary>
    public static int MovesToCome => IsWon && GameSession.Rack.OrNull() is { HeroModeEnabled: true } rack ? Math.Max(0, rack.WinLose.GetMovesRemaining()) : 0;

    private static bool IsWon => GameProgressManager.Instance.OrNull()?.WonLevel != null;
}
