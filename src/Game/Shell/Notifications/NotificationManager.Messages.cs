using System.Globalization;
using Orvane.Core.JsonUtil;
using Orvane.Core.Tasks;
using Orvane.Core.Util;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Messaging;

/// <content>
/// A word to another player's game: that something was sent to him, or that he was overtaken. It hears that over the line to the publisher, looks for
/// itself, and says what it finds. Only whoever hosts can send words.
/// </content>
public partial class NotificationManager
{
    /// <summary>By which it is known when it comes again.</summary>
    public const string SendKey = "sendkey";

    public const string Rewards = "Rewards";

    private const string Line = "pn";
    private const int LongestWord = 200;

    public static void SendPushNotificationToFriend(Friend? friend, PushNotificationType type)
    {
        if (friend is { isAppUser: true, PlayerID: { } player }) SendPushNotificationsToPlayerIds([player], type);
    }

    /// <summary>Nobody waits for an answer: whoever isn't there finds it in his game.</summary>
    public static void SendPushNotificationsToPlayerIds(IEnumerable<string> players, PushNotificationType type)
    {
        Pid[] others = [.. players.Where(static player => player != JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture))
            .Select(static player => new Pid(player))
            .Where(static player => player.Value > 0)];
        if (others.Length == 0
            || Packages.Messaging?.Service is not { } service
            || ProtoPushNotification.GetPushNotification(type) is not { settingId.Length: > 0 } record
            || JXProtoDatabase.GetSetting(record.settingId) < 1)
            return;
        service.SendBatchPushNotification(others, new PushNotificationParameters(record.GetTemplateId())).Callback(static ended =>
        {
            if (!ended.IsCompletedSuccessfully)
                JXDebugLog.SplunkLog(
                    "Error while sending batch notifications.", "PushNotification",
                    ended.IsCanceled ? "The task was canceled." : "An error occurred.", JXDebugLog.LogLevel.ERROR);
        });
    }

    private void ListenToOthers()
    {
        if (Packages.Beacon?.Client is { } line) line.SetHandler(Line, OnCall);
    }

    /// <summary>Nothing is believed that he calls: the game only looks sooner than it would have.</summary>
    private void OnCall(string text)
    {
        if (!this.Exists() || Json.Deserialize(text) is not JsonMap call) return;
        OrvanePushNotification.RaisePushNotificationReceived(call);
        if (OrvaneUtil.GetOrDefault(call, "text", "") is { Length: > 0 } word)
        {
            TellWord(word, call);
            return;
        }

        var template = OrvaneUtil.GetOrDefault(call, "template_id", 0);
        if (JXProtoDatabase.GetDataByType<ProtoPushNotification>(true)?.Values.FirstOrDefault(record => record.GetTemplateId() == template) is not { } known)
            return;
        if (known.pushNotificationType == PushNotificationType.PassedFriendLevel) GameFacebookWrapper.Instance.OrNull()?.LookForNewFriends();
        else FacebookGiftingManager.Instance.OrNull()?.Look();
    }

    /// <summary>Who is just playing isn't disturbed.</summary>
    private void TellWord(string word, JsonMap call)
    {
        if (_isAway) QueueNow("word", QLoc.T("Game", "NotificationTitle"), StringUtil.OneLine(word, LongestWord)!, new()
        {
            [SendKey] = OrvaneUtil.GetOrDefault(call, SendKey, ""), [Rewards] = OrvaneUtil.GetOrDefault(call, Rewards, ""),
        });
    }
}
