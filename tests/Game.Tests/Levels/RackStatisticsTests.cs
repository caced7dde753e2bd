using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class RackStatisticsTests : LevelTest
{
    [Fact]
    public void SpecialsOfAMoveAreTheOnesAfterItAreNot()
    {
        Board("bbbbb ggggo vvvoo yyroo");
        var board = new RackStatistics(GameSession.Rack!);
        board.ResetFirstMatch();
        board.ProcessMatches([Match(0, 2), Match(0, 1)]); // four in a row, and three: only the first makes something
        board.ProcessMatches([Match(0, 3), new PieceMatch(GameSession.Rack!.GetPiece(new Vector2(4, 0)))]);
        Assert.Equal((1, 1, 1, 1, 0), (board.SupersUser, board.SupersAuto, board.Splitters, board.Barrels, board.ButterFlies));
    }

    [Fact]
    public void TheBoardOffersItsMoves()
    {
        Board("bgb gbg ygy");
        var ai = new SimulationAi(GameSession.Rack!);
        Assert.Null(ai.Moves);
        ai.Calculate();
        var first = ai.Moves;
        ai.Calculate();
        Assert.NotEmpty(first!);
        Assert.Equal(first!.Count, ai.Moves!.Count);
        Assert.NotSame(first, ai.Moves);
    }

    private static PieceMatch Match(int x, int y) => new(GameSession.Rack!, new Vector2(x, y), true, PieceMatch.DirectionFilter.Any, false, true);
}
