using MarzelMatch.Data;

/// <summary>One reward of a quest.</summary>
public class ProtoQuestReward
{
    public ProtoQuestReward() { }

    public ProtoQuestReward(ProtoQuestRewardType type, string item, int amount) => (this.type, this.item, this.amount) = (type, item, amount);

    [Field(1)] public ProtoQuestRewardType type { get; set; }
    [Field(2), ProtoIdReferenceValidator(typeof(ProtoInventoryItem), altDataType: typeof(ProtoPowerup))] public string? item { get; set; }
    [Field(3)] public int amount { get; set; }
}
