using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

/// <summary>Special pieces that a level paints on its first board, and those that come in with its refills.</summary>
public class PaintedPieceTests : PlayTest
{
    private const string BoardWithALine = "bgorv orvbg bgrov rrgvb gobgo";
    private static readonly Vector2 Painted = new(4, 0);

    [Theory]
    [InlineData('b', "barrel", -1)]
    [InlineData('w', "barrel", -1)]
    [InlineData('o', "bomb", -1)]
    [InlineData('p', "prized", 'o' - 'a')]
    [InlineData('l', "paint", 'o' - 'a')]
    [InlineData('s', "seeker", 'o' - 'a')]
    [InlineData('v', "fruit", 'o' - 'a')]
    [InlineData('3', "fruit", 'o' - 'a')]
    [InlineData('1', "fruit", 'o' - 'a')]
    public void ALetterPutsASpecialOnItsCell(char letter, string className, int color)
    {
        var frost = color < 0 ? "" : "frost = .....\nfrost = .....\nfrost = .....\nfrost = .....\nfrost = ....2\n";
        var power = string.Concat(Enumerable.Repeat("power = .....\n", 4)) + $"power = ....{letter}\n";
        var piece = Play(BoardWithALine, $"{power}{frost}lose = Moves 20").GetPiece(Painted)!;
        Assert.Equal((className, color), (piece.ClassName, piece.FoodIndex));
        Assert.Equal(color < 0 ? 0 : 2, piece.FrostCount); // a fruit that becomes a special stays frozen
        Assert.Equal(letter == 'v' ? SplitterModifier.DirectionEnum.Vertical : null, piece.GetSplitter?.Direction);
        Assert.Equal(letter == '3' ? 3 : 1, piece.CollectableValue());
    }

    [Theory]
    [InlineData("super = seeker, 100, 1", 1)]
    [InlineData("super = seeker, 100, 9, 2", 2)]
    [InlineData("super = seeker, 100, 9, 9, 1", 1)]
    [InlineData("super = seeker, 0", 0)]
    [InlineData("super = seeker, 100\nxsuper = 1, seeker, 0", 3)] // the change comes after the turn
    public void ARefillBringsSpecialsWithinTheirLimits(string script, int expected)
    {
        var rack = Play(BoardWithALine, $"{script}\nseekers_off = true\nlose = Moves 20");
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(expected, rack.PieceManager.CountPieces("seeker"));
    }

    /// <summary>A player who is ahead after the first line gets none.</summary>
    [Theory]
    [InlineData(true, 0)]
    [InlineData(false, 3)]
    public void SpecialsAreWithheldFromWhoNeedsNone(bool isAssisted, int expected)
    {
        var rack = Play(BoardWithALine, "super = seeker, 100\nsuper_reduction = 100\nseekers_off = true\nlose = Moves 20\nwin = Score 500");
        RackAI.EnableCPUAssist(GameSession.Rack!, isAssisted, "");
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(expected, rack.PieceManager.CountPieces("seeker"));
    }

    [Fact]
    public void AnotherBoardOfTheLevelIsLaidOutLikeTheFirst()
    {
        var script =
            "rocksA = ..12.\nfrost = 12...\nmud = 1....\nsuper = seeker, 100, 1\nxsuper = 1, seeker, 0\nlose = Moves 20\nwin = Rocks\nwin = Ice\nwin = Mud";
        var first = Play(BoardWithALine, script);
        Swap(new(2, 2), new(2, 1));
        var level = first.RackDef;
        var parameters = first._levelLoadParams;
        first.Object.DestroyNow();
        var board = GameSession.Instance!.InstantiateRackObject("Again");
        GameSession.SwitchRack(board);
        parameters._rackDefinition = level;
        Rack.Initialize(parameters);
        Assert.Equal((2, 2, 1), (Total("Rocks"), Total("Ice"), Total("Mud")));
        Assert.Equal(3, level.GetFeature<RackFeatureFrost>()!.StartingGoalCount);
        Assert.Equal(100, level.GetFeature<RackFeatureSupers>()!.Supers["seeker"]._pct);

        static int Total(string goal) => Rack.WinLose.GetTotal(Enum.Parse<RackWinLose.EndCondition>(goal));
    }
}
