/// <summary>A life for a friend. It costs the player none, and one comes back.</summary>
public sealed class MFSModelSendLives : MFSModel
{
    public override string mfsType => "inbox_SendLives";
    public override string Kingdom => "send_lives_MFS";
    public override string Picture => "heart";

    public override int GetFeatureCooldown() => JXProtoDatabase.GetSetting("sendLifeInterstitial_master_recipient_cooldown") * SecondsOfHour;

    /// <summary>
    /// The longer of the two cooldowns decides, turned back into hours: 7200 and 14400 seconds show
    /// as 4.
    /// </summary>
    public override string GetSubTitle() => QLoc.T2("Dialogs", "MFS_Cost", "hours", Math.Max(GetFeatureCooldown(), GetGlobalCooldown()) / SecondsOfHour);

    /// <summary>
    /// Without an InboxManager the lookup gives null, which compared with true counts as not asked.
    /// </summary>
    public override bool HasAsked(Friend friend) =>
        InboxManager.Instance.OrNull()?.InboxItems.Exists(item => item.ItemType == InboxItemType.AskForLives && item.FromId == friend.UserId) == true;

    protected override async Task<List<string>?> Send(FacebookGiftingManager gifts, IReadOnlyList<string> userIds)
    {
        var reached =
            await gifts.SendRequestsToInbox(userIds, InboxItem.CreateItemFromSelf(InboxItemType.LivesReceived, customData: StatsOf(userIds.Count)), mfsType);
        // Holds user ids, not Friend objects. Null is treated as nobody here, yet is still
        // returned as null below.
        foreach (var friend in reached ?? [])
        {
            // Only for those reached, and after the await: the request of anybody who wasn't
            // reached stays in the letter box.
            InboxManager.Instance.OrNull()?.RemoveInboxItem(friend, InboxItemType.AskForLives); // he has what he has asked for
            GameNotifications.RaiseLeaderboardSendLife(SocialManager.GetFriendByUserId(friend)?.PlayerID, false);
        }

        return reached;
    }
}
