using System.Numerics;
using System.Text.Json;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What the board does between turns, and how it goes on after a restart or from a saved state.</summary>
public class TurnEndTests : PlayTest
{
    private const string Plain = "bgorv orvbg bgrov rrgvb gobgo";

    [Fact]
    public void ALostGameIsOverWhenTheBoardHasRestedForASecond()
    {
        var ends = new List<(bool, float)>();
        var rack = Play(Plain);
        var start = RackTime.time;
        RackNotifications.Shown.GameEnded += won => ends.Add((won, RackTime.time - start));
        rack._moves = 20;
        Tick(300);
        var (isWon, seconds) = Assert.Single(ends);
        Assert.False(isWon);
        Assert.InRange(seconds, 0.95f, 1.1f);
    }

    [Fact]
    public void WhoRunsOutOfTimeHasLost()
    {
        var ends = new List<(bool, float)>();
        RackNotifications.Shown.GameEnded += won => ends.Add((won, Rack.TimerSecondsRemaining));
        Play(Plain, "win = Score 99999\nlose = Timer\ntimer = 5");
        Tick(60 * 4);
        Assert.Empty(ends);
        Tick(60 * 3);
        Assert.Equal((false, 0), Assert.Single(ends));
    }

    [Theory]
    [InlineData(2, true)]
    [InlineData(0, false)] // a shuffle helps
    public void ABoardThatNothingCanOpenIsLost(int rocks, bool isLost)
    {
        var row = new string(rocks == 0 ? '.' : (char)('0' + rocks), 3);
        var rack = Play("bgo rvy", $"lose = Moves 20\nrocks = {row}\nrocks = {row}");
        Tick(300);
        Assert.Equal((isLost, isLost), (rack.WinLose.IsLose, rack.HasPingedGameOver));
    }

    [Fact]
    public void NobodyLosesBeforeTheFirstMove()
    {
        for (var seed = 0; seed < 20; seed++)
        {
            var rack = Play(
                "RRRR RRRR RRRR RRRR",
                "rocks = ...2\nrocks = 2...\nrocks = ...2\nrocks = .222\nfrost = 2..2\nfrost = ...2\nfrost = ....\nfrost = .2..\nwin = Score 99999\nlose = Moves 20",
                seed);
            Tick(300);
            Assert.False(rack.WinLose.IsLose);
        }
    }

    [Fact]
    public void AVainSwapBringsNoPlannedColor()
    {
        var rack = Play(Plain, "xcolor = 0, g, 9\nlose = Moves 20");
        Swap(new(0, 4), new(1, 4));
        Assert.Equal(1, rack.ColorSet.GetWeight(6));
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(9, rack.ColorSet.GetWeight(6));
    }

    [Fact]
    public void OnlyOneTurnEndsAtATime()
    {
        var ended = 0;
        var rack = Play(Plain);
        RackNotifications.Shown.EndTurn += _ => ended++;
        var flying = rack.GetPiece(Vector2.Zero)!;
        rack.FlyToTargets.Add(flying);
        rack.EndOfTurn(false, false);
        rack.EndOfTurn(false, false);
        Tick();
        Assert.Equal((0, false), (ended, rack.GamePlayable));
        rack.FlyToTargets.Remove(flying);
        Rest();
        Assert.Equal((1, 2, true), (ended, rack.EndOfTurnCount, rack.GamePlayable));
    }

    private sealed class BrokenModifier(RackPiece piece) : RackPieceModifier(piece)
    {
        public override RackPieceModifier Clone() => this;
        public override void EndOfTurn(bool didMove) => throw new InvalidOperationException("expected");
        public override void EndOfRackUpdate() => throw new InvalidOperationException("expected");
    }

