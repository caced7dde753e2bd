using System.Globalization;
using MarzelMatch.Data;

/// <summary>
/// A small program of the game's data, stored as its tokens in postfix order and run on a stack. Both sides of "and" and
/// "or" are always evaluated. A failure is thrown, never replaced by a value.
/// </summary>
[ProtoSkipOverrideCodeGen]
public class ProtoExpression
{
    [Field(1)] public string[]? rpnStream { get; set; }

    /// <summary>The functions that the managers have registered.</summary>
    public static Dictionary<string, ProtoExpressionFunction> FunctionTable { get; private set; } = [];

    /// <summary>Makes a function known to all expressions, in place of an earlier one of that name.</summary>
    /// <param name="argumentsHint">Tells the data's authors what to pass.</param>
    public static void RegisterFunction(string name, string? argumentsHint, ProtoExpressionFunction function) => FunctionTable[name] = function;

    /// <summary>Throws unless there are as many arguments as names.</summary>
    public static void CheckArgCount(string functionName, object?[] args, params string[] argNames)
    {
        if (args.Length == argNames.Length) return;
        throw new ArgumentException(argNames.Length switch
        {
            0 => $"{functionName} takes 0 arguments.",
            1 => $"{functionName} takes 1 argument: {argNames[0]}.",
            var count => $"{functionName} takes {count} arguments: {string.Join(", ", argNames)}.",
        });
    }

    /// <summary>Without tokens: true.</summary>
    public object? RPNEvaluate(ProtoExpressionEvalContext? context)
    {
        if (this.IsNullOrEmpty()) return true;
        context ??= new ProtoExpressionEvalContext();
        var stack = new Stack<object?>();
        foreach (var token in rpnStream!) stack.Push(Evaluate(token, context, stack));
        return PopAndMapVariables(context, stack);
    }

    /// <summary>The top value; a name gives its variable's value.</summary>
    public static object? PopAndMapVariables(ProtoExpressionEvalContext context, Stack<object?> stack)
    {
        var value = stack.Pop();
        if (value is not Identifier name) return value;
        return context.TryGetVariable(name.Value, out var found) ? found
            : throw new InvalidOperationException($"Could not get the value of the variable: {name.Value}");
    }

    private static object? Evaluate(string token, ProtoExpressionEvalContext context, Stack<object?> stack)
    {
        switch (token)
        {
            case "true": return true;
            case "false": return false;
            case "()": return Call(context, stack);
            case "!":
                var operand = PopAndMapVariables(context, stack);
                return operand is bool flag ? !flag : throw ExpressionValue.Mismatch("operator ! expects boolean operand, but got ", operand);
            case "&&" or "||" or "==" or "!=" or "<" or ">" or "<=" or ">=" or "+" or "-" or "*" or "/" or "%":
                var right = PopAndMapVariables(context, stack);
                return Combine(token, PopAndMapVariables(context, stack), right);
        }

        if (token[0] == '\'') return token[1..];
        return token.Contains('.') ? FractionOf(token) : char.IsAsciiDigit(token[0]) ? WholeNumberOf(token) : new Identifier(token);
    }

    private static object FractionOf(string token)
    {
        if (float.TryParse(token, NumberStyles.Any, CultureInfo.InvariantCulture, out var number) && float.IsFinite(number)) return number;
        return double.Parse(token, NumberStyles.Any, CultureInfo.InvariantCulture);
    }

    private static object WholeNumberOf(string token)
    {
        if (int.TryParse(token, NumberStyles.Integer, CultureInfo.InvariantCulture, out var number)) return number;
        return long.Parse(token, NumberStyles.Integer, CultureInfo.InvariantCulture);
    }

    private static object Combine(string op, object? left, object? right)
    {
        switch (op)
        {
            case "&&" or "||":
                if (left is not bool a || right is not bool b) throw ExpressionValue.Mismatch($"operator {op} expects boolean operands, but got ", left, right);
                return op == "&&" ? a && b : a || b;
            case "==": return ExpressionValue.AreEqual(left, right);
            case "!=": return !ExpressionValue.AreEqual(left, right);
            case "<" or ">" or "<=" or ">=": return ExpressionValue.Compare(op, left, right);
            default: return ExpressionValue.Calculate(op, left, right);
        }
    }

    /// <summary>On the stack: the arguments, their count, the function's name.</summary>
    private static object? Call(ProtoExpressionEvalContext context, Stack<object?> stack)
    {
        var name = ((Identifier)stack.Pop()!).Value;
        var args = new object?[ExpressionValue.ToInt32(stack.Pop())];
        for (var i = args.Length - 1; i >= 0; i--) args[i] = PopAndMapVariables(context, stack);
        return FunctionTable.TryGetValue(name, out var function) ? function(context, args) : throw new InvalidOperationException($"Unknown function: {name}");
    }

    public sealed record Identifier(string Value);
}
