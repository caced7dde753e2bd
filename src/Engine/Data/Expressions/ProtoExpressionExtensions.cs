using System.Diagnostics.CodeAnalysis;
using MarzelMatch.Data;

/// <summary>
/// How all callers evaluate. The default stands for a missing or empty expression only; one that fails throws.
/// </summary>
public static class ProtoExpressionExtensions
{
    public static bool IsNullOrEmpty([NotNullWhen(false)] this ProtoExpression? expression) => expression?.rpnStream is not { Length: > 0 };

    public static bool EvaluateOrDefault(this ProtoExpression? expression, bool defaultIfEmpty, ProtoExpressionEvalContext? context = null) =>
        expression.IsNullOrEmpty() ? defaultIfEmpty : ExpressionValue.ToFlag(expression.RPNEvaluate(context));

    public static int EvaluateOrDefault(this ProtoExpression? expression, int defaultIfEmpty, ProtoExpressionEvalContext? context = null) =>
        expression.IsNullOrEmpty() ? defaultIfEmpty : ExpressionValue.ToInt32(expression.RPNEvaluate(context));

    public static long EvaluateOrDefault(this ProtoExpression? expression, long defaultIfEmpty, ProtoExpressionEvalContext? context = null) =>
        expression.IsNullOrEmpty() ? defaultIfEmpty : ExpressionValue.ToInt64(expression.RPNEvaluate(context));

    public static float EvaluateOrDefault(this ProtoExpression? expression, float defaultIfEmpty, ProtoExpressionEvalContext? context = null) =>
        expression.IsNullOrEmpty() ? defaultIfEmpty : ExpressionValue.ToSingle(expression.RPNEvaluate(context));

    public static string EvaluateOrDefault(this ProtoExpression? expression, string defaultIfEmpty, ProtoExpressionEvalContext? context = null) =>
        expression.IsNullOrEmpty() ? defaultIfEmpty : ExpressionValue.ToText(expression.RPNEvaluate(context));
}
