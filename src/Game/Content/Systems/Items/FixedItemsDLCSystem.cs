/*
 * Checks manifests for collections whose group name is fixed when they are constructed. The
 * general check looks for BackgroundItems and the one for a game state for ItemsOf; both wrap
 * their list with TestFor and let Compare weigh the two manifests. Derived classes build the
 * batches and find their group with GroupIn.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>A collection with a group of its own, of which the player may need single things long before the rest.</summary>
public abstract class FixedItemsDLCSystem(Component coroutineHost, string groupName) : ItemGroupDLCSystem(coroutineHost)
{
    /// <summary>What should be here before the player asks for it.</summary>
    protected abstract List<string> BackgroundItems { get; }

    /// <summary>
    /// Null or empty means that the state needs nothing, and the current manifest is sufficient.
    /// </summary>
    protected abstract List<string>? ItemsOf(DlcGameState state);

    public override ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason) =>
        Compare(manifest, newManifest, TestFor(BackgroundItems), out manifestInsufficientReason, out newManifestInsufficientReason);

    public override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        state != null && ItemsOf(state) is { Count: > 0 } items ? Compare(manifest, newManifest, TestFor(items)) : ManifestSufficiency.ManifestSufficient;

    /// <summary>
    /// Null when the manifest or the group is missing, without a log entry.
    /// </summary>
    protected ManifestGroup? GroupIn(DlcFrameworkConfig config) => config.Manifest?.GetGroupByName(groupName);

    private ManifestTest TestFor(List<string> items) => (manifest, out reason) =>
    {
        var group = manifest?.GetGroupByName(groupName);
        // Each test protects the next, since FindMissing needs a file list. With no items the
        // group and its list are enough.
        reason = manifest == null ? "NullManifest"
            : group == null ? "MissingGroup " + groupName
            : group.Files == null ? "MissingGroupFiles " + groupName
            : FindMissing(group, items) is { } missing ? "UnableToFindItem " + missing : "";
        return reason == "";
    };
}
