/*
 * Names the daily level's groups for FeatureDLCSystem: the boot takes from daily_level_tier0 only
 * what is already here, while the background fetches daily_level_assets whole.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class DailyLevelDLCSystem(Component coroutineHost) : FeatureDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "DailyLevel";
    private const string MANIFEST_ASSET_GROUP = "daily_level_assets";
    private const string MANIFEST_TIER0_GROUP = "daily_level_tier0";

    public override string GetTier0GroupName() => MANIFEST_TIER0_GROUP;

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;
}
