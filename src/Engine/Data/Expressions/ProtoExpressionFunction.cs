/// <summary>A function that expressions can call: its arguments are already evaluated.</summary>
public delegate object? ProtoExpressionFunction(ProtoExpressionEvalContext context, object?[] args);
