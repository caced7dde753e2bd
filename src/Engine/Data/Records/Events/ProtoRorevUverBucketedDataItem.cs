using MarzelMatch.Data;

/// <summary>The tuning of one bucket.</summary>
[ProtoDerivedFromData(751)]
public class ProtoRorevUverBucketedDataItem : ProtoData
{
    [Field(1), NoEffect("the id of the whole list is its name")] public string? tuningId { get; set; }
    [Field(2)] public string? bucketId { get; set; }
    [Field(3)] public int gummy_hp { get; set; } // hit points of the target
    [Field(4)] public int attack_cost { get; set; }
}
