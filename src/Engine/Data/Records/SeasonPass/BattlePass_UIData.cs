using MarzelMatch.Data;

/// <summary>What a season looks like, and what only it gives.</summary>
[ProtoDerivedFromData(893, typeof(BaseEvent_UIData))]
public class BattlePass_UIData : BaseEvent_UIData
{
    /// <summary>What grows up the house: "sunflower" for the pictures sunflower-stem, sunflower-leaf-free ...</summary>
    [Field(50)] public string plant { get; set; } = "sunflower";

    /// <summary>What the board can wear afterwards.</summary>
    [Field(51), ProtoIdReferenceValidator(typeof(ProtoBattlePassCustomRewardsInfo))] public string theme { get; set; } = "";

    [Field(52), IconReferenceValidator] public string sticker { get; set; } = "";
}
