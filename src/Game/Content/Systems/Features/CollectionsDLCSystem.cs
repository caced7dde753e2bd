/*
 * Fetches the "collection" group through FeatureDLCSystem and holds back tier 1 until the level
 * lock is passed.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class CollectionsDLCSystem(Component coroutineHost) : FeatureDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "Collection";
    private const string MANIFEST_ASSET_GROUP = "collection";

    public override string GetTier0GroupName() => "";

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;

    /// <summary>
    /// The lock stops this batch alone; those for game state, new manifest and background are made
    /// as in the base class.
    /// </summary>
    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) =>
        CollectionsManager.HasPassedLevelLock ? base.CreateTier1Batch(config, differentManifest) : null;
}
