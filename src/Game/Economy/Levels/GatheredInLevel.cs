/// <summary>
/// For whoever counts at the end of a level what was gathered in it. His section holds that only while a win waits to be counted: if the game ends before, the next
/// one tells of the level's end, and finds it there. A level that isn't won leaves nothing.
/// </summary>
public static class GatheredInLevel
{
    /// <summary>Read it back as any other value; without it, nothing was gathered.</summary>
    public static void AddGathered(this BlobSaveDictionary section, string key, object value)
    {
        if (GameProgressManager.Instance.OrNull()?.WonLevel != null) section.AddObject(key, value, true);
    }
}
