using MarzelMatch.Data;

/// <summary>A reward granted through a notification.</summary>
[ProtoDerivedFromData(480)]
[NoEffect]
public class ProtoNotificationReward : ProtoData
{
    [Field(2), IconReferenceValidator] public string? icon { get; set; }
    [Field(3), ProtoIdReferenceValidator(typeof(ProtoInventoryItem))] public string? currency { get; set; }
    [Field(4), ProtoIdReferenceValidator(typeof(ProtoPowerup))] public string? powerup { get; set; }
    [Field(5)] public bool unlimitedLives { get; set; }
    [Field(6)] public int amount { get; set; }
    [Field(7)] public NotificationRewardType rewardType { get; set; }
    [Field(8)] public NotificationRewardTriggerType triggerType { get; set; }
}
