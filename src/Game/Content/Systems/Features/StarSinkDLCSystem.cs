/*
 * Supplies the feature base with the manifest groups, the feature name and the extra boot file of
 * one feature, and asks for its tier 0 content to be forced as long as StarSinkManager reports
 * that it exists.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class StarSinkDLCSystem(Component coroutineHost) : FeatureDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "star_sink_feature";
    private const string MANIFEST_ASSET_GROUP = "starsink";
    private const string MANIFEST_TIER0_GROUP = "starsink_tier0";

    public override string GetTier0GroupName() => MANIFEST_TIER0_GROUP;

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;

    public override HashSet<string> GetTier0CustomFiles() => ["starsink_data.bundle"];

    public override bool ShouldForceTier0DownloadAndLoad() => StarSinkManager.Instance.Exists();
}
