namespace MarzelMatch.DLC;

/// <summary>
/// Newer content can end the game while it starts, or soon after, before anybody could say why. So starts with it are counted until one has gone well; after
/// three that haven't, the game plays what it brought along, until there is another release.
/// </summary>
public static class ReleaseTrial
{
    private const string Key = "releaseTrial"; // its hash, and how many starts with it came to no good end
    private const int MostStarts = 3;

    /// <summary>Seconds after which a game that plays is no bad one.</summary>
    public const float LongestTrial = 60;

    public static bool IsRefused(string? release) => Read() is var (known, starts) && known == release && starts >= MostStarts;

    /// <summary>It is written down at once: a game that dies writes nothing.</summary>
    public static void Begin(string? release) => Write(release, Read() is var (known, starts) && known == release ? starts + 1 : 1);

    /// <summary>The player has had enough of it.</summary>
    public static void Refuse(string? release) => Write(release, MostStarts);

    /// <summary>This start has gone well, or whatever was wrong is gone.</summary>
    public static void End()
    {
        if (!Preferences.HasKey(Key)) return;
        Preferences.DeleteKey(Key);
        PlayerPrefsUtils.Save(Key);
    }

    private static (string Release, int Starts) Read() =>
        Preferences.GetString(Key).Split(' ') is [var release, var count] && int.TryParse(count, out var starts) ? (release, starts) : ("", 0);

    private static void Write(string? release, int starts)
    {
        if (string.IsNullOrEmpty(release)) return;
        Preferences.Set(Key, string.Create(System.Globalization.CultureInfo.InvariantCulture, $"{release} {starts}"));
        PlayerPrefsUtils.Save(Key);
    }
}
