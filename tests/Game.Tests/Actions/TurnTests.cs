using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class TurnTests : PlayTest
{
    private const string Plain = "bgorv orvbg bgrov rrgvb gobgo";

    [Fact]
    public void ASwapClearsALineAndTheBoardFallsAndFillsUp()
    {
        var rack = Play(Plain);
        Swap(new(2, 2), new(2, 1));
        Assert.Equal("***rv bgobg orvov bggvb gobgo", Draw());
        Assert.Equal((1, 19, 60), (rack.MoveCount, rack.WinLose.GetMovesRemaining(), rack.Score));
    }

    [Theory]
    [InlineData("without a match", 4, 4, 4, 3, 1)]
    [InlineData("of cells that aren't neighbours", 0, 0, 2, 0, 0)]
    public void ASwapThatAchievesNothingChangesNothing(string what, int x1, int y1, int x2, int y2, int errors)
    {
        var rack = Play(Plain);
        rack.ActionManager.Queue(new RackActionExecuteSwap(new(x1, y1), new(x2, y2)));
        Rest();
        Assert.True(Draw() == Plain, what);
        Assert.Equal((0, errors), (rack.MoveCount, rack.ErrorMovesCount));
    }

    [Fact]
    public void AnEarnedSplitterKeepsItsPlaceAlsoWhenItsFruitHasMovedOn()
    {
        var rack = Play(Plain);
        var award = new RackMatchAwards.PendingAward
        {
            Type = RackMatchAwards.PendingAwardType.Splitter,
            Position = new(1, 3),
            Piece = rack.GetPiece(new(1, 3))
        };
        rack.PieceManager.SwapPieces(new(1, 3), new(1, 2));
        RackActionAwards.QueueAction(GameSession.Rack!, null, award, false, false);
        Rest();
        Assert.Equal(award.Position, award.RewardPiece!.Position);
    }

    [Fact]
    public void PaintBesideWhatFreesTheGrassIsNoMoveByItself()
    {
        var rack = Play("bgory rvbgr", "lose = Moves 20\ntarget.grass.avatar = grass\ntarget.grass.position = 0, 0\ntarget.grass.size = 1, 1");
        rack.GetPiece(new(4, 1))!.RackTarget = rack.GetTargetByName("grass");
        rack.MakeRackPiece(new(3, 1), null, "", 0, true, RackPiece.SpecialType.PaintFruit, 'r' - 'a', 0);
        var analysis = new RackAnalyze(GameSession.Rack!);
        analysis.FindAllPotentialMovesOnRack(0, 0);
        Assert.Equal(["<2, 1>", "<3, 0>"],
            analysis.PotentialMoves!.Select(static move => $"{move._motion.Find(static cell => cell != new Vector2(3, 1))}").Order());
    }

    [Fact]
    public void MatchesOfFallenPiecesScoreMoreAndCostNoMove()
    {
        // When the three reds go, the green above them comes down beside two others.
        var rack = Play("bobrv ovybo bogvy rrbgg vorbv");
        var points = new List<int>();
        RackNotifications.Shown.PointsChanged += (score, _) => points.Add(score);
        Swap(new(2, 1), new(2, 0));
        Assert.Equal(1, rack.MoveCount);
        Assert.Equal([60, 150], points.Take(2));
    }

    [Fact]
    public void PiecesOfAGoalFlyThereAndWinTheLevel()
    {
        var rack = Play(
            Plain,
            "win = Collect\nlose = Moves 5\ntarget.red.color = r\ntarget.red.goal = 3\ntarget.red.type = FlyTo\ntarget.red.flyToUI = A\ntarget.red.avatar = A");
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(3, rack.Targets![0].CollectedCount);
        Assert.True(rack.WinLose.IsWin);
        Assert.Equal("***rv bgobg orvov bggvb gobgo", Draw());
    }

    [Theory]
    [InlineData("four in a row", "bgorvb obrvgo rrgrvb gobgor", 2, 2, 2, 1, "fruit Vertical")]
    [InlineData("four in a column", "bgrovb ogrvgo rbbrvb gvrgor bbogov", 3, 2, 2, 2, "fruit Horizontal")]
    [InlineData("five in a row", "bgorvb orrbgo rrgrro gobgog", 2, 2, 2, 1, "barrel ")]
    [InlineData("a corner", "bgrvgb ogrbvo rrgbvb gorgob", 2, 0, 2, 1, "prized ")]
    [InlineData("five with a stem", "bgrvgb ogrbvo rrgrrb gorgob", 2, 0, 2, 1, "paint ")]
    [InlineData("a square", "bgovgb rgrbvo rrgbvb gobgob", 1, 2, 2, 2, "seeker ")]
    public void LargeMatchesLeaveASpecial(string what, string board, int x1, int y1, int x2, int y2, string expected)
    {
        var rack = Play(board, "lose = Moves 5\nsquare_match = true\ntwo_by_two_splitter = true");
        Swap(new(x1, y1), new(x2, y2));
        var specials = rack.PieceManager.RackPiecesList.OfType<RackPiece>()
            .Where(piece => piece.isPieceSuper)
            .Select(piece => $"{piece.GetID()} {piece.GetSplitter?.Direction}");
        Assert.True(specials.Contains(expected), $"{what}: {string.Join(", ", specials)}");
    }

    [Fact]
    public void FrostHoldsAPieceAndLosesALayer()
    {
        var rack = Play(Plain, "lose = Moves 5\nfrost = .....\nfrost = .....\nfrost = .....\nfrost = 2....\nfrost = .....");
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(1, rack.GetPiece(new(0, 1))!.FrostCount);
        Assert.Equal("b**rv ogobg bgvov rggvb gobgo".Length, Draw().Length);
        Assert.Equal('r', (char)('a' + rack.GetPiece(new(0, 1))!.FoodIndex));
    }

    /// <summary>Whatever still waits for a part of the turn must not wait for ever, or the game stands still.</summary>
    [Fact]
    public void ALevelCanBeLeftAtAnyMomentOfATurn()
    {
        var isOver = false;
        for (var moment = 1; !isOver; moment++)
        {
            var rack = Play("bobrv ovybo bogvy rrbgg vorbv");
            Touch(new(2, 1), new(2, 0));
            Tick(moment);
            isOver = GameSession.RackView!.CanMove && !rack.RackIsBusy(0);
            GameSession.Instance!.Object.Destroy();
            Tick();
        }
    }

    [Fact]
    public void ATurnWithoutEndIsCutOffWithAFullBoard()
    {
        var rack = Play(Plain);
        rack.CollapseCountThisTurn = RackActionCollapse.COLLAPSE_COUNT_MAX;
        foreach (var x in new[] { 0, 2, 4 }) rack.PieceManager.RemoveAndDestroyPieceAt(new(x, 0), "");
        rack.TryAndCollapseRack(null);
        Rest();
        Assert.True(rack.IsRackFull());
    }

    /// <summary>It could neither be seen nor cleared.</summary>
    [Fact]
    public void APieceThatWasDestroyedWhereItStandsMakesRoom()
    {
        var rack = Play(Plain);
        var lost = rack.GetPiece(new Vector2(2, 1))!;
        lost.Destroy(0);
        rack.TryAndCollapseRack(null);
        Rest();
        TakeErrors();
        Assert.DoesNotContain(lost, rack.PieceManager.RackPiecesList);
        Assert.True(rack.IsRackFull());
    }
}
