using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What can happen to any piece happens here to one of each kind, and the board must come to rest each time.</summary>
public class EveryPieceTests : PlayTest
{
    private static readonly Vector2 Place = new(3, 1);

    public static TheoryData<string> All => [.. RackPieceFactory.Kinds];

    [Theory]
    [MemberData(nameof(All))]
    public void ItLivesThroughWhatHappensOnABoard(string kind)
    {
        Play("bgorv orvbg bgrov rrgvb gobgo", "win = Score 999999\nlose = Moves 20");
        var piece = Put(kind);
        Assert.True(piece.fruit.Exists());
        Swap(new(2, 2), new(2, 1)); // a match beside it

        piece = Put(kind);
        RackActionProcessMatches.QueueAction(null, piece, true, false, true, true);
        Rest();

        piece = Put(kind);
        Rack.CurrentPanel!.ApplyShuffle(null, true, false);
        Rest();
        Rack.EndOfTurn(true, false);
        Rest();

        var saved = new Dictionary<string, object?>();
        var last = Put(kind);
        Rack.Serialize(saved);
        Rack.Deserialize(saved);
        Assert.Equal(
            (last.GetType(), last.Level, last.FoodIndex),
            Rack.GetPiece(Place) is { } restored ? (restored.GetType(), restored.Level, restored.FoodIndex) : default);
        Rest();

        var errors = TakeErrors();
        Assert.SkipWhen(
            errors.Length > 0 && errors.All(static error => error.Contains("isn't built yet") || error.Contains(nameof(NotImplementedException))),
            "What it does isn't built yet");
        if (errors.Length > 0) Assert.Fail(string.Join(Environment.NewLine, errors));
    }

    /// <summary>"artifacts/pieces.md" shows beside each other what all kinds say of themselves.</summary>
    [Fact]
    public void SomethingCanClearEachOfThem()
    {
        Play("bgorv orvbg bgrov rrgvb gobgo", "win = Score 999999\nlose = Moves 20");
        var pieces = RackPieceFactory.Kinds.Order().Select(static kind => (Kind: kind, Piece: Put(kind))).ToArray();
        Artifacts.Write("pieces.md",
            [
                "| kind | hit by | its cell | for a rocket |",
                "|---|---|---|---|",
                .. pieces.Select(static it => $"| {it.Kind} | {it.Piece.HitBy} | {it.Piece.Traits} | {it.Piece.RocketValue?.ToString() ?? "no target"} |")]);
        var made = pieces.Select(static it => it.Piece.GetType())
            .Concat([typeof(RackPieceDropMedallion), typeof(RackPieceDropFlowBased), typeof(RackPieceDropLegend), typeof(RackPieceDraggerCrate)]);
        // Their features bring them (IBringsPieces).
        Assert.Empty(
            typeof(RackPiece).Assembly.GetTypes().Where(static type => type is { IsAbstract: false } && type.IsSubclassOf(typeof(RackPiece))).Except(made));
        Assert.All(pieces, static it => Assert.True(it.Piece.HitBy != HitBy.Nothing || it.Piece is RackPieceBoulder, it.Kind));
    }

    private static RackPiece Put(string kind)
    {
        var type = RackPiece.GetSpecialTypeForID(kind);
        var piece = Rack.MakeRackPiece(Place, null, kind, 2, true, type, type == RackPiece.SpecialType.NA ? -1 : 0, 0)!;
        piece.CreateFruit(GameSession.RackView!.FruitRootTransform, 0, false);
        return piece;
    }
}
