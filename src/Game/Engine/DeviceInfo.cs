/// <summary>What is known about this machine.</summary>
public static class DeviceInfo
{
    private const string IdentifierName = "device";

    private static string? _identifier;

    public static double DeviceMemoryMB => GC.GetGCMemoryInfo().TotalAvailableMemoryBytes / 1048576.0;

    /// <summary>
    /// Tells this machine from the others on which the same player plays: made by chance the first time, and kept beside the
    /// saved game.
    /// </summary>
    public static string DeviceUniqueIdentifier => _identifier ??= ReadOrMake();

    private static string ReadOrMake()
    {
        var made = Guid.NewGuid().ToString("N");
        if (UserFolder.At(IdentifierName) is not { } path) return made;
        try
        {
            if (File.Exists(path) && File.ReadAllText(path) is { Length: > 0 } known) return known;
            UserFolder.Replace(path, System.Text.Encoding.ASCII.GetBytes(made));
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            StageLog.Warning($"This machine's name can't be kept: {error.Message}");
        }

        return made;
    }
}
