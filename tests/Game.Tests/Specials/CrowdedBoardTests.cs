using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Boards full of specials, ice, hay and ropes: whatever sets off whatever, the board comes to rest, and no ice is lost uncounted.</summary>
public class CrowdedBoardTests : SpecialsTest
{
    private const int Turns = 8;
    private const float LongStep = 0.25f;

    private Random _random = null!;

    [Theory]
    [InlineData(1, false, false)]
    [InlineData(2, false, false)]
    [InlineData(3, false, false)]
    [InlineData(4, true, false)]
    [InlineData(5, true, false)]
    [InlineData(6, true, false)]
    [InlineData(7, true, false)]
    [InlineData(8, true, false)]
    [InlineData(9, false, true)]
    [InlineData(10, true, true)]
    [InlineData(11, true, true)]
    [InlineData(12, true, true)]
    [InlineData(13, true, true)]
    [InlineData(14, true, true)]
    [InlineData(15, true, true)]
    [InlineData(16, true, true)]
    public void EveryTurnEndsOnAWholeBoard(int seed, bool isSimulated, bool hasRopes)
    {
        if (isSimulated) (TesselSimulator.IsSimulating, TesselSimulator.DisableGraphics, StageClock.Step) = (true, true, LongStep);
        _random = new Random(seed);
        // With ice for a goal the end of a turn compares what was counted with the board, and complains about a difference.
        var ropes = hasRopes ? Scatter("rope_h", 3) + Scatter("rope_v", 3) : "";
        Begin(
            "win = Ice\n" + ropes + Scatter("frost", 4),
            [.. Enumerable.Range(0, 14).Select(_ => (DrawCell(7), "=|+@*^~#^=@hk"[_random.Next(13)])).DistinctBy(static piece => piece.Item1)]);
        for (var turn = 0; turn < Turns; turn++)
        {
            var cell = DrawCell(6);
            Swap(cell, cell + (_random.Next(2) == 0 ? Vector2.UnitX : Vector2.UnitY));
            Assert.Equal(0, Rack.SupersTriggered);
            Assert.Empty(Rack.CascadeManager.BuildCascadeSequence(out _));
        }

        Rack.ActionManager.QueueAction<RackActionHeroMode>(null);
        Rest();
        Tick((int)(1 / StageClock.Step)); // what has landed is still to be seen for a moment
        var pieces = Rack.PieceManager.RackPiecesList.OfType<RackPiece>().ToList();
        Assert.All(pieces, static piece => Assert.True(piece.IsThere));
        Assert.Equal(pieces.Count(static piece => piece.fruit.Exists()), GameSession.RackView!._root.AllBelow<Fruit>(true).Count);
    }

    private string Scatter(string key, int most) =>
        string.Concat(
            Enumerable.Range(0, 7)
                .Select(_ => $"{key} = {string.Concat(Enumerable.Range(0, 7).Select(_ => _random.Next(7) == 0 ? (char)('1' + _random.Next(most)) : '.'))}\n"));

    private Vector2 DrawCell(int size) => new(_random.Next(size), _random.Next(size));
}
