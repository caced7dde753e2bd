/*
 * Compiles in two steps: the constructor cuts the text into tokens, then ReadLevel goes down
 * through the operator levels to ReadOperand and writes each operator after its operands. All the
 * reading methods share _next, the place in the tokens, and add to _postfix, so the order of their
 * calls is the order of the output. For example, 1 + 2 * 3 becomes 1 2 3 * +.
 */
using System.Text.RegularExpressions;

namespace ContentBuilder.Data;

/// <summary>
/// Turns an expression as people write it, such as <c>getLevel() >= 10 &amp;&amp; !isQuestCompleted('q1')</c>, into the
/// postfix tokens that the game runs.
/// </summary>
internal sealed partial class InfixExpression
{
    /// <summary>The later, the closer an operator binds.</summary>
    private static readonly string[][] Levels = [["||"], ["&&"], ["==", "!="], ["<", ">", "<=", ">="], ["+", "-"], ["*", "/", "%"]];

    private readonly List<string> _tokens;
    private readonly List<string> _postfix = [];
    private int _next;

    private InfixExpression(string text)
    {
        var end = 0;
        _tokens = [];
        foreach (Match match in Token().Matches(text))
        {
            // What lies between two matches must be blank; in "1 $ 2" the "$" is reported.
            if (text[end..match.Index].Trim() is { Length: > 0 } unknown) throw new FormatException($"\"{unknown}\" has no meaning in an expression");
            _tokens.Add(match.Value);
            end = match.Index + match.Length;
        }

        if (text[end..].Trim() is { Length: > 0 } rest) throw new FormatException($"\"{rest}\" has no meaning in an expression");
    }

    /// <summary>
    /// An empty text stands for the end, which no token can be mistaken for.
    /// </summary>
    private string Next => _next < _tokens.Count ? _tokens[_next] : "";

    /// <exception cref="FormatException">Names what doesn't belong.</exception>
    public static string[] Compile(string text)
    {
        var expression = new InfixExpression(text);
        expression.ReadLevel(0);
        // Reading stops at the first token that continues nothing: in "1 2" the 2 is left over.
        if (expression.Next != "") throw new FormatException($"\"{expression.Next}\" is one too many");
        return [.. expression._postfix];
    }

    private void ReadLevel(int level)
    {
        if (level == Levels.Length)
        {
            ReadOperand();
            return;
        }

        ReadLevel(level + 1);
        // The loop groups equal operators from the left: 8 - 3 - 2 becomes 8 3 - 2 -, which is 3
        // and not 7.
        while (Levels[level].Contains(Next))
        {
            var op = _tokens[_next++];
            ReadLevel(level + 1);
            _postfix.Add(op);
        }
    }

    /// <summary>
    /// A text keeps its opening quote and loses the closing one, so 'q1' is written as 'q1.
    /// </summary>
    private void ReadOperand()
    {
        var token = Next;
        _next++;
        if (token == "") throw new FormatException("the expression ends too early");
        if (token == "!")
        {
            // Only the next operand is negated: in !a() && b() that is a() alone.
            ReadOperand();
            _postfix.Add("!");
        }
        else if (token == "-")
        {
            // The game takes "-5" for a name.
            _postfix.Add("0");
            // The minus takes one operand, so -2 * 3 becomes 0 2 - 3 *.
            ReadOperand();
            _postfix.Add("-");
        }
        else if (token == "(")
        {
            ReadLevel(0);
            Expect(")");
        }
        else if (token[0] == '\'') _postfix.Add(token[..^1]);
        else if (char.IsAsciiDigit(token[0]) || token is "true" or "false") _postfix.Add(token);
        else if (!char.IsAsciiLetter(token[0])) throw new FormatException($"\"{token}\" stands where a value is due");
        else if (Next == "(") ReadCall(token);
        else throw new FormatException($"\"{token}\" says nothing by itself: write {token}() to ask a function, '{token}' for a text");
    }

    private void ReadCall(string name)
    {
        if (!ProtoExpression.FunctionTable.ContainsKey(name))
            throw new FormatException(
                $"there is no function \"{name}\"; the functions are {string.Join(", ", ProtoExpression.FunctionTable.Keys.Order(StringComparer.OrdinalIgnoreCase))}");
        _next++;
        var count = 0;
        // If the bracket is never closed, Expect or ReadOperand throws at the end of the text, so
        // the loop can't run on.
        while (Next != ")")
        {
            if (count++ > 0) Expect(",");
            ReadLevel(0);
        }

        _next++;
        // The arguments are written already; the count, the name and "()" follow. A call f('a', 7)
        // ends up as 'a 7 2 f ().
        _postfix.AddRange([count.ToString(), name, "()"]);
    }

    private void Expect(string token)
    {
        if (Next != token) throw new FormatException($"\"{token}\" is due, not \"{Next}\"");
        _next++;
    }

    /// <summary>
    /// Operators of two signs stand before the single ones, or "&lt;=" would be cut into "&lt;" and
    /// "=".
    /// </summary>
    [GeneratedRegex(@"'[^']*'|[0-9]+(\.[0-9]+)?|[A-Za-z]\w*|&&|\|\||[=!<>]=|[-+*/%!<>(),]")]
    private static partial Regex Token();
}
