/// <summary>Before a level: a helper to take along, for a clip. Which one is a surprise.</summary>
public class PrelevelPowerupWatchToEarn : WatchToEarn
{
    public const string AD_PLACEMENT = "prelevel_powerup_ad";

    private const int LevelLockWithoutHelpers = 17;

    public static PrelevelPowerupWatchToEarn? Instance => JXGlobals.GetManager<PrelevelPowerupWatchToEarn>();

    protected override bool _enabled => JXProtoDatabase.GetSetting("prelevel_powerup_w2e_enabled");

    /// <summary>The player has met the first helper.</summary>
    protected override int _levelLock =>
        PrelevelPowerupManager.Instance.OrNull() is { LevelUnlockDict: { Count: > 0 } unlocks } ? unlocks.GetAt(0).Value : LevelLockWithoutHelpers;

    protected override int _varioDecile => -1;
    protected override int _frequencyCap => JXProtoDatabase.GetSetting("prelevel_powerup_w2e_frequency");

    public bool CheckRequirements() => MeetsSurfacingRequirements() && RewardedAdManager.Instance.OrNull()?.AdsAvailable(AD_PLACEMENT) != false;

    public bool ShouldShow()
    {
        if (!CheckRequirements()) return false;
        RewardedAdManager.Instance.OrNull()?.DidOfferAd(AD_PLACEMENT);
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _kingdomId = "pre_level_powerup";
    }
}
