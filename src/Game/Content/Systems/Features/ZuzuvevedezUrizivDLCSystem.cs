/*
 * Supplies the feature base with the manifest groups, the feature name and the extra boot file of
 * one feature, and decides when its tier 0 content is forced.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class ZuzuvevedezUrizivDLCSystem(Component coroutineHost) : FeatureDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "choco_champs_feature";
    private const string MANIFEST_ASSET_GROUP = "durezerovizarudaruve";
    private const string MANIFEST_TIER0_GROUP = "durezerovizarudaruve_tier0";

    public override string GetTier0GroupName() => MANIFEST_TIER0_GROUP;

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;

    public override HashSet<string> GetTier0CustomFiles() => ["durezerovizarudaruve_data.bundle"];

    /// <summary>
    /// Both must hold; the teaser test is read once the manager is known to exist.
    /// </summary>
    public override bool ShouldForceTier0DownloadAndLoad() =>
        ZuzuvevedezUrizivFeatureManager.Instance.Exists() && ZuzuvevedezUrizivFeatureManager.IsTeaserEligible;
}
