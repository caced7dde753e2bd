/*
 * Puts two special pieces side by side on a nine by nine board, swaps them and counts how many
 * pieces were replaced. Begin opens the level, Put replaces a piece together with its picture, and
 * Swap makes the move and waits for Rest. The level is registered once in the constructor and
 * played anew for each order of the pair and each seed.
 */
using System.Numerics;
using Stage;
using Stage.Tests;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Special pieces on a plain board: alone, and swapped with one another.</summary>
public class SpecialPieceTests : StageTest
{
    private static readonly Vector2 First = new(4, 4);
    private static readonly Vector2 Second = new(5, 4);

    private readonly LevelPlayer _player;

    public SpecialPieceTests()
    {
        TestData.FillFromContent();
        var managers = new SceneObject("Managers");
        managers.Add<GameTuningManager>();
        JXGlobals.Register(managers);
        _player = new LevelPlayer(new MovesB());
        // A goal of 1000000 points and thirty moves leave the level room for the single swap that
        // is tested.
        var script = string.Concat(Enumerable.Repeat("row = RRRRRRRRR\n", 9)) + "new = rbygv\nwin = Score 1000000\nlose = Moves 30\nheromode = false\n";
        GameTuningManager.Instance!.SetLevel("plain", script);
    }

    private static Rack Rack => GameSession.Rack!;

    /// <summary>
    /// The number is the fewest of the 81 pieces that must be gone afterwards; 81 asks for the
    /// whole board.
    /// </summary>
    public static TheoryData<string, string, int> Pairs => new()
    {
        { "splitter", "splitter", 15 },
        { "splitter", "prized", 25 },
        { "splitter", "barrel", 40 },
        { "splitter", "seeker", 9 },
        { "splitter", "paint", 40 },
        { "prized", "prized", 24 },
        { "prized", "barrel", 40 },
        { "prized", "seeker", 9 },
        { "prized", "paint", 50 },
        { "barrel", "barrel", 81 },
        { "barrel", "seeker", 25 },
        { "barrel", "paint", 70 },
        { "seeker", "seeker", 6 },
        { "seeker", "paint", 40 },
        { "paint", "paint", 81 },
        { "barrel", "fruit", 10 },
        { "paint", "fruit", 10 },
    };

    [Theory]
    [MemberData(nameof(Pairs))]
    public void TwoSpecialsMakeMoreThanOne(string first, string second, int leastCleared)
    {
        foreach (var (a, b) in new[] { (first, second), (second, first) })
        {
            for (var seed = 0; seed < 4; seed++)
            {
                Begin(seed);
                Put(First, a);
                Put(Second, b);
                // Taken after both Put calls, so the specials count among the pieces that may go.
                var before = Rack.PieceManager.RackPiecesList.ToHashSet();
                Swap(First, Second);
                var stayed = Rack.PieceManager.RackPiecesList.Count(piece => piece != null && before.Contains(piece));
                // For barrel and seeker at least 25 must go, so at most 56 of the old pieces may
                // stay. The next two checks want a full board again and one move counted.
                Assert.True(81 - stayed >= leastCleared, $"{a} and {b} with seed {seed} changed only {81 - stayed} pieces");
                Assert.Equal(81, Rack.PieceManager.RackPieceCount);
                Assert.Equal(1, Rack.MoveCount);
                _player.End();
            }
        }
    }

    private void Begin(int seed)
    {
        _player.Begin(new ProtoArcadeLevel { name = "plain", scriptName = "plain" }, seed);
        Rest();
    }

    private static void Put(Vector2 coord, string kind)
    {
        // The colour is read before the new piece takes the cell, so that the special keeps the
        // colour of the fruit it replaces.
        var color = Rack.GetPiece(coord)!.FoodIndex;
        var type = RackPiece.GetSpecialTypeForPieceType(kind);
        var piece = Rack.MakeRackPiece(coord, null, kind == "barrel" ? kind : "", 1, true, type, color, 0)!;
        GameSession.RackView!.CreateFruitFromPiece(piece);
        if (kind == "splitter") piece.AddModifier(new SplitterModifier(piece, SplitterModifier.DirectionEnum.Horizontal));
    }

    private static void Swap(Vector2 from, Vector2 to)
    {
        Rack.InputTouch((int)from.X, (int)from.Y);
        Rack.InputTouch((int)to.X, (int)to.Y);
        Rack.InputAccept();
        // Rest returns at once from a quiet board, so one tick lets the turn begin first.
        World.Tick();
        Rest();
    }

    private static void Rest()
    {
        // Both the view and the rack must be ready. After 2000 ticks the test fails and names the
        // actions still active, rather than hanging.
        for (var ticks = 0; !GameSession.RackView!.CanMove || Rack.RackIsBusy(0); ticks++)
        {
            Assert.True(ticks < 2000, "the board doesn't come to rest: " + string.Join(", ", Rack.ActionManager.activeActions));
            World.Tick();
        }
    }
}
