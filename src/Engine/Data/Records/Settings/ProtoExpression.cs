using System.Globalization;
using MarzelMatch.Data;

/// <summary>
/// A small program of the game's data, stored as its tokens in postfix order and run on a stack. Both sides of "and" and
/// "or" are always evaluated. A failure is thrown, never replaced by a value.
/// </summary>
[ProtoSkipOverrideCodeGen]
public class ProtoExpression
{
    private static readonly ProtoExpressionEvalContext _plainContext = new();
    private static readonly object _true = true, _false = false;

    /// <summary>The tokens as values, names and operations: conditions are asked in every frame, and read once.</summary>
    private object?[]? _steps;
    private string[]? _readFrom;
    private Stack<object?>? _spareStack;

    [Field(1)] public string[]? rpnStream { get; set; }

    /// <summary>The functions that the managers have registered.</summary>
    public static Dictionary<string, ProtoExpressionFunction> FunctionTable { get; private set; } = [];

    /// <summary>Makes a function known to all expressions, in place of an earlier one of that name.</summary>
    /// <param name="argumentsHint">Tells the data's authors what to pass.</param>
    public static void RegisterFunction(string name, string? argumentsHint, ProtoExpressionFunction function) => FunctionTable[name] = function;

    /// <summary>The same two objects each time, for functions that are asked in every frame.</summary>
    public static object ToObject(bool flag) => flag ? _true : _false;

    /// <summary>Throws unless there are as many arguments as names.</summary>
    public static void CheckArgCount(string functionName, object?[] args, params ReadOnlySpan<string> argNames)
    {
        if (args.Length == argNames.Length) return;
        throw new ArgumentException(argNames.Length switch
        {
            0 => $"{functionName} takes 0 arguments.",
            1 => $"{functionName} takes 1 argument: {argNames[0]}.",
            var count => $"{functionName} takes {count} arguments: {string.Join(", ", argNames!)}.",
        });
    }

    /// <summary>Without tokens: true.</summary>
    public object? RPNEvaluate(ProtoExpressionEvalContext? context)
    {
        if (this.IsNullOrEmpty()) return true;
        context ??= _plainContext;
        if (_readFrom != rpnStream) _steps = Array.ConvertAll(_readFrom = rpnStream!, Read);
        var stack = _spareStack ?? new Stack<object?>();
        _spareStack = null; // a function may ask this expression again
        foreach (var step in _steps!) stack.Push(step is Operation operation ? operation.Run(context, stack) : step);
        var value = PopAndMapVariables(context, stack);
        stack.Clear();
        _spareStack = stack;
        return value;
    }

    /// <summary>The top value; a name gives its variable's value.</summary>
    public static object? PopAndMapVariables(ProtoExpressionEvalContext context, Stack<object?> stack)
    {
        var value = stack.Pop();
        if (value is not Identifier name) return value;
        return context.TryGetVariable(name.Value, out var found) ? found
            : throw new InvalidOperationException($"Could not get the value of the variable: {name.Value}");
    }

    private static object? Read(string token) => token switch
    {
        "true" => _true,
        "false" => _false,
        "()" or "!" or "&&" or "||" or "==" or "!=" or "<" or ">" or "<=" or ">=" or "+" or "-" or "*" or "/" or "%" => new Operation(token),
        ['\'', .. var text] => text,
        _ => token.Contains('.') ? FractionOf(token) : char.IsAsciiDigit(token[0]) ? WholeNumberOf(token) : new Identifier(token),
    };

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

    public sealed record Identifier(string Value);

    private sealed class Operation(string sign)
    {
        private object?[]? _spareArguments;

        public object? Run(ProtoExpressionEvalContext context, Stack<object?> stack)
        {
            if (sign == "()") return Call(context, stack);
            var right = PopAndMapVariables(context, stack);
            if (sign != "!") return Combine(PopAndMapVariables(context, stack), right);
            return right is bool flag ? ToObject(!flag) : throw ExpressionValue.Mismatch("operator ! expects boolean operand, but got ", right);
        }

        private object Combine(object? left, object? right)
        {
            switch (sign)
            {
                case "&&" or "||":
                    if (left is not bool a || right is not bool b)
                        throw ExpressionValue.Mismatch($"operator {sign} expects boolean operands, but got ", left, right);
                    return ToObject(sign == "&&" ? a && b : a || b);
                case "==": return ToObject(ExpressionValue.AreEqual(left, right));
                case "!=": return ToObject(!ExpressionValue.AreEqual(left, right));
                case "<" or ">" or "<=" or ">=": return ToObject(ExpressionValue.Compare(sign, left, right));
                default: return ExpressionValue.Calculate(sign, left, right);
            }
        }

        /// <summary>On the stack: the arguments, their count, the function's name.</summary>
        private object? Call(ProtoExpressionEvalContext context, Stack<object?> stack)
        {
            var name = ((Identifier)stack.Pop()!).Value;
            var count = ExpressionValue.ToInt32(stack.Pop());
            var arguments = _spareArguments?.Length == count ? _spareArguments : new object?[count];
            _spareArguments = null;
            for (var i = count - 1; i >= 0; i--) arguments[i] = PopAndMapVariables(context, stack);
            if (!FunctionTable.TryGetValue(name, out var function)) throw new InvalidOperationException($"Unknown function: {name}");
            var value = function(context, arguments);
            _spareArguments = arguments;
            return value;
        }
    }
}
