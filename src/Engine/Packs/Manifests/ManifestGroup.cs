namespace Orvane.Glenmark.DLC;

/// <summary>Files that are needed together, for instance those of one region.</summary>
public class ManifestGroup
{
    public string Name { get; set; } = "";

    /// <summary>What the content system that owns the group wants to know about it.</summary>
    public object? Meta { get; set; }

    /// <summary>A folder in which all its files lie.</summary>
    public string? Subdirectory { get; set; }

    public List<ManifestFile>? Files { get; set; }

    /// <summary>Those that this one can't do without.</summary>
    public List<ManifestGroup>? Groups { get; set; }

    public int version => MetaText("version") is { } text && int.TryParse(text, out var number) ? number : 0;

    public bool IsDebugOnly => bool.TryParse(MetaText("debugOnly"), out var isOnly) && isOnly;

    /// <summary>
    /// Adds the groups that this one needs, and those that they need, each before the next of its own kind. Groups may need each other. A
    /// chain of them can be as long as whoever wrote the manifest likes, so it takes no depth of calls.
    /// </summary>
    /// <param name="dependencies">Nothing is ever taken out of it, so it keeps the order.</param>
    public void GetRecursiveDependencies(HashSet<ManifestGroup> dependencies)
    {
        var open = new Stack<(ManifestGroup Group, int Next)>([(this, 0)]);
        while (open.TryPop(out var current))
        {
            if (current.Next >= (current.Group.Groups?.Count ?? 0)) continue;
            open.Push((current.Group, current.Next + 1));
            var needed = current.Group.Groups![current.Next];
            if (needed.Name != current.Group.Name && dependencies.Add(needed)) open.Push((needed, 0));
        }
    }

    /// <summary>Letter case doesn't matter.</summary>
    public ManifestFile? GetFileByPath(string path) => Files?.Find(file => string.Equals(file.Path, path, StringComparison.OrdinalIgnoreCase));

    public override string ToString() => Name;

    private string? MetaText(string key) => Meta is JsonMap map && map.TryGetValue(key, out var value) ? value as string : null;
}
