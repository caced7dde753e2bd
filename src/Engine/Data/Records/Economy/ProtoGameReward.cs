/*
 * Describes a reward by its kind, its pictures and texts, and the power-up that it may refer to.
 * It only holds data. RewardId is marked as without effect, so a reference such as that of
 * AdventureRewardItem has to name the record's own id.
 */
using MarzelMatch.Data;

/// <summary>A reward that the game grants by its id.</summary>
[ProtoDerivedFromData(590)]
public class ProtoGameReward : ProtoData
{
    [Field(2), NoEffect("the record's own id is its name")] public string? RewardId { get; set; }
    [Field(3)] public GameRewardType RewardType { get; set; }
    [Field(4), ProtoIdReferenceValidator(typeof(ProtoPowerup))] public string? PowerupId { get; set; }
    [Field(5), DialogPathValidator] public string? TemplateName { get; set; }
    [Field(6), IconReferenceValidator] public string? IconName { get; set; }
    [Field(7)] public string? RewardCardLocKey { get; set; }
    [Field(8)] public string? BundledRewards { get; set; }
    [Field(9)] public bool UseDuration { get; set; }
    [Field(10)] public string? DooberTemplateName { get; set; } // template of the flying reward pickup
    [Field(11)] public int MaximumGrant { get; set; }
}
