using System.Collections;
using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Qkit.Services.Track;

/// <content>What comes, and what goes.</content>
public sealed partial class FacebookGiftingManager
{
    private const string kInboxRequest = "inbox_request";
    private const float SecondsOfTryingAgain = 600;

    /// <summary>Requests that lie in the letter box already, though the publisher may still have them.</summary>
    private HashSet<string> _taken = [];

    /// <summary>Writers whom the circle was asked for by name: it has more people than it names by itself.</summary>
    private readonly HashSet<string> _sought = [];

    /// <summary>What the player has sent last, until there is an answer.</summary>
    private (string What, string Once, float Since)? _unanswered;

    /// <summary>Somebody was sent something.</summary>
    public static event Action<string, int>? OnGiftRequestSent;

    /// <summary>
    /// Sends a letter. The answer says who gets it; it is null when nobody could be asked. Whoever gets it has to wait until he can be sent the next one.
    /// </summary>
    /// <param name="feature">Under what it counts for that; the kind of the letter, if empty.</param>
    /// <param name="once">Sent again with the same, it still arrives only once.</param>
    public Task<List<string>?> SendRequestsToInbox(IReadOnlyList<string> userIds, InboxItem item, string feature = "", string? once = null)
    {
        var stats = new Dictionary<string, string>(item.CustomData);
        stats.TryAdd("Category", item.CircleCategory ?? "");
        return Send(userIds, new JsonMap
        {
            ["type"] = kInboxRequest,
            ["inboxItemType"] = ((int)item.ItemType).ToString(CultureInfo.InvariantCulture),
            ["pingPongCounter"] = item.PingPongCounter.ToString(CultureInfo.InvariantCulture),
            ["customData"] = InboxItem.SerializeDict(item.CustomData),
        }, feature is { Length: > 0 } ? feature : $"inbox_{item.ItemType}", stats, once);
    }

    /// <summary>Sends something that is no letter: an invitation. The answer is as for <see cref="SendRequestsToInbox"/>.</summary>
    /// <param name="stats">Under what it is counted.</param>
    public Task<List<string>?> SendNormalRequests(IReadOnlyList<string> userIds, string feature, Dictionary<string, string> stats) =>
        Send(userIds, new JsonMap { ["type"] = kNormalRequest }, feature, new(stats) { ["Category"] = "invite_interstitial_MFS" });

    /// <summary>Under what somebody is remembered here: a player by his number, the others by their names.</summary>
    public static string? KeyOf(Friend? friend) => friend?.isAppUser == true ? friend.PlayerID : friend?.Name;

    /// <summary>
    /// Looks what has come, once it is known who has written: a full box keeps what friends have sent. The publisher keeps a request until it stands
    /// in a written save, and one that he still has after that isn't taken in again.
    /// </summary>
    public IEnumerator GetAppRequests()
    {
        if (!SocialManager.FriendSummariesLoaded || InboxManager.Instance.OrNull() is not { } inbox) yield break;
        inbox.SendAnswers();
        var answer = GameFacebookWrapper.GetRequests("me");
        yield return Wait.For(answer);
        if (answer.Result is not { } requests) yield break;
        _taken.IntersectWith(requests.Select(static request => OrvaneUtil.GetOrDefault(request, "id", "")!));
        var writers = requests.Select(static request => SenderOf(request))
            .Concat(inbox.InboxItems.Where(static letter => letter.CircleCategory != null).Select(static letter => letter.FromId));
        string[] strangers = [.. writers.Where(writer => writer != "" && SocialManager.GetFriendByUserId(writer) == null && _sought.Add(writer))];
        if (strangers.Length > 0) yield return GameFacebookWrapper.MeetWriters(strangers);
        foreach (var request in requests.AsEnumerable().Reverse()) TakeIn(request, inbox);
        if (_taken.Count == 0) yield break;
        JXGameManager.SaveUserBlobImmediate(true);
        if (JXGameManager.UserBlobSaveRequested) yield break; // it couldn't be written
        foreach (var request in _taken.ToArray()) yield return Wait.For(GameFacebookWrapper.DeleteRequest(request));
    }

    private async Task<List<string>?> Send(IReadOnlyList<string> userIds, JsonMap data, string feature, Dictionary<string, string> stats, string? once = null)
    {
        if (!SocialManager.IsFacebookAuthenticated) return null;
        data["fromPlayerId"] = JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture);
        once ??= OnceOf($"{feature} {string.Join(' ', userIds)}");
        var reached = await GameFacebookWrapper.Request(userIds, data, once);
        if (reached != null && _unanswered?.Once == once) _unanswered = null;
        if (reached is not { Count: > 0 } || !this.Exists()) return reached;
        foreach (var userId in reached)
        {
            // Older games took some for known who don't play.
            if (SocialManager.GetFriendByUserId(userId) is { isAppUser: false }) friendsCheckedForInvites.Remove(userId);
            if (KeyOf(SocialManager.GetFriendByUserId(userId)) is not { Length: > 0 } key) continue;
            SetFeatureCooldown(key, feature, JXTime.CurrentUnix());
            SetGlobalCooldown(key, JXTime.CurrentUnix());
        }

