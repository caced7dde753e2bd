using System.Text;

namespace Stage;

/// <summary>Small secrets of this player: files that only he can read. Without a folder they last as long as the game.</summary>
public static class SecretStore
{
    private const string Folder = "keys";

    private static Dictionary<string, string> _kept = [];

    public static bool Has(string name) => _kept.ContainsKey(name) || (At(name) is { } path && File.Exists(path));

    /// <summary>Null when there is none of that name.</summary>
    /// <exception cref="IOException">It is there, but can't be read now.</exception>
    /// <exception cref="UnauthorizedAccessException">The same.</exception>
    public static string? Read(string name)
    {
        if (_kept.TryGetValue(name, out var text)) return text;
        return At(name) is { } path && File.Exists(path) ? File.ReadAllText(path) : null;
    }

    /// <summary>False when it can't be written; it then holds as long as the game runs.</summary>
    public static bool Write(string name, string text)
    {
        _kept[name] = text;
        if (UserFolder.IsTaken || At(name) is not { } path) return true;
        try
        {
            UserFolder.Replace(path, Encoding.UTF8.GetBytes(text), path + ".new", true);
            _kept.Remove(name);
            return true;
        }
        catch (Exception error) when (error is IOException or UnauthorizedAccessException)
        {
            return false; // the player has been told
        }
    }

    /// <summary>The disk takes things again: what it refused before is written now.</summary>
    public static void WriteMissing()
    {
        foreach (var (name, text) in _kept.ToArray()) Write(name, text);
    }

    public static void Delete(string name)
    {
        _kept.Remove(name);
        if (!UserFolder.IsTaken && At(name) is { } path && File.Exists(path)) File.Delete(path);
    }

    private static string? At(string name) => UserFolder.At(Path.Combine(Folder, name));
}
