using MarzelMatch.Data;

/// <summary>An id with an expression.</summary>
public class ProtoIdExpressionPair
{
    [Field(1)] public string? id { get; set; }
    [Field(2)] public ProtoExpression? expression { get; set; }
}
