/*
 * Puts the adventure event's batches behind IsFeatureOn, which asks the manager anew at each call
 * and counts a missing manager as off. Tier 1, game state, new manifest and background give null
 * while it is off and otherwise run the base class. The boot batch has no such gate: the base
 * class still takes from AdventureEvent_tier0 what is already on the machine.
 */
using Orvane.Glenmark.DLC;

namespace MarzelMatch.DLC.GameDLCSystems;

/// <summary>Nothing of it is fetched while the event isn't open to the player.</summary>
public sealed class AdventureEventDLCSystem(Component coroutineHost) : FeatureDLCSystem(coroutineHost)
{
    private const string FEATURE_NAME = "AdventureEvent";
    private const string MANIFEST_ASSET_GROUP = "AdventureEvent";
    private const string MANIFEST_TIER0_GROUP = "AdventureEvent_tier0";

    public override string GetTier0GroupName() => MANIFEST_TIER0_GROUP;

    public override string GetAssetGroupName() => MANIFEST_ASSET_GROUP;

    public override string GetFeatureName() => FEATURE_NAME;

    public bool IsFeatureOn => AdventureEventFeatureManager.Instance.OrNull() is { IsFullFeatureEligible: true };

    /// <summary>
    /// The base class asks this while building tier 1, so an open event gets its small group whole.
    /// </summary>
    public override bool ShouldForceTier0DownloadAndLoad() => IsFeatureOn;

    public override Batch? CreateTier1Batch(DlcFrameworkConfig config, bool differentManifest) =>
        IsFeatureOn ? base.CreateTier1Batch(config, differentManifest) : null;

    public override Batch? CreateBatchForGameState(DlcFrameworkConfig config, DlcGameState? state, bool differentManifest) =>
        IsFeatureOn ? base.CreateBatchForGameState(config, state, differentManifest) : null;

    public override Batch? CreateBatchForNewManifest(DlcFrameworkConfig config) => IsFeatureOn ? base.CreateBatchForNewManifest(config) : null;

    public override Batch? CreateBatchForBackgroundFetch(DlcFrameworkConfig config) => IsFeatureOn ? base.CreateBatchForBackgroundFetch(config) : null;
}
