using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class ShovelTests : ViewTest
{
    /// <summary>Its piece goes when it has dug.</summary>
    [Fact]
    public void TheShovelIsSeenDigging()
    {
        OpenToPlay("bgorv orvbg bgrov rrgvb gobgo");
        var piece = Rack.GetPiece(new Vector2(2, 2))!;
        Rack.InputSetModeExternal(RackEnums.InputMode.Shovel);
        Rack.InputTouch(2, 2);
        Rack.InputAccept();
        var seen = 0;
        for (var i = 0; i < 120 && piece.IsThere; i++)
        {
            Tick();
            if (World.Roots.Any(static root => root.Name.Contains("BoxingGlove") && root.AllBelow<SpriteRenderer>().Exists(static s => s.Color.A > .5f)))
                seen++;
        }

        Assert.InRange(seen, 25, 40);
    }
}
