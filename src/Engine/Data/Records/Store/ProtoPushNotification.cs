using MarzelMatch.Data;

/// <summary>A kind of push notification that the game sends to other players.</summary>
[ProtoDerivedFromData(460)]
public class ProtoPushNotification : ProtoData
{
    [Field(2)] public PushNotificationType pushNotificationType { get; set; }
    [Field(3), NoEffect("productionTemplateID is used everywhere")] public int developmentTemplateID { get; set; }
    [Field(4), NoEffect("productionTemplateID is used everywhere")] public int stagingTemplateID { get; set; }
    [Field(5)] public int productionTemplateID { get; set; } // template id used when sending
    [Field(6)] public string? settingId { get; set; } // id of the setting that switches this notification on
    [Field(7), NoEffect("nobody opens the game with a message")] public string? trackingData { get; set; }
    [Field(8)] public string? ClickTrackLaunchReason { get; set; } // launch reason that identifies this notification
    [Field(9), NoEffect("nobody opens the game with a message")] public string? ClickTrackChannel { get; set; }
    [Field(10), NoEffect("nobody opens the game with a message")] public string? ClickTrackCategory { get; set; }
    [Field(11), NoEffect("nobody opens the game with a message")] public string? ClickTrackSubCategory { get; set; }

    public static ProtoPushNotification? GetPushNotification(PushNotificationType type) =>
        All()?.FirstOrDefault(notification => notification.pushNotificationType == type);

    public static ProtoPushNotification? GetPushNotificationByLaunchReason(string launchReason) =>
        All()?.FirstOrDefault(notification => notification.ClickTrackLaunchReason == launchReason);

    public int GetTemplateId() => productionTemplateID;

    private static IEnumerable<ProtoPushNotification>? All() => JXProtoDatabase.GetDataByType<ProtoPushNotification>(true)?.Values;
}
