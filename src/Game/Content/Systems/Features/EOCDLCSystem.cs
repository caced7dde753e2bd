/*
 * Fetches the end-of-content feature through FeatureDLCSystem, with one more file for the boot and
 * a condition for forcing the small group.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class EOCDLCSystem(Component coroutineHost) : FeatureDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "EOC";
    private const string MANIFEST_ASSET_GROUP = "eoc";
    private const string MANIFEST_TIER0_GROUP = "eoc_tier0";

    public override string GetTier0GroupName() => MANIFEST_TIER0_GROUP;

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;

    /// <summary>
    /// A bundle is neither text nor proto data, so the boot would pass it over if it weren't named
    /// here.
    /// </summary>
    public override HashSet<string> GetTier0CustomFiles() => ["eoc_data.bundle"];

    /// <summary>
    /// Without a manager the static checks aren't made and nothing is forced.
    /// </summary>
    public override bool ShouldForceTier0DownloadAndLoad() =>
        EndOfContentFeatureManager.Instance.Exists()
            && EndOfContentFeatureManager.IsExperimentEnabled
            && EndOfContentFeatureManager.IsWithinEligibleRangeFromEoc();
}
