/// <summary>A clip for who is about to be asked about tracking.</summary>
public class IDFAWatchToEarn : WatchToEarn
{
    public const string AD_PLACEMENT = "idfa_ad";

    protected override bool _enabled => JXProtoDatabase.GetSetting("idfa_w2e_enabled");
    protected override int _levelLock => JXProtoDatabase.GetSetting("marzelmatch_idfa_level_lock");
    protected override int _frequencyCap => JXProtoDatabase.GetSetting("idfa_w2e_frequency");
    protected override int _varioDecile => -1;

    public bool CheckRequirements() => MeetsSurfacingRequirements() && RewardedAdManager.Instance.OrNull()?.AdsAvailable(AD_PLACEMENT) != false;
}
