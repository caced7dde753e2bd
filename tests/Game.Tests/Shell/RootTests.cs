using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

public class RootTests : StageTest
{
    [Fact]
    public void AScriptHandsOverItsCommandsUntilItReturns()
    {
        var handed = new List<string>();
        new ScriptCommands(command =>
        {
            handed.Add(command);
            return "";
        }).RunTextBlock("set Foo 1   # a comment\r\n\r\n# only that\nreturn\nset Foo 2");
        Assert.Equal(["set Foo 1", ""], handed);
    }

    [Theory]
    [InlineData("2.5 0.0 2 roundup ()", 3f)]
    [InlineData("-2.5 0.0 2 roundup ()", -2f)]
    [InlineData("2.5 0.0 2 round ()", 2f)]
    [InlineData("1.0 4.0 2 min ()", 1f)]
    [InlineData("'true 7 8 3 if ()", 7)]
    [InlineData("5 5 2 progressFromFloat ()", 100f)]
    [InlineData("'4 8.0 2 progressFromFloat ()", 50f)]
    [InlineData("0 getLastLevel ()", 0)]
    [InlineData("0 getLevelActive ()", -1)]
    [InlineData("0 isOnline ()", false)]
    public void ExpressionsCanCalculateAndAsk(string tokens, object expected)
    {
        GameExpression.ProtoExpressionInit();
        var expression = new ProtoExpression { rpnStream = [.. tokens.Split(' ').Select(token => token == "-2.5" ? "-2.5" : token)] };
        Assert.Equal(expected, expression.RPNEvaluate(new(false, new() { ["-2.5"] = -2.5f })));
    }
}
