/*
 * Turns the item lists of a concrete collection into batches and manifest checks. The boot takes
 * data and custom files from the tier 0 group, and the later steps search the asset group for
 * files named like the items. What the boot took is remembered in Tier0Files, and the title skips
 * it. Boot, title and game state batches are taken as the system's current one, the background
 * batch goes through KeepInBackground, and the one for a new manifest is handed to the caller
 * untouched.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>A collection of a feature, which says what of it the player needs.</summary>
public abstract class BaseItemsDLCSystem(Component coroutineHost) : ItemGroupDLCSystem(coroutineHost)
{
    /// <summary>
    /// Asked for on first use and then kept, so an override has to return a set that doesn't depend
    /// on the player's progress.
    /// </summary>
    private HashSet<string> Tier0CustomFiles => field ??= GetTier0CustomFiles();

    /// <summary>Null when there is none.</summary>
    public abstract string? GetTier0GroupName();

    /// <summary>
    /// With an empty name the steps that use this group make no batch, and a manifest that is
    /// tested fails with EmptyTier01Name.
    /// </summary>
    public abstract string GetAssetGroupName();

    public abstract string GetFeatureName();

    /// <summary>Wanted on the title, if they are here.</summary>
    public abstract List<string>? GetCurrentTier1NecessaryBundles();

    /// <summary>
    /// Null and an empty list mean the same: no batch for the state, and the current manifest is
    /// sufficient.
    /// </summary>
    public abstract List<string>? NecessaryStateElements(DlcGameState? state);

    /// <param name="currentOnly">Without what will come next.</param>
    public abstract List<string>? GetBackGroundRequiredItems(bool currentOnly);

    /// <summary>Those that a manifest has to list.</summary>
    public abstract List<string> GetManifestSufficiencyItems();

    /// <summary>By their names: those that the boot takes besides data.</summary>
    public virtual HashSet<string> GetTier0CustomFiles() => [""];

    /// <summary>
    /// Custom files are compared by what follows the last slash, extension included, so
    /// "a/theme_data.bundle" is found as "theme_data.bundle".
    /// </summary>
    public override Batch? CreateTier0Batch(DlcFrameworkConfig config) =>
        Find(config, GetTier0GroupName(), JXDebugLog.LogLevel.DEBUG) is { } group // not every collection has one
            ? TakeTier0(config, GetFeatureName() + "_Tier0_Batch", group, file => IsAnyData(file) || Tier0CustomFiles.Contains(file.Path!.Split('/')[^1]))
            : null;

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        if (Find(config, GetAssetGroupName()) is not { } group) return null;
        // Read once before the filter runs, so that all files are judged by the same list. Null
        // lets no file in, and the empty batch is still taken.
        var items = GetCurrentTier1NecessaryBundles();
        return TakeTier1(config, GetFeatureName() + "_Tier1_Batch", group, file => items?.Contains(BaseNameOf(file)) == true);
    }

    /// <summary>
    /// Files aren't tested for being on this machine, so the batch can hold some that must be
    /// fetched first. Data stays out even when its name is listed.
    /// </summary>
    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        NecessaryStateElements(state) is { Count: > 0 } items && Find(config, GetAssetGroupName()) is { } group
            ? Take(BatchOf(config, GetFeatureName() + "_GameState_Batch", group, file => !IsAnyData(file) && items.Contains(BaseNameOf(file)))) : null;

    public override Batch? CreateBatchForNewManifest(DlcFrameworkConfig config)
    {
        if (Find(config, GetAssetGroupName()) is not { } group) return null;
        // False includes what comes next. Data joins here if its name is listed, whereas the
        // background fetch takes all data of the group.
        var items = GetBackGroundRequiredItems(false);
        return BatchOf(config, GetFeatureName() + "_NewManifest_Batch", group, file => items?.Contains(BaseNameOf(file)) == true);
    }

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) => KeepInBackground(config, () =>
    {
        if (Find(config, GetAssetGroupName()) is not { } group) return null;
        var items = GetBackGroundRequiredItems(false);
        return BatchOf(config, GetFeatureName() + "_Background_Batch", group, file => IsAnyData(file) || items?.Contains(BaseNameOf(file)) == true);
    });

    public sealed override ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason) =>
        Compare(manifest, newManifest, TestFor(GetManifestSufficiencyItems()), out manifestInsufficientReason, out newManifestInsufficientReason);

    /// <summary>
    /// A state that is null or needs nothing can't make a manifest insufficient, so neither
    /// manifest is looked at.
    /// </summary>
    public sealed override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        state != null && NecessaryStateElements(state) is { Count: > 0 } items
            ? Compare(manifest, newManifest, TestFor(items))
            : ManifestSufficiency.ManifestSufficient;

    /// <summary>All that the player needs is in memory.</summary>
    public virtual bool IsDLCLoaded(bool currentOnly) => GetBackGroundRequiredItems(currentOnly)?.TrueForAll(JXAssetManager.IsBundleLoaded) ?? true;

    /// <summary>
    /// An empty name returns without a log entry; a name that isn't found, or a missing manifest,
    /// is logged at the given level.
    /// </summary>
    private ManifestGroup? Find(DlcFrameworkConfig config, string? name, JXDebugLog.LogLevel level = JXDebugLog.LogLevel.ERROR)
    {
        if (string.IsNullOrEmpty(name)) return null;
        var group = config.Manifest?.GetGroupByName(name);
        if (group == null) JXDebugLog.SplunkLog("Missing manifest group for " + GetFeatureName(), "DLCSystem", "", level);
        return group;
    }

    /// <summary>
    /// Binds the list, so that Compare can put the same question to either manifest.
    /// </summary>
    private ManifestTest TestFor(List<string> items) => (manifest, out reason) => IsManifestSufficientForCollectionItems(manifest, items, out reason);

    private bool IsManifestSufficientForCollectionItems(Manifest? manifest, List<string> items, out string reason)
    {
        var name = GetAssetGroupName();
        var group = string.IsNullOrEmpty(name) ? null : manifest?.GetGroupByName(name);
        // The order matters, because FindMissing reads the files without a null test. It compares
        // the start of the whole path: the item "a" is met by "a.bundle" and "ab.bundle" but not
        // by "x/a.bundle", although the batches would match that last one by its base name.
        reason = manifest == null ? "NullManifest"
            : string.IsNullOrEmpty(name) ? "EmptyTier01Name"
            : group == null ? "Missing manifest group!"
            : group.Files == null ? "MissingGroupFiles " + name
            : FindMissing(group, items) is { } missing ? "UnableToFindItem " + missing : "";
        return reason == "";
    }
}
