namespace Stage;

/// <summary>
/// Where the game keeps what belongs to this player. Only the program with the window has one: a test or a simulated game
/// leaves nothing behind unless it names a folder itself.
/// </summary>
public static class UserFolder
{
    /// <summary>Null keeps everything in memory.</summary>
    public static string? Path { get; set; }

    /// <summary>The usual place for this game's data on this system, for this user.</summary>
    public static string Usual =>
        System.IO.Path.Combine(Environment.GetFolderPath(Environment.SpecialFolder.LocalApplicationData, Environment.SpecialFolderOption.Create), "MarzelMatch");

    /// <summary>The path of a file in it, or null without a folder.</summary>
    public static string? At(string name) => Path == null ? null : System.IO.Path.Combine(Path, name);

    /// <summary>Puts new contents in place of the old: whoever reads, and whoever is cut off, finds one or the other whole.</summary>
    public static void Replace(string path, ReadOnlySpan<byte> contents)
    {
        Directory.CreateDirectory(System.IO.Path.GetDirectoryName(path)!);
        var temporary = path + ".new";
        using (var file = new FileStream(temporary, FileMode.Create, FileAccess.Write))
        {
            file.Write(contents);
            file.Flush(true);
        }

        File.Move(temporary, path, true);
    }
}