        JXGameManager.RequestSaveUserBlob();
        OnGiftRequestSent.Tell(kInboxRequest, reached.Count);
        StatManager.TrackCount("hud_clicks", "social", "gifting", feature, "click_send", $"{reached.Count}", 1);
        TrackInvite(reached, stats);
        CountRequest(reached, data);
        CallReceivers(reached, data);
        return reached;
    }

    /// <summary>Without an answer it may have arrived all the same: when he tries again, it counts as the same.</summary>
    private string OnceOf(string what)
    {
        if (_unanswered is not { } last || last.What != what || StageClock.UnscaledNow - last.Since > SecondsOfTryingAgain)
            _unanswered = (what, Guid.NewGuid().ToString("N"), StageClock.UnscaledNow);
        return _unanswered!.Value.Once;
    }

    /// <summary>Whose game is open finds it at once.</summary>
    private static void CallReceivers(List<string> userIds, JsonMap data)
    {
        PushNotificationType? call = (InboxItemType)OrvaneUtil.GetOrDefault(data, "inboxItemType", -1) switch
        {
            InboxItemType.AskForLives or InboxItemType.GameFriendAskingLife => PushNotificationType.AskForLife,
            InboxItemType.LivesReceived or InboxItemType.SendLifeToGameFriend => PushNotificationType.SendLives,
            InboxItemType.SendMoves => PushNotificationType.SendMoves,
            InboxItemType.MarzelBarReceived => PushNotificationType.MarzelBar,
            _ => null,
        };
        if (call is { } type)
            NotificationManager.SendPushNotificationsToPlayerIds(
                userIds.Select(static id => SocialManager.GetFriendByUserId(id)?.PlayerID).OfType<string>(),
                type);
    }

    /// <summary>An invitation, or something to have; who only asks for something gives nothing.</summary>
    private static void CountRequest(List<string> userIds, JsonMap data)
    {
        long[] players = [.. userIds.Select(static id =>
            long.TryParse(SocialManager.GetFriendByUserId(id)?.PlayerID, NumberStyles.None, CultureInfo.InvariantCulture, out var player) ? player : 0)
            .Where(static player =>
                player > 0)];
        if (data["type"] is kNormalRequest)
        {
            StatManager.TrackEvent(new QTrackFriendList
            {
                Action = QTrackFriendList.EAction.Created, Group = QTrackFriendList.EGroup.Invite, Channel = QTrackFriendList.EChannel.GameClient,
                Sender = JXGameManager.PlayerID, Recipient = players,
            });
        }
        else if ((InboxItemType)OrvaneUtil.GetOrDefault(data, "inboxItemType", -1) is var gift && InboxItem.IsHelp(gift))
        {
            foreach (var userId in userIds) InboxManager.Instance.OrNull()?.CountHelpTo(SocialManager.GetFriendByUserId(userId)?.PlayerID ?? userId);
            StatManager.TrackEvent(
                new QTrackGifts
                {
                    RelationshipType = QTrackGifts.ERelationshipType.Friend,
                    Gift = gift.ToString(),
                    PlayerId = JXGameManager.PlayerID,
                    TargetPlayerIds = players
                });
        }
    }

    /// <summary>Whose account isn't known counts by a number below 0.</summary>
    private static void TrackInvite(List<string> userIds, Dictionary<string, string> stats)
    {
        var unknown = 0;
        StatManager.TrackMessage(
            [.. userIds.Select(id =>
                long.TryParse(SocialManager.GetFriendByUserId(id)?.SNQID, NumberStyles.None, CultureInfo.InvariantCulture, out var account)
                    ? account
                    : --unknown)],
            "request",
            "sent", stats["Category"],
            stats.GetValueOrDefault("Subcategory", "first_send"),
            stats.GetValueOrDefault("Creative", ""),
            stats.GetValueOrDefault("Genus", ""));
    }

    private static string SenderOf(JsonMap request) => OrvaneUtil.GetDictionary(request, "from") is { } from ? OrvaneUtil.GetOrDefault(from, "id", "") : "";

    /// <summary>Not what lies there already, nor what this game doesn't understand: that stays with the publisher.</summary>
    private void TakeIn(JsonMap request, InboxManager inbox)
    {
        if (OrvaneUtil.GetOrDefault(request, "id", "") is not { Length: > 0 } id
            || SenderOf(request) is not { Length: > 0 } sender
            || Json.Deserialize(OrvaneUtil.GetOrDefault(request, "data", "")) is not JsonMap data
            || OrvaneUtil.GetOrDefault(data, "type", "") != kInboxRequest) return;
        var type = (InboxItemType)OrvaneUtil.GetOrDefault(data, "inboxItemType", -1);
        if (InboxItem.Create(type, sender, 0) is not { CircleCategory: not null } || !_taken.Add(id)) return;
        inbox.AddInboxItem(sender, type, OrvaneUtil.GetOrDefault(data, "pingPongCounter", 0), OrvaneUtil.GetOrDefault(data, "customData", ""));
    }
}
