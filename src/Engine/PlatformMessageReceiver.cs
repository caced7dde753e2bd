/// <summary>Hears from the system outside the game that a notification was opened.</summary>
public class PlatformMessageReceiver : Component
{
    private const string Unknown = "unknown";

    /// <summary>Kind, creative id, tracking data, and the time in Unix seconds.</summary>
    public static event Action<string, string, string, long>? OnAndroidLocalNotificationReceived;

    public static void RaiseAndroidLocalNotificationReceived(string notificationType, string creativeId, string trackData, long unixTime) =>
        OnAndroidLocalNotificationReceived.Tell(notificationType, creativeId, trackData, unixTime);

    public void ReceiveLocaleNotification(string message)
    {
        if (Json.Deserialize(message) is not JsonMap fields) return;
        string Field(string key) => CollectionsUtil.GetString(fields, key, Unknown) ?? Unknown;
        RaiseAndroidLocalNotificationReceived(Field("trackerClass"), Field("creativeId"), Field("trackData"), JXTime.CurrentUnix());
    }
}
