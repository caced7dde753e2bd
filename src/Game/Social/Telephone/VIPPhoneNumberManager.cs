using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;

/// <summary>
/// Whether the host of a server may call the player. He is asked only where the host wants that, and what he leaves goes to the host alone: here stands how
/// often he was asked.
/// </summary>
public sealed class VIPPhoneNumberManager : Manager<VIPPhoneNumberManager>, IUserBlobCallbacks2
{
    private const string VipFeatureEnabledSetting = "vip_phone_number_enabled";
    private const string CoinRewardAmountSetting = "vip_phone_number_coin_reward_amount";
    private const string DialogCooldownDaysSetting = "vip_phone_number_dialog_cooldown_days";
    private const string DialogMaxViewsSetting = "vip_phone_number_dialog_max_views";
    private const string LAST_TIME_VIEWED = "lastTimeViewed";
    private const string VIEW_COUNT = "viewCount";
    private const string REWARD_GRANTED = "rewardGranted";
    private const long SecondsOfDay = 86400;

    private long _lastTimeViewed;
    private int _viewCount;
    private bool _rewardGranted;

    public static int CoinAmount => JXProtoDatabase.GetSetting(CoinRewardAmountSetting);

    private static long SecondsOfRest => JXProtoDatabase.GetSetting(DialogCooldownDaysSetting) * SecondsOfDay;

    private bool InCooldown => _lastTimeViewed > 0 && !new Rest(_lastTimeViewed + SecondsOfRest, SecondsOfRest).IsOver(JXTime.CurrentServerTimeWithOffset);

    /// <summary>The game's own publisher has no host who could call.</summary>
    public bool ShouldShowVipDialog => OrvaneServicesUrls.Server != null && JXProtoDatabase.GetSetting(VipFeatureEnabledSetting) == 1 && !_rewardGranted
        && _viewCount < JXProtoDatabase.GetSetting(DialogMaxViewsSetting) && !InCooldown && Packages.IsOnline;

    /// <summary>Whom the circle knows needn't say what he is called.</summary>
    public static void ShowVipDialog() => VIPPhoneNumberState.CreateAndPushState(
        CoinAmount,
        SocialManager.IsFacebookAuthenticated ? SocialManager.PlayerName : null,
        SocialManager.IsFacebookAuthenticated ? GameFacebookWrapper.PictureURL : null);

    /// <summary>He has seen the sheet, whatever he did with it.</summary>
    public void TrackViews()
    {
        (_lastTimeViewed, _viewCount) = (JXTime.CurrentServerTimeWithOffset, _viewCount + 1);
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>
    /// False when the host hasn't said that he has it: the answer may have been lost. What it brings is the player's at once, whatever has become of
    /// the sheet meanwhile.
    /// </summary>
    public async Task<bool> Send(string phoneNumber, string name)
    {
        if (!await StatManager.TrackVIPAssociate(phoneNumber, name)) return false;
        if (this.Exists() && !_rewardGranted) GrantVipReward();
        return true;
    }

    public BlobSaveDictionary GetBlobDataToSave() =>
        new() { { LAST_TIME_VIEWED, _lastTimeViewed }, { VIEW_COUNT, _viewCount }, { REWARD_GRANTED, _rewardGranted } };

    public void RestoreFromBlobData(JsonMap data)
    {
        _lastTimeViewed = OrvaneUtil.GetOrDefault(data, LAST_TIME_VIEWED, _lastTimeViewed);
        _viewCount = OrvaneUtil.GetOrDefault(data, VIEW_COUNT, _viewCount);
        _rewardGranted = OrvaneUtil.GetOrDefault(data, REWARD_GRANTED, _rewardGranted);
    }

    private void GrantVipReward() => JXGameManager.SaveTogether(() =>
    {
        _rewardGranted = true;
        var reason = StatManager.econReasonField("vip_phone_number", "reward_for_vip_phone_num", "", "", "", "", "", "", $"{CoinAmount}");
        if (CoinAmount > 0) JXInventoryManager.Instance.OrNull()?.Credit(GameProtoDatabase.GetHardCostCurrencyName(), CoinAmount, reason);
    });
}
