using System.Collections;
using Orvane.Core.JsonUtil;

/// <content>Who was invited, and came.</content>
public sealed partial class FacebookGiftingManager
{
    private const string kNormalRequest = "normal_request";
    private const float SecondsUntilInvites = 5;

    /// <summary>Friends of whom it is known whether the player has brought them: since when.</summary>
    private readonly Dictionary<string, long> friendsCheckedForInvites = [];
    private Routine? _invites;

    private void OnFriendsReady(bool error)
    {
        if (!error && _invites is not { IsDone: false }) _invites = StartRoutine(RewardPlayerForInvites());
    }

    /// <summary>An invitation stays where it was sent. Of those whom the player has invited each is asked about once, and only a good answer counts.</summary>
    private IEnumerator RewardPlayerForInvites()
    {
        yield return Wait.Seconds(SecondsUntilInvites);
        foreach (var friend in SocialManager.AppUserFriends.Values)
        {
            if (friend.UserId is not { } userId
                || friendsCheckedForInvites.ContainsKey(userId)
                || GetFeatureCooldown(friend.Name ?? "", MFSModelSendInvites.Feature) == 0)
                continue;
            var asked = GameFacebookWrapper.GetRequests(userId);
            yield return Wait.For(asked);
            if (asked.Result is not { } requests || InboxManager.Instance.OrNull() is not { } inbox || InviteRewardManager.Instance.OrNull() is not { } rewards)
                yield break;
            if (!friendsCheckedForInvites.TryAdd(userId, JXTime.CurrentUnix())) continue; // a save has come meanwhile
            if (InviteRewardManager.InviteRewardsEnabled && requests.Exists(IsInvitation))
            {
                rewards.QueueSingleReward(userId);
                inbox.AddInboxItem(userId, InboxItemType.RewardFromInvite, InboxItem.NewGift);
            }

            JXGameManager.RequestSaveUserBlob();
        }
    }

    private static bool IsInvitation(JsonMap request) =>
        Json.Deserialize(OrvaneUtil.GetOrDefault(request, "data", "")) is JsonMap data && OrvaneUtil.GetOrDefault(data, "type", "") == kNormalRequest;
}
