using System.IO.Compression;

/// <summary>
/// The letters of a script that came with the program: a file of their own while the game is built, and only the one among the packs in a published game.
/// </summary>
public static class BroughtLetters
{
    public static bool Has(string name) => Find(name, ContentFolder.Path) != null;

    /// <summary>Nothing when the game's own letters serve.</summary>
    /// <param name="content">Another folder than the game's.</param>
    /// <exception cref="InvalidDataException">They are damaged.</exception>
    public static byte[]? Read(string name, string? content = null)
    {
        if (Find(name, content ?? ContentFolder.Path) is not { } path) return null;
        if (!path.EndsWith(".bundle", StringComparison.Ordinal)) return File.ReadAllBytes(path);
        using var pack = ZipFile.OpenRead(path);
        var letters = pack.Entries.FirstOrDefault() ?? throw new InvalidDataException($"{path} is empty.");
        using var stream = letters.Open();
        var bytes = new byte[letters.Length];
        stream.ReadExactly(bytes);
        return bytes;
    }

    private static string? Find(string name, string content)
    {
        var own = Path.Combine(content, "letters", name + ".letters");
        if (File.Exists(own)) return own;
        var packs = Path.Combine(content, "packs");
        return Directory.Exists(packs) ? Directory.EnumerateFiles(packs, $"fonts_{name.ToLowerInvariant()}_*.bundle").FirstOrDefault() : null;
    }
}
