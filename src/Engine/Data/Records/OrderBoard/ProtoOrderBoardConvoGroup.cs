using MarzelMatch.Data;

/// <summary>A group of order-board conversations.</summary>
[ProtoDerivedFromData(739)]
public class ProtoOrderBoardConvoGroup : ProtoData
{
    [Field(1)] public ProtoOrderBoardConvo[]? convoInfo { get; set; }
}
