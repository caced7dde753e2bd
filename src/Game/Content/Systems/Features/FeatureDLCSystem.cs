/*
 * Builds a feature's batches from two groups of the manifest, whose names the derived class gives.
 * The boot takes chosen files of the small group that are already here. Tier 1 takes what is here
 * of the asset group, and the small group whole if that is forced; the other batches ask for the
 * whole asset group. Once a background fetch is complete, its manifest's hash is kept until
 * TakeFetched reports it to a derived class.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>
/// The content of a feature that has no calendar: a group with all that it shows, and mostly a small one with what is wanted from the boot
/// on.
/// </summary>
public abstract class FeatureDLCSystem(Component coroutineHost) : BaseDLCSystem(coroutineHost)
{
    /// <summary>
    /// Set by OnBackgroundComplete, and dropped when TakeFetched has answered or a new background
    /// batch is built.
    /// </summary>
    private string _backgroundManifestDownloadedHash = "";

    /// <summary>By their names: those that the boot takes besides data.</summary>
    private HashSet<string> Tier0CustomFiles => field ??= GetTier0CustomFiles();

    /// <summary>"" when there is none.</summary>
    public abstract string GetTier0GroupName();

    public abstract string GetAssetGroupName();

    public abstract string GetFeatureName();

    public virtual HashSet<string> GetTier0CustomFiles() => [""];

    /// <summary>The small group is worth waiting for on the title.</summary>
    public virtual bool ShouldForceTier0DownloadAndLoad() => false;

    public override Batch? CreateTier0Batch(DlcFrameworkConfig config)
    {
        if (GetTier0GroupName() == "" || config.Manifest?.GetGroupByName(GetTier0GroupName()) is not { } group) return null;
        // Being of the right kind isn't enough: the file must also be here, so a missing one is
        // left out of the boot batch.
        var batch = BatchOf(config, GetFeatureName() + "_Tier0_Batch", group,
            file => (file.IsLoc || file.IsProtoDB || Tier0CustomFiles.Contains(FileNameOf(file))) && IsOnThisMachine(config, group, file));
        fileLoadableCache.Clear();
        return Take(batch);
    }

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest)
    {
        var batch = new Batch(config, GetFeatureName() + "_Tier1_Batch");
        // No check for presence is made here, so files of the small group that are missing are
        // asked for, too. AddWhatIsHere below makes that check for the asset group.
        if (ShouldForceTier0DownloadAndLoad() && config.Manifest?.GetGroupByName(GetTier0GroupName()) is { } small) batch.AddGroupAndDependencies(small);
        AddWhatIsHere(batch, config);
        fileLoadableCache.Clear();
        return Take(batch);
    }

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest)
    {
        // A different manifest lets any state through, even null. For EOC, a state of "DailyLevel"
        // gives null with the same manifest, but the whole "eoc" group with a different one.
        if (state?.Feature != GetFeatureName() && !differentManifest) return null;
        fileLoadableCache.Clear();
        return Take(WholeGroup(config, "_GameState_Batch"));
    }

    /// <summary>
    /// Returned without Take, unlike the batches for boot, tier 1 and game state.
    /// </summary>
    public override Batch? CreateBatchForNewManifest(DlcFrameworkConfig config) => WholeGroup(config, "_NewManifest_Batch");

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) => KeepInBackground(config, () =>
    {
        // An earlier fetch of the same manifest is forgotten first, or TakeFetched could report it
        // while this one is still running.
        _backgroundManifestDownloadedHash = "";
        return WholeGroup(config, "_Background_Batch");
    });

    public override ManifestSufficiency CheckManifestSufficiency(
        Manifest? manifest, Manifest? newManifest, out string manifestInsufficientReason, out string newManifestInsufficientReason) =>
        Compare(manifest, newManifest, IsManifestSufficient, out manifestInsufficientReason, out newManifestInsufficientReason);

    public override ManifestSufficiency CheckManifestSufficiencyForGameState(Manifest? manifest, Manifest? newManifest, DlcGameState? state) =>
        Compare(manifest, newManifest, IsManifestSufficient);

    public virtual bool IsManifestSufficient(Manifest? manifest, out string insufficientReason)
    {
        // Only the asset group is required; a missing small group doesn't count. For EOC the
        // reason would read "Missing AssetGroup eoc". An empty reason means that the manifest
        // suffices.
        insufficientReason =
            manifest == null ? "NullManifest" : manifest.GetGroupByName(GetAssetGroupName()) == null ? "Missing AssetGroup " + GetAssetGroupName() : "";
        return insufficientReason == "";
    }

    /// <summary>All that the feature shows is in memory.</summary>
    public virtual bool IsDLCLoaded() =>
        DLCCoordinatorBase.Instance.OrNull()?.Config?.Manifest?.GetGroupByName(GetAssetGroupName()) is { } group
        && (group.Files ?? []).TrueForAll(static file => !file.IsBundle || JXAssetManager.IsBundleLoaded(file.Path!.Split('.')[0]));

    /// <summary>The background has fetched the whole group of this manifest, and nobody has taken it yet. The answer is given once.</summary>
    protected bool TakeFetched(DlcFrameworkConfig config)
    {
        // A manifest without a hash is refused, and one with another hash leaves the kept one in
        // place for a later call.
        if (config.Manifest?.Hash is not { } hash || _backgroundManifestDownloadedHash != hash) return false;
        _backgroundManifestDownloadedHash = "";
        return true;
    }

    protected override void OnBackgroundComplete() => _backgroundManifestDownloadedHash = backgroundManifestHash ?? "";

    protected ManifestGroup? AssetGroupIn(DlcFrameworkConfig config) => config.Manifest?.GetGroupByName(GetAssetGroupName());

    protected void AddWhatIsHere(Batch batch, DlcFrameworkConfig config)
    {
        // Without an asset group the loop has nothing to run over, so group is not null wherever
        // it is used inside.
        var group = AssetGroupIn(config);
        foreach (var file in group?.Files ?? [])
            if (IsOnThisMachine(config, group!, file)) batch.AddFileAndDependencies(group!, file);
    }

    protected Batch WholeGroup(DlcFrameworkConfig config, string ending) => BatchOf(config, GetFeatureName() + ending, AssetGroupIn(config));

    /// <summary>
    /// Without a slash LastIndexOf gives -1, so the cut starts at 0 and keeps the whole path:
    /// "a/b.bundle" and "b.bundle" both give "b.bundle".
    /// </summary>
    private static string FileNameOf(ManifestFile file) => file.Path![(file.Path!.LastIndexOf('/') + 1)..];
}
