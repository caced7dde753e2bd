using System.Numerics;
using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What is said and shown in the middle of a level.</summary>
public class OnTheWayTests : ViewTest
{
    private static readonly string _board = Plain(7, 7);

    [Theory]
    [InlineData(20, 3, "Well done")]
    [InlineData(6, 90, "Careful")]
    public void SmallWordsSayThatAGoalIsMetOrThatFewMovesAreLeft(int moves, int goal, string said)
    {
        ConfigureLocalization.Execute("en_US", File.ReadAllText(ContentFolder.At("texts/en_US.json")));
        UiRoot.Create();
        BoardTexts.Build();
        OpenToPlay(_board, $"win = Collect\nlose = Moves {moves}\n{Goals(goal)}");
        var match = BestMove();
        Assert.Equal("", Said());
        Swap(match.From, match.To);
        Tick(10);
        Assert.Equal(said, Said());
        Tick(200);
        Assert.Equal("", Said());
    }

    [Fact]
    public void OnePraiseWaitsForTheOther()
    {
        ConfigureLocalization.Execute("en_US", File.ReadAllText(ContentFolder.At("texts/en_US.json")));
        UiRoot.Create();
        BoardTexts.Build();
        Open(_board, $"win = Collect\nlose = Moves 20\n{Goals(3)}", prepare: static level => level.SetLevel(new ProtoArcadeLevel { name = "1" }, 1));
        Rest();
        var match = BestMove();
        Rack.FruitCreatedThisTurn = 60; // a turn such as is seldom seen
        Touch(match.From, match.To);
        List<string> heard = [];
        for (var i = 0; i < 600; i++)
        {
            Tick();
            var large = ImpactTextManager.Instance!.CurrentImpactTextObject.Exists() ? "What a harvest" : "";
            var said = large + Said();
            if (said != "" && !heard.Contains(said)) heard.Add(said);
        }

        Assert.Equal(["What a harvest", "Well done"], heard);
    }

    [Fact]
    public void NobodyTouchesABoardWhoseInputIsHeldBack()
    {
        OpenToPlay(_board);
        View.BlockInput(true);
        View.BlockInput(true);
        View.BlockInput(false);
        var match = BestMove();
        Press(match.From, match.To);
        Assert.Equal(0, Rack.MoveCount);
        View.BlockInput(false);
        Press(match.From, match.To);
        Rest();
        Assert.Equal(1, Rack.MoveCount);

        static void Press(Vector2 from, Vector2 to)
        {
            View.UpdateInput(true, PixelOf(from));
            Tick(3);
            View.UpdateInput(true, PixelOf(to));
            Tick(3);
            View.UpdateInput(false, PixelOf(to));
            Tick(3);
        }
    }

    [Fact]
    public void TheCharactersFeelTheEndWhenNobodyHoldsTheLevelBack()
    {
        OpenToPlay(_board, "lose = Moves 1\nwin = Score 9999");
        var match = BestMove();
        View.BlockInput(true);
        Touch(match.From, match.To);
        for (var ticks = 0; ticks < 900 && !Rack.WinLose.IsOver; ticks++) Tick();
        Tick(5);
        Assert.Equal((true, RackView.GameplayStateEnum.InGame), (Rack.WinLose.IsOver, View.GameplayState));
        View.BlockInput(false);
        Tick(2);
        Assert.Equal(RackView.GameplayStateEnum.GameOver, View.GameplayState);
    }

    /// <summary>A slow computer looks seldom: it sees the press, and then that the finger has let go somewhere else.</summary>
    [Fact]
    public void AQuickFlickIsAMove()
    {
        OpenToPlay(_board);
        var match = BestMove();
        View.UpdateInput(true, PixelOf(match.From));
        Tick();
        View.UpdateInputViaDrag(PixelOf(match.To));
        View.UpdateInput(false, PixelOf(match.To));
        Rest();
        Assert.Equal(1, Rack.MoveCount);
    }

    /// <summary>So many of each colour.</summary>
    private static string Goals(int count) =>
        string.Concat(
            "bgorvy".Select(color =>
                $"target.{color}.color = {color}\ntarget.{color}.goal = {count}\ntarget.{color}.type = FlyTo\ntarget.{color}.flyToUI = {color}\n"));

    private static string Said() => World.All<Label>().Find(static label => label.Object.IsActiveInScene && label.Text is "Well done" or "Careful")?.Text ?? "";

    private static (Vector2 From, Vector2 To) BestMove()
    {
        var analysis = new RackAnalyze(Rack);
        analysis.FindAllPotentialMovesOnRack(0, Rack.RackDef.CurrentPanel);
        var move = analysis.PotentialMoves!.First(static move => move._motion.Count == 2);
        return (move._motion[0], move._motion[1]);
    }
}
