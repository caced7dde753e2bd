/*
 * Describes a kind of reward by its picture, an optional currency or power-up, and the expression
 * that grants it. The flags lives and isLocal are marked as without effect, so changing them
 * doesn't change the grant.
 */
using MarzelMatch.Data;

/// <summary>A kind of reward and what grants it.</summary>
[ProtoDerivedFromData(370)]
public class ProtoRewardType : ProtoData
{
    [Field(2), IconReferenceValidator] public string? icon { get; set; }
    [Field(3), ProtoIdReferenceValidator(typeof(ProtoInventoryItem))] public string? currency { get; set; }
    [Field(4), ProtoIdReferenceValidator(typeof(ProtoPowerup))] public string? powerup { get; set; }
    [Field(5), NoEffect("grantRewardExpression says how it is given")] public bool lives { get; set; }
    [Field(6), NoEffect("grantRewardExpression says how it is given")] public bool isLocal { get; set; }
    [Field(7)] public ProtoExpression? grantRewardExpression { get; set; }
}
