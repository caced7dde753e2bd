using MarzelMatch.Data;

/// <summary>A small program of the game's data, stored as its tokens in postfix order.</summary>
[ProtoSkipOverrideCodeGen]
public class ProtoExpression
{
    [Field(1)] public string[]? rpnStream { get; set; }

    /// <summary>Makes a function known to all expressions; one of the same name is replaced.</summary>
    public static void RegisterFunction(string name, string? argumentsHint, Func<ProtoExpressionEvalContext, object?[], object?> function) =>
        throw new NotImplementedException();

    /// <summary>Throws unless there are as many arguments as names.</summary>
    public static void CheckArgCount(string functionName, object?[] args, params string[] argNames) => throw new NotImplementedException();

    /// <summary>Without tokens: true.</summary>
    public object? RPNEvaluate(ProtoExpressionEvalContext? context) => throw new NotImplementedException();
}
