using MarzelMatch.Data;

/// <summary>Power-ups with their full cost and discount.</summary>
public class ProtoPackage
{
    [Field(1)] public string[]? powerups { get; set; }
    [Field(2)] public ProtoExpression? originalCost { get; set; }
    [Field(3)] public ProtoExpression? discount { get; set; }
}
