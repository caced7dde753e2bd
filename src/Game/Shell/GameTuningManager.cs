using System.Text;

/// <summary>Holds the texts of the levels, and of the rules that several levels share, by the names of their scripts.</summary>
public class GameTuningManager : Component
{
    private Dictionary<string, string> levels = [];
    private Dictionary<string, string> levelRules = [];

    public static GameTuningManager? Instance => JXGlobals.GetManager<GameTuningManager>();

    /// <summary>Whoever knows levels that aren't loaded, but can be read at once: to tell the player what awaits him there.</summary>
    public static Func<string, string?>? FindElsewhere { get; set; }

    /// <summary>Takes the levels that came with the program.</summary>
    public void AddPackagedLevels()
    {
        foreach (var path in Directory.GetFiles(ContentFolder.At("levels"), "*.txt")) SetLevel(Path.GetFileNameWithoutExtension(path), File.ReadAllText(path));
    }

    public void SetLevel(string name, byte[] script) => SetLevel(name, Encoding.UTF8.GetString(script));

    public void SetLevel(string name, string script) => levels[name] = script;

    public void ClearLevel(string name) => levels.Remove(name);

    public bool IsLevelLoaded(string? name) => !string.IsNullOrEmpty(name) && levels.ContainsKey(name);

    public string? GetLevel(string? name) => string.IsNullOrEmpty(name) ? null : levels.GetValueOrDefault(name) ?? FindElsewhere?.Invoke(name);

    /// <summary>The text known under that name, or else that of the compressed bytes. <paramref name="updateCache"/> forgets it first.</summary>
    public string? GetLevelRulesScript(string? name, byte[]? bytes, bool updateCache)
    {
        name ??= "";
        if (updateCache) levelRules.Remove(name);
        if (levelRules.TryGetValue(name, out var known)) return known;
        if (bytes == null || DevLoadingManager.Decompress(bytes) is not { } text) return null;
        if (name != "") levelRules[name] = text;
        return text;
    }

    public void ClearCache()
    {
        levels = [];
        levelRules = [];
    }
}
