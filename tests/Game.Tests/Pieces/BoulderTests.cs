using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class BoulderTests : PlayTest
{
    /// <summary>A boulder with a gem of each colour that is named, from the lower left on.</summary>
    private static List<RackPieceBoulder> Boulder =>
        [.. Rack.PieceManager.RackPiecesList.OfType<RackPieceBoulder>().OrderBy(static piece => piece.Position.Y).ThenBy(static piece => piece.Position.X)];

    private string Gems => string.Concat(Boulder.Select(static piece => piece.IsCleared ? '.' : (char)('a' + piece.BoulderColorIndex)));

    [Theory]
    [InlineData('r', ".rbg")] // the one nearest to where it was hit
    [InlineData('b', "rr.g")]
    [InlineData('y', "rrbg")]
    public void AMatchPutsOutTheNearestGemOfItsColor(char color, string left)
    {
        Begin("rr/bg");
        Boulder[0].Master!.SlaveCleared(null, Boulder[0], color - 'a', false);
        Rest();
        Assert.Equal(left, Gems);
        Assert.Equal(left.Count('r'.Equals), Rack.RackDef.GetFeature<RackFeatureBoulders>()!.GetAllBoulderPiecesOfColor('r' - 'a').Count);
    }

    [Fact]
    public void WithItsLastGemTheWholeBoulderGoesAndCountsOnce()
    {
        Begin("rr/bg");
        var score = Rack.Score;
        foreach (var color in "rrbg") Boulder[0].Master!.SlaveCleared(null, Boulder[0], color - 'a', false);
        Rack.EndOfTurn(false, false);
        Rest();
        Assert.Empty(Boulder);
        Assert.True(Rack.WinLose.IsWin);
        Assert.True(Rack.Score > score);
    }

    [Fact]
    public void AMatchBesideItIsFelt()
    {
        Play(
            "bgorv orvbg bgrov rrgvb gobgo",
            "win = Boulder\nlose = Moves 9\nboulder = .....\nboulder = .....\nboulder = .....\nboulder = ...11\nboulder = .....\n"
                + "boulderX = .....\nboulderX = .....\nboulderX = .....\nboulderX = ...rr\nboulderX = .....");
        Swap(new(2, 2), new(2, 1));
        Assert.Equal(".r", Gems);
    }

    private void Begin(string gems)
    {
        var rows = gems.Split('/');
        Play(
            "bgorv orvbg bgrov rrgvb gobgo",
            "win = Boulder\nlose = Moves 9\nboulder = .....\nboulder = .11..\nboulder = .11..\nboulder = .....\nboulder = .....\n"
                + $"boulderX = .....\nboulderX = .{rows[1]}..\nboulderX = .{rows[0]}..\nboulderX = .....\nboulderX = .....");
    }
}
