using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Games played by a finger that wanders, misses and doesn't wait for the board, and played again from their recording.</summary>
public class ReplayTests : ViewTest
{
    [Theory]
    [InlineData("level_001", 11)]
    [InlineData("level_009", 91)]
    [InlineData("level_022", 224)] // scrolls
    [InlineData("crates", 31)]
    [InlineData("walking-crates", 32)]
    [InlineData("lines", 33)]
    [InlineData("versus", 34)]
    [InlineData("tornado", 35)]
    [InlineData("machines", 35)]
    [InlineData("sugar-boosts", 36)]
    public void WhatAPersonPlayedPlaysAgainExactly(string level, int seed)
    {
        Begin(level, seed);
        var finger = new Random(seed);
        for (var gesture = 0; gesture < 100 && !Rack.HasPingedGameOver; gesture++) Move(finger);
        if (!Rack.HasPingedGameOver) Rest();
        var (recording, played) = (RackInputLog.Instance!.ToString(), Describe());

        Begin(level, seed);
        var replay = RackRoutines.StartCR(RackInputReplay.PlayMoves(recording[recording.IndexOf('|')..], false))!;
        Until(() => replay.HasEnded || Rack.HasPingedGameOver, 20_000);
        if (!Rack.HasPingedGameOver) Rest();
        Assert.True(played == Describe(), $"{recording}\n{RackInputLog.Instance}\n{played}\n{Describe()}");
    }

    /// <summary>What lies above the window is no target of anything, whether pieces are seen to fall or not.</summary>
    [Fact]
    public void WithoutPicturesTheGameIsTheSame()
    {
        Assert.Equal(Turns(true), Turns(false));

        List<string> Turns(bool hasPictures)
        {
            Begin("level_015", 1, hasPictures);
            var turns = new List<string>();
            for (var turn = 0; turn < 14 && !Rack.HasPingedGameOver; turn++)
            {
                var analysis = new RackAnalyze(GameSession.Rack!);
                analysis.FindAllPotentialMovesOnRack(0, Rack.RackDef.CurrentPanel);
                Touch([.. analysis.PotentialMoves![turn * 7 % analysis.PotentialMoves.Count]._motion]);
                Rest();
                turns.Add($"{Describe()} {Rack.RandomInt(int.MaxValue)}");
            }

            return turns;
        }
    }

    private void Begin(string level, int seed, bool hasPictures = true)
    {
        World.Close();
        StartAfresh();
        TestData.FillFromContent();
        Screen.Resize(1280, 720);
        new SceneObject("Clock").Add<RackRoutines>();
        new SceneObject(TesselSimulator.ObjectName);
        TesselSimulator.DisableGraphics = !hasPictures;
        Open("R", prepare: parameters =>
        {
            parameters.SetLevel(new ProtoArcadeLevel { name = level, scriptName = level }, seed);
            var sample = Path.Combine(AppContext.BaseDirectory, "Rack", "Samples", level + ".txt");
            parameters.OverrideRackDef = File.ReadAllText(File.Exists(sample) ? sample : ContentFolder.At($"levels/{level}.txt"));
        });
        Rest();
    }

    /// <summary>Mostly a move that there is, sometimes clumsily, sometimes another one, or none.</summary>
    private void Move(Random finger)
    {
        for (var wait = finger.Next(3) == 0 ? finger.Next(90) : finger.Next(20); wait > 0 && !Rack.HasPingedGameOver; wait--) Tick();
        if (Rack.HasPingedGameOver) return;
        if (finger.Next(8) == 0 && View.CanMove)
        {
            UseTool(finger);
            return;
        }

        var moves = Rack.CurrentPanel!.LastPotentialMoves;
        var (from, to) = finger.Next(3) > 0 && moves is { Count: > 0 }
            ? (moves[finger.Next(moves.Count)]._motion[0], moves[finger.Next(moves.Count)]._motion[1])
            : (Anywhere(finger), Anywhere(finger));
        var place = from + Jitter(finger, 0.4f);
        View.UpdateInput(true, PixelOf(place));
        Tick();
        for (var steps = finger.Next(2, 12); steps > 0; steps--)
        {
            place += (to - place) * finger.NextSingle() + Jitter(finger, 0.3f);
            View.UpdateInputViaDrag(PixelOf(place));
            for (var wait = finger.Next(finger.Next(5) == 0 ? 120 : 4); wait >= 0; wait--) Tick();
        }

        View.UpdateInput(false, PixelOf(place));
        Tick();
    }

    private static void UseTool(Random finger)
    {
        Rack.InputSetModeExternal(
            new[]
            {
                RackEnums.InputMode.Shovel,
                RackEnums.InputMode.RowClear,
                RackEnums.InputMode.PlaceBarrel,
                RackEnums.InputMode.Plump,
                RackEnums.InputMode.ColorChanger
            }[finger.Next(5)]);
        var place = PixelOf(Anywhere(finger));
        View.UpdateInput(true, place);
        Tick(2);
        if (Rack.CurrentInputState is RackInputColorChangerState { Offered: { Count: > 0 } colors })
            GameNotifications.RaiseOnFruitSelected(colors[finger.Next(colors.Count)]);
        else if (Rack.Selection.Points.Count > 0 || Rack.InputMode == RackEnums.InputMode.Plump) Rack.InputAccept();
        else Rack.InputCancel();
        View.UpdateInput(false, place);
        Tick();
    }

    private static Vector2 Anywhere(Random finger) => new(finger.Next(Rack.Width), finger.Next(Rack.Height));

    private static Vector2 Jitter(Random finger, float size) => new((finger.NextSingle() * 2 - 1) * size, (finger.NextSingle() * 2 - 1) * size);

    private static string Describe() =>
        $"{Rack.MoveCount} {Rack.Score} {string.Concat(Rack.PieceManager.RackPiecesList.Select(static piece => piece == null ? "-" : $"{(char)('a' + Math.Max(0, piece.FoodIndex))}{piece.GetID()[0]}"))}";
}
