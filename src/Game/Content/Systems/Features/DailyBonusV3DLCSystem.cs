/*
 * Fetches the daily login bonus, with tier 1 and game state batches for eligible players alone.
 * Tier 1 asks for the bundles of dailyloginv3 even if they aren't on the machine, where the base
 * class takes only what is. New manifest and background have no such gate, so the content can
 * arrive before the player is eligible.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class DailyBonusV3DLCSystem(Component coroutineHost) : FeatureDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "daily_login_v3";
    private const string MANIFEST_ASSET_GROUP = "dailyloginv3";
    private const string MANIFEST_TIER0_GROUP = "dailyloginv3_tier0";

    public override string GetTier0GroupName() => MANIFEST_TIER0_GROUP;

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;

    /// <summary>
    /// A missing manager counts as not eligible.
    /// </summary>
    private static bool IsEligible => DailyBonusManagerV3.Instance.OrNull() is { IsFeatureEligible: true };

    /// <summary>The bonus greets the player at once, so the title waits for it.</summary>
    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) =>
        IsEligible ? Take(BatchOf(config, FEATURE_NAME + "_Tier1_Batch", AssetGroupIn(config), static file => file.IsBundle)) : null;

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        IsEligible ? base.CreateBatchForGameState(config, state, differentManifest) : null;
}
