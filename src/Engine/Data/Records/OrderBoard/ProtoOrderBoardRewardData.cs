using MarzelMatch.Data;

/// <summary>A reward chest with three slots, each a comma-separated list of rewards to draw from by weight.</summary>
[ProtoDerivedFromData(742)]
public class ProtoOrderBoardRewardData : ProtoData
{
    [Field(2)] public string? chest { get; set; }
    [Field(3)] public string? rewards_slot1 { get; set; }
    [Field(4)] public string? quantity_slot1 { get; set; }
    [Field(5)] public int count_slot1 { get; set; }
    [Field(6)] public string? weight_slot1 { get; set; }
    [Field(7)] public string? rewards_slot2 { get; set; }
    [Field(8)] public string? quantity_slot2 { get; set; }
    [Field(9)] public int count_slot2 { get; set; }
    [Field(10)] public string? weight_slot2 { get; set; }
    [Field(11)] public string? rewards_slot3 { get; set; }
    [Field(12)] public string? quantity_slot3 { get; set; }
    [Field(13)] public int count_slot3 { get; set; }
    [Field(14)] public string? weight_slot3 { get; set; }
}
