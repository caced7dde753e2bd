using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>Content that is a collection: one group, with a file for each thing that is called like it.</summary>
public abstract class ItemGroupDLCSystem(Component coroutineHost) : BaseDLCSystem(coroutineHost)
{
    /// <summary>What the boot has taken; no later batch takes it again.</summary>
    protected readonly HashSet<string> Tier0Files = [];

    protected static string BaseNameOf(ManifestFile file) => Path.GetFileNameWithoutExtension(file.Path)!;

    protected static bool IsAnyData(ManifestFile file) => file.IsProtoDB || file.IsLoc;

    protected Batch TakeTier0(DlcFrameworkConfig config, string name, ManifestGroup group, Func<ManifestFile, bool> isWanted)
    {
        var batch = BatchOf(config, name, group, file =>
        {
            var joins = isWanted(file) && IsOnThisMachine(config, group, file);
            if (joins) Tier0Files.Add(file.Path!);
            return joins;
        });
        fileLoadableCache.Clear();
        return Take(batch);
    }

    protected Batch TakeTier1(DlcFrameworkConfig config, string name, ManifestGroup group, Func<ManifestFile, bool> isWanted)
    {
        var batch = BatchOf(config, name, group, file => !Tier0Files.Contains(file.Path!) && isWanted(file) && IsOnThisMachine(config, group, file));
        fileLoadableCache.Clear();
        return Take(batch);
    }

    /// <summary>The first thing without a bundle, or null. The path has to begin with its name.</summary>
    protected static string? FindMissing(ManifestGroup group, IEnumerable<string> items) =>
        items.FirstOrDefault(item => !group.Files!.Exists(file => file.IsBundle && file.Path!.StartsWith(item, StringComparison.Ordinal)));
}
