/// <summary>No lives left: one for a clip.</summary>
public class WatchToEarnOutOfLivesManager : WatchToEarn
{
    public const string AD_PLACEMENT = "rewardedvideo_OOL";

    private const string STAT_KINGDOM = "out_of_lives";
    private const string Offer = "w2e_master_OOL_";

    public static WatchToEarnOutOfLivesManager? Instance => JXGlobals.GetManager<WatchToEarnOutOfLivesManager>();

    protected override bool _enabled => JXProtoDatabase.GetSetting(Offer + "Enabled") == 1;
    protected override int _levelLock => JXProtoDatabase.GetSetting(Offer + "Level_Lock");
    protected override int _varioDecile => JXProtoDatabase.GetSetting(Offer + "LTNP_Decile");
    protected override int _frequencyCap => JXProtoDatabase.GetSetting(Offer + "Frequency_Cap");

    public override bool MeetsSurfacingRequirements(bool shouldLog = true, bool isSourceLevelLoss = false) =>
        !(GameLivesManager.Instance.OrNull()?.GetLivesCount() > 0) && base.MeetsSurfacingRequirements(shouldLog);

    public bool Enabled()
    {
        var meets = MeetsSurfacingRequirements();
        if (RewardedAdManager.Instance.OrNull()?.AdsAvailable(AD_PLACEMENT) != true) return false;
        TrackStat(STAT_ELIGIBLE_PHYLUM, "5_ad_inventory");
        if (!meets) return false;
        TrackStat(STAT_ELIGIBLE_PHYLUM, "display");
        return true;
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        _kingdomId = STAT_KINGDOM;
    }
}