    [Fact]
    public void AStepThatFailsLeavesTheTurnToTheOthers()
    {
        var ended = 0;
        var rack = Play(Plain, "win = Score 60\nlose = Moves 20");
        RackNotifications.Shown.EndTurn += _ => ended++;
        rack.GetPiece(Vector2.Zero)!.AddModifier(new BrokenModifier(rack.GetPiece(Vector2.Zero)!));
        Swap(new(2, 2), new(2, 1));
        Assert.Equal((1, true), (ended, rack.WinLose.IsWin));
        Assert.All(TakeErrors(), static error => Assert.Contains("expected", error));
    }

    [Fact]
    public void AGoalNeverWantsMoreIceThanThereIs()
    {
        var rack = Play(Plain, "win = Ice\nlose = Moves 9\nfrost = 1...1\nfrost = .....\nfrost = .....\nfrost = .....\nfrost = 1...1");
        rack.GetPiece(new(0, 0))!.FrostCount = 0;
        var ice = rack.WinLose.FindWinCondition(RackWinLose.EndCondition.Ice)!;
        ice.Cleared = 0; // as if it had been missed
        rack.EndOfTurn(false, false);
        Rest();
        Assert.Equal(1, ice.Cleared);
        Assert.StartsWith("Ice score mismatch - 4 vs 3", Assert.Single(TakeErrors()));
    }

    [Fact]
    public void AFrogTakesAMoveButNeverTheLast()
    {
        var rack = Play(Plain, "lose = Moves 2");
        RackNotifications.Shown.RaiseFrogJumpedOutTop();
        RackNotifications.Shown.RaiseFrogJumpedOutTop();
        Assert.Equal(1, rack.WinLose.GetMovesRemaining());
    }

    [Fact]
    public void TheHourglassTakesAMoveAndQuickMovesWinOneBack()
    {
        var rack = Play(Plain, "lose = Moves 9\nhourglass_time = 5\nhourglass_moves = 2");
        Tick(60 * 7);
        Assert.Equal((8, true), (rack.WinLose.GetMovesRemaining(), rack.TimerPaused));
        rack.HourglassValidMoveHandler();
        Assert.Equal((8, false), (rack.WinLose.GetMovesRemaining(), rack.TimerPaused));
        rack.HourglassValidMoveHandler();
        Assert.Equal((9, true), (rack.WinLose.GetMovesRemaining(), rack.TimerPaused));
        Tick(70);
        Assert.Equal((0, false), (rack.HourglassValue, rack.TimerPaused));
    }

    /// <summary>The sand runs out while the last move is being made: it wins first.</summary>
    [Fact]
    public void TheHourglassLetsAMoveEnd()
    {
        var rack = Play(Plain, "win = Score 60\nlose = Moves 2\nhourglass_time = 5\nhourglass_moves = 9");
        while (!rack.TimerPaused || rack.HourglassTimer > 0) Tick();
        Swap(new(2, 2), new(2, 1));
        Tick(120);
        Assert.Equal((true, 1), (rack.WinLose.IsWin, rack.WinLose.GetMovesRemaining()));
    }

    [Fact]
    public void ASavedBoardGoesOnAsIfNothingHadHappened()
    {
        var rack = Play(
            Plain,
            "win = Collect\nlose = Moves 9\ntarget.red.color = r\ntarget.red.goal = 9\ntarget.red.type = FlyTo\ntarget.red.flyToUI = A\ntarget.red.avatar = A");
        var (saved, before) = Save();
        Swap(new(2, 2), new(2, 1));
        var after = Save().Text;
        Assert.NotEqual(before, after);
        rack.Deserialize(saved);
        Assert.Equal((before, 9, 0), (Save().Text, rack.WinLose.GetMovesRemaining(), rack.Targets![0].CollectedCount));
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(after, Save().Text);
        saved.Remove("Moves");
        rack.Deserialize(saved);
        Assert.Equal(1, rack.MoveCount);
        saved.Remove("Score");
        Assert.ThrowsAny<Exception>(() => rack.Deserialize(saved));
    }

