using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What all pieces do, whatever their kind.</summary>
public class PieceTests : PlayTest
{
    private const string BoardWithALine = "bgorv orvbg bgrov rrgvb gobgo";

    [Fact]
    public void ASavedBoardComesBackAsItWas()
    {
        var rack = Play(BoardWithALine, """
            color.h = Hay|hay|true
            color.t = Tire|tire|true
            rocks = 2....
            rocksA = .3...
            blockers = ..2..
            power = .....
            power = pls..
            power = vx5b.
            multi_seeker = .....
            multi_seeker = .....
            multi_seeker = .....
            multi_seeker = ...4.
            frost = .....
            frost = .....
            frost = .....
            frost = .....
            frost = 3....
            mud = .....
            mud = .....
            mud = 2....
            target.d.className = drop
            target.d.sprite = Drop
            target.d.flyToUI = CollectorMaster1
            target.d.goal = 1
            lose = Moves 20
            """);
        rack.Show(rack.MakeRackPiece(new(4, 4), null, "", 0, true, RackPiece.SpecialType.Tire, 19, 0)!);
        rack.CreateCustomPiece(new(3, 4), "drop", rack.Targets![0]);
        var before = Describe(rack);
        Assert.Contains("dropRackPieceDrop", before);
        var saved = new Dictionary<string, object?>();
        rack.PieceManager.Serialize(saved);
        foreach (var piece in rack.PieceManager.RackPiecesList.OfType<RackPiece>()) piece.Level = 1;
        rack.PieceManager.Deserialize(saved);
        Assert.Equal(before, Describe(rack));
    }

    /// <summary>Nobody has painted a rocket in the colour of boxes.</summary>
    [Fact]
    public void ARocketWearsTheColourOfAFruit()
    {
        var rack = Play(BoardWithALine, "weights = 1 1 1 1 1 95\ncolor.y = Blocker|blocker|true\nlose = Moves 20");
        for (var i = 0; i < 20; i++)
            Assert.NotEqual('y' - 'a', rack.MakeRackPiece(Vector2.Zero, null, "", 0, false, RackPiece.SpecialType.Seeker, -1, 0)!.FoodIndex);
    }

    /// <summary>Each layer that goes counts once; a bug sits on top of the ice.</summary>
    [Fact]
    public void FrostGoesLayerByLayerAndTheBugFirst()
    {
        var rack = Play(BoardWithALine, "frost = 2....\nlose = Moves 20\nwin = Ice");
        var piece = rack.GetPiece(new(0, 4))!;
        piece.IsJitterbug = true;
        var seen = new List<(int Frost, int Cleared, bool Falls)>();
        for (var i = 0; i < 4; i++)
        {
            piece.BreakFrostIfPresent();
            seen.Add((piece.FrostCount, rack.WinLose.GetCleared(RackWinLose.EndCondition.Ice), piece.IsCascadable()));
        }

        Assert.Equal([(2, 0, false), (1, 0, false), (0, 1, true), (0, 1, true)], seen);
        piece.FrostCount = 3;
        piece.ForceTriggerInstantly = true;
        Assert.True(piece.BreakFrostIfPresent());
        Assert.Equal(0, piece.FrostCount);
    }

    [Fact]
    public void MultipliersGrowToNineAndWearOffWithTheTurns()
    {
        var rack = Play(BoardWithALine, "power = ....7\nlose = Moves 20");
        var piece = rack.GetPiece(new(4, 4))!;
        var plumper = piece.GetModifier<PlumperModifier>()!;
        plumper.IncrementMultiplier(5, true);
        Assert.Equal(9, piece.CollectableValue());
        plumper.DecrementDraggerMultiplier(); // the drag is undone
        Assert.Equal(7, piece.CollectableValue());
        plumper.DecrementThisTurn = false;
        foreach (var expected in new[] { 7, 6, 5 })
        {
            piece.EndOfTurn(true);
            Assert.Equal(expected, piece.CollectableValue());
        }

        Assert.Equal((5, 0), (piece.GetFinalCollectableValue(), piece.GetFinalCollectableValue()));
    }

    [Theory]
    [InlineData(false, false, 1)] // what comes during play waits a turn
    [InlineData(true, false, 0)]
    [InlineData(true, true, 1)]
    public void ACountdownRunsFromItsFirstFullTurn(bool forceDecrement, bool skipNextDecrement, int turnsWithoutCount)
    {
        var piece = Play(BoardWithALine).GetPiece(new(4, 4))!;
        piece.SetCountdownModifier(5, CountdownModifier.CountdownType.Wizard, false, forceDecrement, skipNextDecrement);
        for (var i = 0; i < 3; i++) piece.EndOfTurn(true);
        piece.EndOfTurn(false); // no move, no count
        Assert.Equal(5 - 3 + turnsWithoutCount, piece.CountdownValue);
    }

    [Fact]
    public void ADropLeavesTheBoardWhereItIsLetOutAndNowhereElse()
    {
        var rack = Play(
            BoardWithALine,
            "marker = .....\nmarker = .....\nmarker = .....\nmarker = .....\nmarker = ...^^\ntarget.d.className = drop\ntarget.d.sprite = Drop\ntarget.d.goal = 2\ntarget.d.type = FlyTo\nlose = Moves 20\nwin = Collect");
        var goal = rack.Targets![0];
        var (leaving, staying) = (rack.CreateCustomPiece(new(4, 0), "drop", goal)!, rack.CreateCustomPiece(new(0, 0), "drop", goal)!);
        leaving.WasSplitterTriggered = staying.WasSplitterTriggered = true;
        leaving.Trigger(null, false); // a beam only shakes it
        Assert.True(rack.PieceManager.IsPieceInRackArray(leaving));
        rack.PieceManager.ClearTriggeredFlags();
        Swap(new(2, 2), new(2, 1));
        Assert.Equal((false, true, 1), (rack.PieceManager.IsPieceInRackArray(leaving), rack.PieceManager.IsPieceInRackArray(staying), goal.CollectedCount));
    }

    private static string Describe(Rack rack) => string.Join('\n', rack.PieceManager.RackPiecesList.OfType<RackPiece>().Select(piece =>
        $"{piece} {piece.ClassName}{piece.GetType().Name} {piece.Level} {piece.FrostCount} {piece._blockSplitters} {piece.GetSplitter?.Direction} {piece.CollectableValue()} {piece.RackTarget?.ClassName} {rack.GetMudLevel(piece.Position)}"));
}
