/// <summary>
/// A link that the game was opened with names a campaign, and the publisher knows what that gives to whom. The player gets it once, at home. The
/// link comes from outside: it names a campaign and can do nothing else.
/// </summary>
public partial class IncentivizedLinksManager : Manager<IncentivizedLinksManager>, IUserBlobCallbacks2
{
    private const string Switch = "incentivized_links_ON";

    /// <summary>From the last link; empty once its fate is known.</summary>
    private static string _activeCampaign = "";

    private static bool _campaignGrantDelayed;

    private bool _isRewardShown;

    private static bool IsAtHome => Instance.Exists() && TransitionManager.Instance.OrNull() is { IsRoomState: true } && !FTUEManager.AnyFTUEActive;

    /// <summary>The text behind "campaign=", up to the next "&amp;"; null for a link that names none.</summary>
    public static string? FindCampaign(string link)
    {
        var start = link.IndexOf("campaign", StringComparison.Ordinal);
        return start >= 0 && link[start..].Split('&')[0].Split('=') is [_, var name] && name.Trim('.') != "" ? name : null;
    }

    public static void ParseCampaign(string? link)
    {
        if (string.IsNullOrEmpty(link)) Log("ParseCampaign: received null/empty uri");
        else if (!link.Contains("campaign", StringComparison.Ordinal)) Log("ParseCampaign: uri does not contain campaign key");
        else if (FindCampaign(link) is not { } campaign) Log("ParseCampaign: misformatted campaign info");
        else
        {
            SetActiveCampaign(campaign);
            StatManager.TrackMessageClick(JXGameManager.PlayerID, "email", "", "", "", campaign);
        }
    }

    public static void SetActiveCampaign(string campaign)
    {
        _activeCampaign = campaign;
        _campaignGrantDelayed = !IsAtHome;
        if (!_campaignGrantDelayed) Instance!.GrantActiveCampaign();
    }

    public static string GetActiveCampaign() => _activeCampaign;

    public static List<string> GetClaimedCampaigns() => Instance.OrNull() is { } links ? [.. links._linksRewarded.Keys] : [];

    protected override void OnCreated()
    {
        base.OnCreated();
        GameNotifications.OnRoomScenesLoadComplete.Subscribers += OnEnterMap;
    }

    protected override void OnDestroyed() => GameNotifications.OnRoomScenesLoadComplete.Subscribers -= OnEnterMap;

    private static void Log(string message) => JXDebugLog.SplunkLog($"{nameof(IncentivizedLinksManager)}::{message}", JXDebugLog.ErrorType.IncentivizedLinks);

    /// <summary>What an earlier link gave goes first.</summary>
    private void OnEnterMap(object? sender, EventArgs args)
    {
        if (GameRewardManager.Instance.OrNull() is { } rewards && rewards.HasPendingRewards(SourceType.IncentivizedLink))
        {
            if (!_isRewardShown) TryShowRewardInterstitial(rewards.GetPendingRewards(SourceType.IncentivizedLink));
        }
        else if (_campaignGrantDelayed)
        {
            _campaignGrantDelayed = false;
            GrantActiveCampaign();
        }
    }

    private void GrantActiveCampaign()
    {
        if (_activeCampaign == "") return;
        if (!Packages.IsOnline) Refuse(LinkFailure.Offline);
        else if (!JXProtoDatabase.GetSetting(Switch)) Refuse(LinkFailure.Expired);
        else if (_linksRewarded.ContainsKey(_activeCampaign)) Refuse(LinkFailure.Claimed);
        else AskForCampaign(_activeCampaign);
    }

    private void Refuse(LinkFailure failure)
    {
        ShowLinkFailure(failure);
        _activeCampaign = "";
    }

    /// <summary>It is in the save before anybody sees it: whatever happens then, he has it once.</summary>
    private void Grant(CampaignEntry campaign)
    {
        if (GameRewardManager.Instance.OrNull() is not { } manager || !_linksRewarded.TryAdd(campaign.Name, campaign)) return;
        var rewards = GameRewardManager.ParseRewards(campaign.Reward, SourceType.IncentivizedLink);
        foreach (var reward in rewards) manager.AddPendingReward(reward);
        JXGameManager.SaveUserBlobImmediate(true);
        TryShowRewardInterstitial(rewards);
    }

    /// <summary>Who isn't at home finds it there.</summary>
    private void TryShowRewardInterstitial(List<GameReward> rewards)
    {
        if (TransitionManager.Instance.OrNull() is { IsRoomState: false } || InterstitialManager.Instance.OrNull() is not { } cards) return;
        _isRewardShown = true;
        cards.QueueRewardInterstitial(
            new List<GameReward>(rewards),
            new Taxonomy("ilink_grant", "view", null, null, GameProgressManager.GetLastUnlockedLevelName()),
            null,
            (Action<GenericGameGrantDialog>)OnCollected,
            true);
    }

    private void OnCollected(GenericGameGrantDialog dialog)
    {
        _isRewardShown = false;
        StatManager.TrackCount(dialog.Counter, dialog.Kingdom, "click_collect", dialog.ClassValue, dialog.Family, dialog.Genus, dialog.Val);
    }
}
