using System.Collections;
using Orvane.Core.JsonUtil;

/// <content>Who was invited, and came.</content>
public sealed partial class FacebookGiftingManager
{
    private const string kNormalRequest = "normal_request";
    private const float SecondsUntilInvites = 5;

    /// <summary>Players of whom it is known whether the player has brought them.</summary>
    private HashSet<string> _friendsCheckedForInvites = [];
    private Routine? _invites;

    public static bool InviteEnabled => (int)JXProtoDatabase.GetSetting("inviteinterstitial_master_enabled") > 0;

    /// <summary>In gold, for everybody who comes.</summary>
    public static int InviteRewardAmount => InviteEnabled ? JXProtoDatabase.GetSetting("inviteinterstitial_master_reward_amount") : 0;

    private void OnFriendsReady(bool error)
    {
        if (!error && _invites is not { IsDone: false }) _invites = StartRoutine(RewardPlayerForInvites());
    }

    /// <summary>An invitation stays where it was sent. Each friend is asked about once, and only a good answer counts.</summary>
    private IEnumerator RewardPlayerForInvites()
    {
        yield return Wait.Seconds(SecondsUntilInvites);
        foreach (var friend in SocialManager.AppUserFriends.Values)
        {
            if (friend.UserId is not { } userId || _friendsCheckedForInvites.Contains(userId)) continue;
            var asked = GameFacebookWrapper.GetRequests(userId);
            yield return Wait.For(asked);
            if (asked.Result is not { } requests || InboxManager.Instance.OrNull() is not { } inbox) yield break;
            _friendsCheckedForInvites.Add(userId);
            if (InviteRewardAmount > 0 && requests.Exists(IsInvitation)) inbox.AddInboxItem(userId, InboxItemType.RewardFromInvite, 0);
            JXGameManager.RequestSaveUserBlob();
        }
    }

    private static bool IsInvitation(JsonMap request) => Json.Deserialize(OrvaneUtil.GetOrDefault(request, "data", "")) is JsonMap data && OrvaneUtil.GetOrDefault(data, "type", "") == kNormalRequest;
}
