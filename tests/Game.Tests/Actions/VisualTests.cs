using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class VisualTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    private sealed class Shake : Component;

    [Fact]
    public void EffectsWrapThePictureAndComeOffAgain()
    {
        Play(Board);
        var fruit = Rack.GetPiece(new(0, 0))!.fruit!;
        var leaf = fruit.GetGraphicsChild()!;
        var effects = fruit.ChildFxList!;
        var first = effects.Add<Shake>();
        var second = effects.Add<Shake>();
        Assert.Equal([second.Object, first.Object, fruit.Object], [first.Object.Parent, leaf.Parent, second.Object.Parent]);

        second.Destroy(); // it is over
        effects.FrameUpdate();
        Assert.Equal((fruit.Object, first.Object), (first.Object.Parent, leaf.Parent));
        effects.Remove(first.Object);
        Assert.Equal((fruit.Object, true), (leaf.Parent, leaf.Exists()));
    }

    [Fact]
    public void AVisualWithoutAPlaceOnTheBoardGoesUnlessItFliesOrWaits()
    {
        Play(Board);
        var pieces = Enumerable.Range(0, 3).Select(x => Rack.GetPiece(new(x, 0))!).ToList();
        var visuals = pieces.ConvertAll(static piece => piece.fruit!);
        foreach (var piece in pieces) Rack.PieceManager.RemovePiece(piece, "");
        visuals[1].IsInFlyingState = true;
        visuals[2].IsInPendingAwardState = true;

        void Check() => visuals.ForEach(static visual => visual.DetachedFruitCheck());
        Check();
        Tick(60);
        Check();
        Assert.All(visuals, static visual => Assert.True(visual.Exists()));
        Tick(100);
        Check();
        Assert.Equal([false, true, true], visuals.Select(static visual => visual.Exists()));
        Rack.PieceManager.AddRackPiece(pieces[2].Position, pieces[2]);
        Check();
        Assert.False(visuals[2].IsInPendingAwardState);
    }

    [Fact]
    public void AMultiplierIsCrossedOutBeforeItChangesAndOneIsNone()
    {
        Play(Board);
        var piece = Rack.GetPiece(new(0, 0))!;
        piece.AddModifier(new PlumperModifier(piece) { Multiplier = 1 });
        piece.DisplayDirty = piece.GetModifier<PlumperModifier>()!.DisplayDirty = true;
        piece.fruit!.FrameUpdate();
        Assert.NotNull(piece.GetModifier<PlumperModifier>());
        for (var i = 0; i < 31; i++) piece.fruit.FrameUpdate();
        Assert.Null(piece.GetModifier<PlumperModifier>());
    }

    /// <summary>What flies into a basket, and what goes off or stays.</summary>
    [Theory]
    [InlineData("plain", false)]
    [InlineData("frozen", true)]
    [InlineData("seeker", true)]
    public void APieceFliesIntoABasketUnlessSomethingKeepsIt(string kind, bool stays)
    {
        Play(Board, kind == "frozen" ? "lose = Moves 5\nfrost = 2" : "lose = Moves 5");
        var cell = new Vector2(0, 4);
        if (kind == "seeker") Rack.CreateFruit(cell, 1, 0, RackPiece.SpecialType.Seeker);
        var piece = Rack.GetPiece(cell)!;
        var results = new List<bool>();
        Rack.ActionManager.Queue(new RackActionFruitToContainer(piece, Rack.GetPiece(new(4, 0)), callback: action => results.Add(action.SkipPiece)));
        Tick(200);
        Assert.Equal([stays], results);
    }
}
