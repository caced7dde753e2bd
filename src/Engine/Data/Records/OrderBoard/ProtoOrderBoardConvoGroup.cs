using MarzelMatch.Data;

/// <summary>A group of order-board conversations.</summary>
[ProtoDerivedFromData(739)]
[NoEffect]
public class ProtoOrderBoardConvoGroup : ProtoData
{
    [Field(1)] public ProtoOrderBoardConvo[]? convoInfo { get; set; }
}
