using Orvane.Core.Util;

/// <content>Those who cook together help each other with lives, friends or not.</content>
public sealed partial class CommunityEventManager
{
    private const string Feature = "community";

    /// <summary>0 when he can ask.</summary>
    public long SecondsUntilNextAsk =>
        new Rest(
            (FacebookGiftingManager.Instance.OrNull()?.GetFeatureCooldown(OwnKey, Feature) ?? 0) + GameLivesManager.LIVES_COOLDOWN,
            GameLivesManager.LIVES_COOLDOWN).Left(JXTime.CurrentUnix());

    private static string OwnKey => $"{JXGameManager.PlayerID}";

    /// <summary>Null for whoever doesn't cook with him.</summary>
    public BaseLeaderboardMember? FindMate(string playerId) => LeaderboardHelper.Members.FirstOrDefault(member => member.PlayerId == playerId);

    /// <summary>Asks all of them. Null when they have been asked, or else the text that says why not.</summary>
    public string? AskForLives()
    {
        if (FriendAppendBlobManager.Instance.OrNull() is not { } letters || FacebookGiftingManager.Instance.OrNull() is not { } gifts) return null;
        if (InboxManager.Instance.OrNull()?.InboxItems.Count(static item =>
            item.ItemType == InboxItemType.SendLifeToGameFriend) >= InboxManager.MostLivesOfGameFriends)
            return "CommunityEvent_InboxFull";
        if (GameLivesManager.Instance.OrNull()?.AreLivesFull() == true)
        {
            StatManager.TrackCount("community", "inbox_full", "view", 1);
            return "CommunityEvent_LivesFull";
        }

        gifts.SetFeatureCooldown(OwnKey, Feature, JXTime.CurrentUnix());
        foreach (var member in LeaderboardHelper.Members)
            if (member.PlayerId != OwnKey) _ = letters.AddInboxItemForFriend(member.PlayerId, InboxItemType.GameFriendAskingLife);
        JXGameManager.SaveUserBlobImmediate(true);
        StatManager.TrackCount("community", "ask_lives_click", 1);
        GameNotifications.RaiseCommunityLifeRequested();
        return null;
    }

    /// <summary>Answers the wish that lies in the letter box.</summary>
    public void SendLife(string playerId)
    {
        if (InboxManager.Instance.OrNull() is not { } inbox
            || inbox.Find(playerId, InboxItemType.GameFriendAskingLife) is not { } wish
            || !inbox.ButtonAction(wish))
            return;
        StatManager.TrackCount("community", "send_lives", playerId, 1);
    }
}