    /// <summary>Whoever takes a piece away may forget what stands above it.</summary>
    [Fact]
    public void NoTurnEndsWithAHole()
    {
        Play("bgorv orvbg bgrov rrgvb gobgo");
        Rack.PieceManager.RemoveAndDestroyPiece(Rack.GetPiece(new(1, 1))!, "");
        Rack.PieceManager.RemoveAndDestroyPiece(Rack.GetPiece(new(3, 4))!, "");
        Rack.EndOfTurn(false, false);
        Rest();
        Assert.DoesNotContain('-', Draw());
    }

    [Fact]
    public void ARestartPlaysTheSameBoardAgain()
    {
        var parameters = new LevelLoadParameters
        {
            OverrideRackDef = "row = RRRRRR\nrow = RRRRRR\nrow = RRRRRR\nnew = bgorvy\nlumaraLevel = false\nlose = Moves 5"
        };
        parameters.SetLevel(new ProtoArcadeLevel { name = "Again" }, -1);
        var boards = new List<string>();
        for (var attempt = 0; attempt < 2; attempt++)
        {
            LevelScript.Instance.Reset();
            var session = new SceneObject("Session").Add<GameSession>();
            session.CreateRackForLevel(parameters);
            Assert.Equal(5, Rack.WinLose.GetMovesRemaining());
            boards.Add(Save().Text);
            Rack.CountUserMove();
            session.Object.Destroy();
            Tick();
        }

        Assert.Equal(boards[0], boards[1]);
    }

    private static (Dictionary<string, object?> State, string Text) Save()
    {
        var state = new Dictionary<string, object?>();
        Rack.Serialize(state);
        return (state, JsonSerializer.Serialize(state));
    }

    /// <summary>The first board still fills up when the second has begun: what that one waits for would never be seen there.</summary>
    [Fact]
    public void WhatTheNextBoardWaitsForDoesNotFallOntoTheLast()
    {
        const string Colors = "bgorvy";
        var rack = PlayScript(
            "row = bgorvbgorv\nrow = orvbgorvbg\nrow = bgrovbgrov\nrow = rrgvbrrgvb\npanelsNum = 2\npanelSize = 5\n" + $"new0 = {Colors}\nnew1 = {Colors}\n"
                + "win0 = Score 999999\nwin1 = Collect\nlose0 = Moves 20\ntarget1.it.className = drop\ntarget1.it.sprite = Drop\ntarget1.it.goal = 2\ntarget1.it.min = 1\ntarget1.it.max = 1\ntarget1.it.type = FlyTo\ntarget1.it.flyToUI = CollectorMaster1\nlumaraLevel = false");
        rack.AdvanceCurrentPanel();
        Assert.Equal((false, true), (BringsDrop(0), BringsDrop(9)));

        bool BringsDrop(int column)
        {
            rack.PieceManager.RemoveAndDestroyPieceAt(new Vector2(column, 3), "");
            RackActionCollapse.QueueAction(rack, null, true, 0, false);
            Tick(200);
            return Array.Exists(rack.PieceManager.RackPiecesList, static piece => piece is { isPieceDrop: true });
        }
    }

    [Fact]
    public void EveryFeatureIsInTheListAndActsInItsTurn()
    {
        var features = typeof(RackFeature).Assembly.GetTypes().Where(static type => !type.IsAbstract && type.IsSubclassOf(typeof(RackFeature))).ToArray();
        Assert.All(features, static feature =>
            Assert.True(CoreRackSettings.FeatureList.Exists(feature.IsAssignableFrom), $"{feature.Name} is missing in CoreRackSettings.FeatureList"));
        var acting = features.Where(static type => type.GetMethod(nameof(RackFeature.Act))?.DeclaringType == type);
        Assert.Equal(acting.Select(static type => type.Name).Order(), Rack.FeaturesInOrder.Select(static type => type.Name).Order());
    }
}
