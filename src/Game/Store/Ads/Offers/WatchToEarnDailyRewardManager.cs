/// <summary>A few clips a day, each paying more than the last.</summary>
public class WatchToEarnDailyRewardManager : WatchToEarn
{
    public const string AD_PLACEMENT = "rewardedvideo_PremiumCurrencyDailyDrip";

    private const string STAT_KINGDOM = "daily_reward";
    private const string Offer = "w2e_master_DailyReward_";

    public static WatchToEarnDailyRewardManager? Instance => JXGlobals.GetManager<WatchToEarnDailyRewardManager>();

    public bool CheckIfAdAvailable => RewardedAdManager.Instance.OrNull()?.AdsAvailable(AD_PLACEMENT) == true;

    protected override bool _enabled => JXProtoDatabase.GetSetting(Offer + "Enabled") == 1;
    protected override int _levelLock => JXProtoDatabase.GetSetting(Offer + "Level_Lock");
    protected override int _varioDecile => JXProtoDatabase.GetSetting(Offer + "LTNP_Decile");
    protected override int _frequencyCap => JXProtoDatabase.GetSetting(Offer + "Frequency_Cap");

    /// <param name="isHud">Asked by the room; otherwise by the store.</param>
    public bool Enabled(bool isHud, bool shouldLog)
    {
        if (!MeetsSurfacingRequirements(shouldLog) || !CheckIfAdAvailable) return false;
        if (shouldLog)
        {
            RewardedAdManager.Instance.OrNull()?.DidOfferAd(AD_PLACEMENT);
            TrackStat(STAT_ELIGIBLE_PHYLUM, "5_ad_inventory");
        }

        TrackStat(STAT_ELIGIBLE_PHYLUM, "display", isHud ? "hud" : "store");
        return true;
    }

    /// <summary>What the next clip pays; none when the list is at its end.</summary>
    public GameReward? GetCurrentReward() =>
        GameRewardManager.ParseRewards(JXProtoDatabase.GetSetting(Offer + "Reward"), SourceType.W2E).ElementAtOrDefault(GetPaidCountToday());

    protected override void OnCreated()
    {
        base.OnCreated();
        _kingdomId = STAT_KINGDOM;
    }
}
