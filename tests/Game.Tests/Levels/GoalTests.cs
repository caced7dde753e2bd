/*
 * Tests when a level is won or lost, how many moves it grants, and how pieces and points are
 * counted. Scripts state the goals; Prescan has to read them before anything is counted. The tests
 * then set _moves or report cleared things by hand instead of playing, and Recalculate turns these
 * counts into a win or a loss. Targets and RackScore keep counts of their own, which the last two
 * tests examine.
 */
using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class GoalTests : LevelTest
{
    /// <summary>
    /// Adds the score and runs Prescan, so the caller can count and recalculate at once. Tests that
    /// need settings or a level name in place before Prescan build their board themselves.
    /// </summary>
    private static Rack Level(string script)
    {
        var rack = Board("bg gb", script);
        rack._score = new RackScore(rack);
        rack.WinLose.Prescan();
        return rack;
    }

    [Fact]
    public void TheLastMoveMayStillWin()
    {
        var rack = Level("win = Mud 2\nlose = Moves 3");
        rack._moves = 3;
        // Now both ends are reached at once, 2 of 2 mud and 3 of 3 moves. The win has to take
        // precedence over the loss.
        rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Mud, 2);
        Assert.Equal(-1, rack.WinLose.Recalculate());
        Assert.True(rack.WinLose.IsWin);
        Assert.Equal(3, rack.WinLose.GetMovesToWin());
    }

    [Fact]
    public void ExtraMovesBringALostLevelBack()
    {
        var rack = Level("win = Mud 2\nlose = Moves 3");
        rack._moves = 3;
        rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Mud, 1);
        rack.WinLose.Recalculate();
        Assert.Equal((true, RackWinLose.LossReasonStateEnum.OutOfMoves), (rack.WinLose.IsLose, rack.WinLose.LossReasonState));
        rack.WinLose.AddMoves(5);
        Assert.Equal("Score 0; 1/2 (50%); ; Win: Mud 2, Lose: Moves 3, ", Summary());
        // Three moves are used and the limit grows from 3 to 3 + 5 = 8, which leaves 5. The loss
        // is withdrawn without another call to Recalculate.
        Assert.Equal((false, 5, 8), (rack.WinLose.IsOver, rack.WinLose.GetMovesRemaining(), rack.WinLose.GetMaxMoves()));
        Assert.Equal(0.5f, rack.WinLose.GetProgress(0));

        string Summary()
        {
            rack.WinLose.Test(rack.WinLose.WinConditions[0]);
            return rack.WinLose.DevGetSummary();
        }
    }

    /// <summary>
    /// Four moves have been made in each case. A goal with an unknown name is passed over, while
    /// among known ones a single unmet goal, such as Ice, prevents the win. None of the scripts
    /// limits the moves, and GetMovesRemaining then answers -1.
    /// </summary>
    [Theory]
    [InlineData("win = Score", false)] // nothing to reach is never reached
    [InlineData("win = Hourglass", true)]
    [InlineData("win = Moves 4", true)]
    [InlineData("win = Moves 5", false)]
    [InlineData("win = Nonsense 1\nwin = Moves 4", true)]
    [InlineData("win = Moves 4\nwin = Ice", false)]
    public void AGoalIsMet(string script, bool isWon)
    {
        var rack = Level(script);
        rack._moves = 4;
        rack.WinLose.Recalculate();
        Assert.Equal(isWon, rack.WinLose.IsWin);
        Assert.Equal(-1, rack.WinLose.GetMovesRemaining());
    }

    /// <summary>
    /// The range includes its start, 10, but not its end, 20. Inside it the modifier takes a tenth
    /// off: 30 becomes 27. An override for a level replaces the modifier, so level 10 gets 30 + 3 =
    /// 33 and not 27 + 3. Level 12 would come to 0 and is held at 1.
    /// </summary>
    [Theory]
    [InlineData(9, 30)]
    [InlineData(10, 33)]
    [InlineData(12, 1)] // there would be none
    [InlineData(15, 27)]
    [InlineData(20, 30)]
    public void TheDataTunesTheMoves(int level, int moves)
    {
        TestData.Fill(TestData.Setting("leveltuning_levelstart", "10"), TestData.Setting("leveltuning_levelend", "20"),
            TestData.Setting("leveltuning_movemodifier", "-10"), TestData.Setting("leveltuning_MoveUpdateOverride", "{\"level 10\": 3, \"level 12\": -30}"));
        var rack = Board("bg gb", "lose = Moves 30\nwin = Moves 30");
        rack.RackDef.Level = new ProtoArcadeLevel { name = $"{level}" };
        // Prescan runs twice because tuning must start from the script's number again; otherwise
        // level 15 would drop below 27 with each game.
        for (var game = 0; game < 2; game++) rack.WinLose.Prescan();
        Assert.Equal(moves, rack.WinLose.GetMaxMoves());
    }

    [Fact]
    public void EachPanelHasItsGoals()
    {
        var rack = Board("bg gb", "panelsNum = 2\npanelSize = 1\nnew0 = b\nnew1 = b\nwin0 = Mud 3\nwin1 = Ice 5\nlose0 = Moves 9");
        rack.WinLose.Prescan();
        rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Mud, 3);
        rack.WinLose.Recalculate();
        // The first panel's goal is met, but the level goes on because the second panel has one of
        // its own.
        Assert.Equal((false, 1f), (rack.WinLose.IsOver, rack.WinLose.WinConditionsCompleted));
        rack.RackDef.CurrentPanel = 1;
        rack.WinLose.ResetBetweenPanels();
        // The running count starts again at 0 for the new panel, while the count kept by panel
        // still knows the 3.
        Assert.Equal((0, 3), (rack.WinLose.GetCleared(RackWinLose.EndCondition.Mud), rack.WinLose.GetClearedByPanel(RackWinLose.EndCondition.Mud)));
        rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Ice, 5);
        rack.WinLose.Recalculate();
        Assert.True(rack.WinLose.IsWin);
        Assert.Equal(["WinCondition_ClearIce", ""],
            ((RackWinLose.EndCondition[])[RackWinLose.EndCondition.Ice, RackWinLose.EndCondition.Collect]).Select(kind =>
                rack.WinLose.ConditionMap[kind].GoalStr));
    }

    [Fact]
    public void AGoalCountsItsPieces()
    {
        var rack = Level(
            "win = Collect\ntarget.blue.color = b\ntarget.blue.goal = 5\ntarget.blue.refillAmount = 10\ntarget.blue.type = flyto\ntarget.shown.goal = 9\ntarget.shown.isWinCondition = false\ntarget.shown.moveIntervals = 3");
        var (blue, shown) = (rack.Targets![0], rack.Targets[1]);
        // Only blue counts towards the total; the 9 of shown is left out because it is no win
        // condition.
        Assert.Equal(5, rack.RackDef.TargetManager._collectTotal);
        Assert.True(blue.CanReceivePiece(rack.GetPiece(new Vector2(0, 1))));
        Assert.False(blue.CanReceivePiece(rack.GetPiece(new Vector2(1, 1))));
        // Asking is what advances the interval: with 3 set, the third and the sixth call answer
        // true, though no move is made.
        Assert.Equal("ffTffT", string.Concat(Enumerable.Range(0, 6).Select(_ => shown.IsMoveInvervalReady() ? 'T' : 'f')));
        // Two more than the goal: Remaining stops at 0 instead of falling to -2, while both
        // counters keep the full 7.
        blue.Collect(7);
        Assert.Equal((0, 7, 7), (blue.Remaining, blue.RefillCount, blue.Counter));
        rack.WinLose.Recalculate();
        Assert.True(rack.WinLose.IsWin);
    }

    [Fact]
    public void PointsMakeStars()
    {
        TestData.Fill(
            TestData.Setting("Orchel_scoring_standard", "20"), TestData.Setting("Orchel_scoring_standard_increase_on", "3"),
            TestData.Setting("Orchel_scoring_standard_increase_by", "10"));
        var rack = Board("bbbb", "star = 1000\nstar = 2000\nstar = 3000");
        var score = rack._score = new RackScore(rack);
        // After three pieces at 20 the value rises by 10, so the fourth brings 30 and the sum is
        // 90. Against 1000 for the first star that makes 0.09.
        Assert.Equal([20, 20, 20, 30],
            rack.PieceManager.RackPiecesList.Where(piece => piece != null).Select(piece => score.AddPieceToScoreSubtotal(piece!, null, 1, 0)).ToList());
        // This piece has been counted already, so it adds nothing a second time.
        Assert.Equal(0, score.AddPieceToScoreSubtotal(rack.GetPiece(Vector2.Zero)!, null, 1, 0));
        score.Total();
        Assert.Equal((90, 0.09f), (score.Points, score.Stars));
        Assert.Equal([0.5f, 1.5f, 2.5f], new[] { 500, 1500, 2500 }.Select(score.CalculateStarsForPoints));
        // The undo action must be taken before the points change, as it brings back the state of
        // this moment.
        var undo = score.GetRackScoreUndoRedo();
        score.SetPointsForOneStar();
        Assert.Equal((1000, 1f, 1f), (score.Points, score.Stars, score.CalculateStar1()));
        undo();
        Assert.Equal((90, 0.09f, 0.09f), (score.Points, score.Stars, score.CalculateStar1()));
        score.SetAndLockTotalPoints(9000);
        // Once the total is locked, a new subtotal no longer changes it. The stars end at 3,
        // although 9000 is far beyond the last threshold.
        score.SubTotal = 5;
        score.Total();
        Assert.Equal((9000, 3f), (score.Points, score.Stars));
    }
}
