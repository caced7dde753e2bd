using Orvane.Core.Tasks;
using Orvane.Qkit.Services.Common;
using Orvane.Qkit.Services.Messaging;

/// <summary>Messages of other players, which the publisher hands on while the game is open. None reaches a closed game on a desktop.</summary>
public static class OrvanePushNotification
{
    /// <summary>What the message carried.</summary>
    public static event Action<JsonMap>? OnPushNotificationClicked;

    /// <inheritdoc cref="OnPushNotificationClicked"/>
    public static event Action<JsonMap>? OnPushNotificationReceived;

    public static void RaisePushNotificationClicked(JsonMap userInfo) => OnPushNotificationClicked.Tell(userInfo);
    public static void RaisePushNotificationReceived(JsonMap userInfo) => OnPushNotificationReceived.Tell(userInfo);

    /// <summary>Whose messages would come; "0" for nobody's.</summary>
    public static string GetPushNotifQid() => JXGameManager.GetPrimarySession()?.Qid.ToString() ?? "0";

    /// <param name="callback">What came of it, and the error: one of both is null.</param>
    public static void RegisterForRemoteNotifications(Action<JsonMap?, string?>? callback) =>
        callback?.Invoke(null, "This computer receives no messages while the game is closed.");
}
