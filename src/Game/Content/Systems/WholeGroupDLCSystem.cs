using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>
/// A feature whose content is one group, taken whole before it opens. A new manifest is only worth waiting for when the group has changed:
/// by the number of its files, its version or their paths. What they hold isn't compared, so whoever packs new contents raises the version.
/// </summary>
public abstract class WholeGroupDLCSystem(Component coroutineHost, string groupName) : BaseDLCSystem(coroutineHost)
{
    /// <summary>What somebody else holds is passed over.</summary>
    protected override bool IsStrict => false;

    protected abstract string GameStateName { get; }
    protected abstract string NewManifestName { get; }
    protected abstract string BackgroundName { get; }

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        state != null && IsAskedForBy(state) && (differentManifest || !IsPresent) && GroupIn(config) is { } group
            ? Take(BatchOf(config, GameStateName, group))
            : null;

    public override Batch? CreateBatchForNewManifest(DlcFrameworkConfig config) =>
        GroupIn(config) is { } group ? BatchOf(config, NewManifestName, group) : null;

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) =>
        KeepInBackground(config, () => GroupIn(config) is { } group ? BatchOf(config, BackgroundName, group) : null);

    public override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        state != null && IsAskedForBy(state) && newManifest != null && HasNewData(manifest, newManifest)
            ? ManifestSufficiency.NewManifestSufficient
            : ManifestSufficiency.ManifestSufficient;

    protected abstract bool IsAskedForBy(DlcGameState state);

    protected abstract bool IsPresent { get; }

    protected virtual bool HasNewData(Manifest? manifest, Manifest newManifest) => HasNewData(manifest, newManifest, groupName);

    protected static bool HasNewData(Manifest? manifest, Manifest newManifest, string name) =>
        newManifest.GetGroupByName(name) is { } group && (manifest?.GetGroupByName(name) is not { } known || areManifestGroupsDifferent(known, group));

    protected static bool areManifestGroupsDifferent(ManifestGroup group1, ManifestGroup group2)
    {
        if (group1.Files?.Count != group2.Files?.Count || group1.version != group2.version) return true;
        var paths = (group2.Files ?? []).Select(static file => file.Path).ToHashSet();
        return (group1.Files ?? []).Exists(file => !paths.Contains(file.Path));
    }

    protected ManifestGroup? GroupIn(DlcFrameworkConfig config) => config.Manifest?.GetGroupByName(groupName);
}
