/// <summary>A clip in place of gold, for who missed a morning early in the week.</summary>
public sealed class DailyBonusV3_WatchToEarn : WatchToEarn
{
    private const string AD_PLACEMENT = "DailyLogin_V3_ad";
    private const int MostInADay = 10;

    protected override bool _usesLTP => false;
    protected override bool _enabled => JXProtoDatabase.GetSetting("dailybonusv3_w2e_enabled");
    protected override int _levelLock => JXProtoDatabase.GetSetting("dailybonusv2_level_lock");
    protected override int _varioDecile => -1;
    protected override int _frequencyCap => MostInADay;

    public bool CheckRequirements() => MeetsSurfacingRequirements() && RewardedAdManager.Instance.OrNull()?.AdsAvailable(AD_PLACEMENT) == true;

    /// <summary>Runs until the clip is over, and says whether it was seen to its end.</summary>
    public Routine Watch(Action<bool> whenOver) => StartRoutine(DisplayAdvertisement(whenOver, AD_PLACEMENT));

    protected override void OnCreated()
    {
        base.OnCreated();
        _kingdomId = "daily_login_v3";
    }
}
