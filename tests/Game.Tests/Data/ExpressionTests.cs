/*
 * Checks the evaluation of expressions in postfix form, where operands are pushed and an operator
 * or function takes them from the stack. Expression splits a text into tokens, RPNEvaluate gives
 * the raw result, and EvaluateOrDefault turns it into the type of its default. Tests that call
 * functions run RegisterFunctions first.
 */
using Stage.Tests;
using Xunit;

public class ExpressionTests : StageTest
{
    /// <summary>
    /// Whole numbers divide to whole numbers, and by zero they give 0, or the dividend for %; with
    /// a decimal point the result is infinite. Int sums wrap, while a literal beyond int is read as
    /// a long. A leading quote marks a text.
    /// </summary>
    [Theory]
    [InlineData("7 2 /", 3)]
    [InlineData("7 0 /", 0)]
    [InlineData("7 0 %", 7)]
    [InlineData("7 -1.0 *", -7f)]
    [InlineData("7.0 0 /", float.PositiveInfinity)]
    [InlineData("1 2.5 +", 3.5f)]
    [InlineData("2147483647 1 +", int.MinValue)]
    [InlineData("2147483648 1 +", 2147483649L)]
    [InlineData("5 5.0 ==", true)]
    [InlineData("'5 5 ==", true)]
    [InlineData("'abc 1 ==", false)]
    [InlineData("'abc 'abc !=", false)]
    [InlineData("true false || !", false)]
    [InlineData("3 4 <= 4 3 > &&", true)]
    [InlineData("1 2", 2)]
    [InlineData("value 2 *", 42)]
    [InlineData("0 getLevel () 10 >= 'q1 1 isQuestCompleted () &&", true)]
    [InlineData("", true)]
    public void TokensRunOnAStack(string tokens, object expected)
    {
        RegisterFunctions();
        // An empty expression is true here, and of two values left over the upper one counts.
        // Before a function's name stands the number of its arguments: "'q1 1 isQuestCompleted ()"
        // passes one.
        Assert.Equal(expected, Expression(tokens).RPNEvaluate(new(true, new() { ["value"] = 21 })));
    }

    [Theory]
    [InlineData("true 1 &&", "operator && expects boolean operands, but got Boolean and Int32")]
    [InlineData("'a 1 +", "Operator + expects numeric operands, but got String and Int32")]
    [InlineData("0 nosuch ()", "Unknown function: nosuch")]
    [InlineData("-5", "Could not get the value of the variable: -5")]
    [InlineData("1 1 isQuestCompleted () 2 min ()", null)]
    [InlineData("0 isQuestCompleted ()", "isQuestCompleted takes 1 argument: quest_id.")]
    [InlineData("'abc 1.5 ==", null)]
    [InlineData("true 1 ==", null)]
    [InlineData("+", null)]
    public void AFailureIsThrown(string tokens, string? message)
    {
        RegisterFunctions();
        // The default doesn't hide a failure. "-5" fails because it is taken for a variable,
        // although "-1.0" is a number. Where no message is given, any exception will do.
        var error = Assert.ThrowsAny<Exception>(() => Expression(tokens).EvaluateOrDefault(7));
        if (message != null) Assert.Equal(message, error.Message);
    }

    [Fact]
    public void AResultBecomesWhatTheCallerAsksFor()
    {
        Assert.Equal(7, Expression("").EvaluateOrDefault(7));
        Assert.Equal(2, Expression("2.5").EvaluateOrDefault(7));
        Assert.True(Expression("2.5").EvaluateOrDefault(false));
        Assert.Equal(1.5f, Expression("'1.5").EvaluateOrDefault(0f));
        Assert.Equal("1.234568E+07", Expression("12345678.0").EvaluateOrDefault(""));
        Assert.Equal("True", Expression("true").EvaluateOrDefault(""));
        // A result too large for the wanted type throws; the default stands in only for an empty
        // expression.
        Assert.Throws<OverflowException>(() => Expression("2147483648").EvaluateOrDefault(0));
    }

    private static ProtoExpression Expression(string tokens) => new() { rpnStream = tokens.Split(' ', StringSplitOptions.RemoveEmptyEntries) };

    private static void RegisterFunctions()
    {
        ProtoExpression.RegisterFunction("getLevel", null, (_, _) => 12);
        ProtoExpression.RegisterFunction("isQuestCompleted", "'quest_id'", (_, args) =>
        {
            ProtoExpression.CheckArgCount("isQuestCompleted", args, "quest_id");
            return (string?)args[0] == "q1";
        });
    }
}
