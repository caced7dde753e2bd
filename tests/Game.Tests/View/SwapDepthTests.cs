using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class SwapDepthTests : ViewTest
{
    /// <summary>The swap puts its pieces back among the others before they burst, not after.</summary>
    [Fact]
    public void ABallThatWasSwappedBurstsInFrontOfTheOthers()
    {
        OpenToPlay("bgorv orvbg bgrov rrgvb gobgo");
        var ball = Rack.MakeRackPiece(new Vector2(2, 2), null, "smGiantBomb", 1, true, RackPiece.SpecialType.NA, -1, 0)!;
        Rack.Show(ball);
        Touch(new Vector2(2, 2), new Vector2(2, 1));
        Until(() => ball.Position.Y == 1, 60);
        Tick(10);
        Assert.True(ball.fruit!.Object.GetBelow<SpriteRenderer>()!.SortingOrder > 0);
    }
}
