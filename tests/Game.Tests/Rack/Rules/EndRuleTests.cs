using Xunit;

namespace CoreRack.Tests;

/// <summary>When a level is over, by one fruit, one point or one move. A line of three is worth 60 points.</summary>
public class EndRuleTests : RuleTest
{
    [Theory]
    [InlineData("Score 60", "", "match", "0/0 won")]
    [InlineData("Score 61", "", "match", "0/0")]
    [InlineData("Score 60", "lose = Moves 1", "match", "0/0 won")] // with the last move
    [InlineData("Score 61", "lose = Moves 1", "match", "0/0 lost")]
    [InlineData("Score 61", "lose = Moves 2", "match", "0/0")]
    [InlineData("r 3", "", "match", "3/3 won")]
    [InlineData("r 4", "", "match", "3/4")]
    [InlineData("r 9", "power 3 01; power 4 11", "match", "8/9")] // watered fruit counts for more
    [InlineData("r 8", "power 3 01; power 4 11", "match", "8/8 won")]
    public void ALevelEnds(string goal, string things, string turns, string expected) => Check(goal, things, turns, expected);
}
