using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class MoveTests : LevelTest
{
    private static List<AnalyzePotentialMoveInfo> Moves()
    {
        var analyze = new RackAnalyze(GameSession.Rack!);
        analyze.FindAllPotentialMovesOnRack(0, 0);
        return analyze.PotentialMoves!;
    }

    [Theory]
    [InlineData("bgo ovy", "", "")]
    [InlineData("ggb vog", "", "2,0>2,1 clears 3")]
    [InlineData("gbg vgo", "", "1,0>1,1 clears 3")]
    [InlineData("ggbg", "", "3,0>2,0 clears 3")]
    [InlineData("ggbgg vogyv", "", "2,0>2,1 clears 5|3,1>2,1 clears 3|1,1>2,1 clears 3")]
    [InlineData("GgbG vogy", "", "2,0>2,1 clears 4")] // what is frozen matches but doesn't move
    [InlineData("gg- vog", "", "2,0>2,1 clears 3")]
    [InlineData("gbo ggv", "", "")]
    [InlineData(".gby Gbvo ggov", "square_match = true", "1,1>1,2 clears 4")]
    [InlineData("g-g Vgg", "square_match = true", "0,1>1,1 clears 4|1,0>1,1 clears 3")]
    public void EverySwapThatCompletesSomethingIsFoundOnce(string drawing, string script, string expected)
    {
        Board(drawing, script);
        Assert.Equal(
            expected.Split('|').Order(),
            string.Join('|', Moves().Select(move => $"{Draw(move._motion[0])}>{Draw(move._motion[1])} clears {move._included.Count}")).Split('|').Order());
    }

    [Theory]
    [InlineData("gbo", 1)]
    [InlineData("#bo", 0)] // a rock keeps the splitter that a rocket brought
    [InlineData("Gbo", 0)]
    public void TwoSpecialsBesideEachOtherAreAMoveIfBothCanMove(string drawing, int moves)
    {
        var rack = Board(drawing);
        for (var x = 0; x < 2; x++)
        {
            var piece = rack.GetPiece(new Vector2(x, 0))!;
            piece.AddModifier(new SplitterModifier(piece, SplitterModifier.DirectionEnum.Vertical));
        }

        Assert.Equal(moves, Moves().Count);
    }

    [Fact]
    public void TheBestMoveIsTheOneTheWeightsPrefer()
    {
        TestData.Fill(
            TestData.Setting("RackAnalyze_Match_Three_Score", "1"), TestData.Setting("RackAnalyze_Match_Five_Score", "9"),
            TestData.Setting("RackAnalyze_Lower_Match_Score", "0.1"));
        Board("ggbgg vogyv");
        var analyze = new RackAnalyze(GameSession.Rack!) { PotentialMoves = Moves() };
        Assert.Equal(5, analyze.PickBestMove(0, new RackAnalyze.MoveScoreWeights(RackAnalyze.AnalyzeRackType.Classic))!._included.Count);
    }

    [Fact]
    public void WhoHelpsOrPlaysCanAskAboutSingleCells()
    {
        TestData.Fill(TestData.Setting("RackAnalyze_NonCollect_Score", "3"));
        var rack = Board("bbbog ggogb");
        var analyze = new RackAnalyze(rack);
        analyze.FindAllPotentialMovesOnRack(0, 0);
        var cells = Enumerable.Range(0, 10).Select(static i => new Vector2(i % 5, i / 5)).ToList();
        Assert.Equal("0,1 1,1 2,1", string.Join(' ', cells.FindAll(analyze.IsMatch3).ConvertAll(Draw)));
        var movable = cells.FindAll(analyze.CanSwapToCreateMatch3);
        Assert.Equal(analyze.PotentialMoves!.SelectMany(static move => move._motion).ToHashSet(), [.. movable]);
        var move = analyze.PickRandomMove()!;
        Assert.Contains(move, analyze.PotentialMoves!);
        Assert.Equal((true, rack.GetPiece(move._included[0])!.FoodIndex), (analyze.PiecesAreSwappable(move._motion), analyze.HintFindColor(move)));

        var goal = new RackTarget(rack.RackDef) { Goal = 2 };
        foreach (var cell in cells.Take(4)) rack.GetPiece(cell)!.RackTarget = goal;
        Assert.Equal(2 * 3, analyze.ScoreUseBarrel(goal, new(), new(RackAnalyze.AnalyzeRackType.Classic)));
    }

    /// <summary>What could be dragged on the next panel is no way out of this one.</summary>
    [Fact]
    public void ADragBelongsToThePanelOnWhichItBegins()
    {
        var rack = Board(
            "bgoggg rvybob bgovyv", "panelsNum = 2\npanelSize = 3\npanelDirection = right\ninput = drag\nwin0 = Score 9\nwin1 = Score 9\nlose0 = Moves 9");
        rack.DefaultInputMode = rack.Rules.InputMode;
        Assert.Equal((false, true), (new RackAnalyze(rack).HasMove(0), new RackAnalyze(rack).HasMove(1)));
    }

    [Theory]
    [InlineData("on", 5)]
    [InlineData("only_match_3", 3)]
    public void AHintShowsTheLongestLine(string setting, int cells)
    {
        var rack = Board("ggbggo vogyvo bybyob", $"hints = {setting}");
        var hints = rack.Object.Add<Hints>();
        hints.PreStart();
        Assert.True(hints.Enabled);
        Assert.Equal(cells, hints.ChooseHint(Moves())!._coords.Count);
    }

    [Fact]
    public void ThePatternSearchFindsTheSameSwaps()
    {
        var rack = Board("ggbgg vogyv");
        var before = string.Join(' ', rack.PieceManager.RackPiecesList.Select(piece => piece?.FoodIndex));
        var best = new RackAnalyze(GameSession.Rack!).PickBestMoveV2(false)!;
        Assert.Equal((new Vector2(2, 0), new Vector2(2, 1), 5), (best.MoveFrom, best.MoveTo, best.pieceMatch!.Count));
        Assert.Equal(before, string.Join(' ', rack.PieceManager.RackPiecesList.Select(piece => piece?.FoodIndex)));
    }
}
