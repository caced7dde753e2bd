using MarzelMatch.Data;

/// <summary>A group of orders with the conversations that go with them.</summary>
[ProtoDerivedFromData(735)]
public class ProtoOrderBoardGroup : ProtoData
{
    [Field(1)] public ProtoOrderBoardOrder[]? orders { get; set; }
    [Field(2)] public ProtoOrderBoardConvo[]? convoInfo { get; set; }
}
