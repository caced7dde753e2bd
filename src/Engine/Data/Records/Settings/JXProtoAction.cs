using MarzelMatch.Data;

/// <summary>One scripted action of a quest.</summary>
public class JXProtoAction
{
    public const int MaxParam = 9;

    [Field(1), ProtoActionValidator] public string? actionType { get; set; }
    [Field(2)] public bool nonBlocking { get; set; }
    [Field(3)] public ProtoExpression? expression { get; set; }
    [Field(4)] public string?[] parameters { get; set; } = new string[MaxParam];

    /// <summary>1 is the first; null when there is none.</summary>
    public string? GetParam(int number) => parameters.ElementAtOrDefault(number - 1);
}
