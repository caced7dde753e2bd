/*
 * Tests the help that RackAI gives a player: the colours it picks for empty cells, and when and
 * how strongly it steps in. Most tests draw a board, wake the assistance with Assistance, let
 * Refill put the chosen colours on the board, and then look for matches or possible moves.
 * Assistance has to run before Refill, which takes RackAi from the rack's progress. Choices that
 * depend on chance are repeated over many seeds, so that a lucky result doesn't pass for a rule.
 */
using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class AssistanceTests : LevelTest
{
    /// <summary>
    /// Neighbours differ in rows and columns, so these three rows hold no match. A new row above
    /// them can't complete a column either, because the two cells below it always differ; a match
    /// after the refill therefore lies wholly in the new row.
    /// </summary>
    private const string Top = "bgobgobg gobgobgo obgobgob";

    private static RackAI Assistance(Rack rack)
    {
        rack.RackDef.Rules.Initialize(rack);
        rack.Progress.Initialize();
        rack.Progress.RackAi!.Initialize();
        return rack.Progress.RackAi;
    }

    /// <summary>Gives the empty cells of a board the colours that the assistance chooses for them.</summary>
    private static void Refill(Rack rack, Func<RackAI, List<int>> solve)
    {
        // Skips holes, which are null in the list, and keeps the order of the rest: the colour at
        // index i belongs to the cell at index i. Colours count from a, so 1 is put down as b and
        // 6 as g.
        var open = rack._cellArray.List.Where(cell => cell != null && cell.GetRackPiece() == null).Select(cell => cell!.Position).ToList();
        var assistance = rack.Progress.RackAi!;
        assistance.SetupFromList([], open, null);
        var colors = solve(assistance);
        for (var i = 0; i < open.Count; i++) Put(rack, open[i], (char)('a' + colors[i]));
    }

    private static int CountMoves(Rack rack)
    {
        var analyze = new RackAnalyze(GameSession.Rack!);
        analyze.FindAllPotentialMovesOnRack(0, 0);
        return analyze.PotentialMoves!.Count;
    }

    [Theory]
    [InlineData("ForceMatch", true)]
    [InlineData("RemovePatterns", false)]
    public void ARefillMayHelp(string choice, bool makesMatch)
    {
        for (var seed = 1; seed <= 40; seed++)
        {
            var rack = Board("-------- " + Top, $"new = bgo\nsecondary.chance.{choice} = 100");
            rack.InitializeRandom(seed);
            Assistance(rack);
            Refill(rack, static assistance => assistance.Solve());
            Assert.Equal(makesMatch, rack.FindNewMatches() != null);
        }
    }

    [Theory]
    [InlineData("Match_3", "Line 3")]
    [InlineData("Match_4", "Line 4")]
    [InlineData("Match_LT", "L 5|T 5")]
    [InlineData("Match_5", "Line 5")]
    [InlineData("Match_Square", "Square 4")]
    public void ANewBoardHoldsTheChancesItsLevelAsksForAndNoMatch(string kind, string shapes)
    {
        for (var seed = 1; seed <= 20; seed++)
        {
            var rack = Board(string.Join(' ', Enumerable.Repeat("---------", 9)), $"square_match = true\nsetup.pattern.{kind} = 2");
            rack.InitializeRandom(seed);
            Assistance(rack);
            Refill(rack, static assistance => assistance.SolveInitialScreen());
            Assert.Null(rack.FindNewMatches());
            var analyze = new RackAnalyze(GameSession.Rack!);
            analyze.RackAnalyzeForPatterns(false);
            // One move of a listed shape is enough; for Match_LT either an L or a T of five pieces
            // will do.
            Assert.Contains(analyze.MatchPiecesList, move => shapes.Split('|').Contains($"{move.PatternType} {move.pieceMatch!.Count}"));
        }
    }

    [Fact]
    public void AShuffleLeavesAMove()
    {
        for (var seed = 1; seed <= 40; seed++)
        {
            var rack = Board("---- ---- ----");
            rack.InitializeRandom(seed);
            Assistance(rack);
            var isPlaced = false;
            Refill(rack, assistance =>
            {
                isPlaced = assistance.ShuffleBoard(out var colors);
                return colors;
            });
            // ShuffleBoard may report that it found no arrangement. Its colours are put down even
            // then, but a possible move is demanded only when it reports success.
            if (isPlaced) Assert.NotEqual(0, CountMoves(rack));
        }
    }

    [Fact]
    public void FixedColorsComeFirstAndOnce()
    {
        var rack = Board("---", "hopper = bgz");
        rack.RackDef.FixedHopper = [1, 6];
        Assistance(rack);
        Refill(rack, static assistance =>
        {
            // The fixed colours 1 and 6 are b and g. They fill the first two of three cells, and
            // the third colour is left open. The later call for a single cell shows that Solve
            // still delivers once they are used up.
            var colors = assistance.Solve();
            Assert.Equal([1, 6], colors.Take(2));
            Assert.Equal(3, colors.Count);
            return colors;
        });
        rack.Progress.RackAi!.SetupFromList([], [Vector2.Zero], null);
        Assert.NotEmpty(rack.Progress.RackAi.Solve());
    }

    /// <summary>
    /// Compares the share of moves used with the share of the goal reached, both out of 10. With 5
    /// moves used, 8 cleared is ahead and turns the dial to 0, while 5 cleared is even and leaves
    /// it at 0.5.
    /// </summary>
    [Theory]
    [InlineData(0, 0, 0.5)] // even, so nothing is done
    [InlineData(5, 0, 1)] // half the moves are gone and nothing is cleared
    [InlineData(5, 8, 0)]
    [InlineData(5, 5, 0.5)]
    public void WhoFallsBehindIsHelped(int moves, int cleared, float dial)
    {
        TestData.Fill(TestData.Setting("cpu_sensitivity_master_cpu_assistance", "1"), TestData.Setting("cpu_sensitivity_master_losing_assist", "1"),
            TestData.Setting("cpu_sensitivity_master_winning_assist", "1"));
        var rack = Board("bg gb", "win = Mud 10\nlose = Moves 10");
        rack.WinLose.Prescan();
        var assistance = Assistance(rack);
        rack._moves = moves;
        rack.WinLose.IncrementCleared(RackWinLose.EndCondition.Mud, cleared);
        assistance.GetWinRatio(true);
        Assert.Equal(dial, assistance.GetChanceDial());
    }

    /// <summary>Three of every ten attempts go without; the others are helped from half of their moves on.</summary>
    [Theory]
    [InlineData("0.5")]
    [InlineData("50")]
    public void HelpSetsInPartWayThroughMostAttempts(string delay)
    {
        TestData.Fill(
            TestData.Setting("sympathy_assistance_enabled", "1"), TestData.Setting("sympathy_assistance_help_delay", delay),
            TestData.Setting("sympathy_assistance_omit_attempts", "3"));
        new SceneObject("Sympathy").Add<SympathyAssistanceManager>();
        var helped = 0;
        for (var attempt = 1; attempt <= 20; attempt++)
        {
            var rack = Board("bg gb", "win = Mud 9\nlose = Moves 10");
            rack.InitializeRandom(attempt);
            rack.WinLose.Prescan();
            Assistance(rack);
            // Four of ten moves is still short of half, so no attempt may be helped yet; the fifth
            // reaches it. The delay can be written as 0.5 or as 50 with the same effect. The event
            // carries the moves that remain, hence 6 and then 5.
            rack._moves = 4;
            RackNotifications.Shown.RaiseMovesUpdated(6);
            Assert.False(RackAI.GetCPUAssist(GameSession.Rack!));
            rack._moves = 5;
            RackNotifications.Shown.RaiseMovesUpdated(5);
            if (RackAI.GetCPUAssist(GameSession.Rack!)) helped++;
        }

        // Twenty attempts are two rounds of ten, with three left out of each: 2 × 7 = 14.
        Assert.Equal(14, helped);
    }

    [Fact]
    public void ChancesAreBlendedOverTheMiddle()
    {
        Chances Table(float weight)
        {
            var table = new Chances();
            table.Matches[(int)RackAI.ePatternId.Match_4] = weight;
            return table;
        }

        var blend = new Chances();
        Assert.Equal([0, 0.1f, 0.2f, 0.6f, 1], new[] { 0, 0.25f, 0.5f, 0.75f, 1 }.Select(dial =>
        {
            // The dial runs through the middle table at 0.5 rather than straight from first to
            // last. At 0.25 it is halfway from 0 to 0.2, which gives 0.1; at 0.75 it is halfway
            // from 0.2 to 1, which gives 0.6.
            blend.Lerp3(Table(0), Table(0.2f), Table(1), dial);
            return blend.Matches[(int)RackAI.ePatternId.Match_4];
        }));
    }

    [Fact]
    public void SetUpNeverCompletesALineOrASquare()
    {
        // The top row is y = 3, where a g at 2,3 would complete a line of three. At 2,0 it would
        // complete both a line and a square with the cells above. With two other colours to choose
        // from, a single try proves little, hence the 50 rounds.
        var rack = Board("gg- -b- bgg gg-", "square_match = true\nnew = bgo");
        rack.IsSetupMode = true;
        for (var i = 0; i < 50; i++)
        {
            Assert.NotEqual('g' - 'a', rack.Progress.GetFruitColor(new Vector2(2, 3)));
            Assert.NotEqual('g' - 'a', rack.Progress.GetFruitColor(new Vector2(2, 0)));
        }
    }
}
