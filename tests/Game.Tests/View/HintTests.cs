using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

/// <summary>What the board shows to a player who doesn't know how to go on.</summary>
public class HintTests : ViewTest
{
    private static string Hinted => string.Join(' ',
        Pieces.Where(static piece => View.Hints!.IsCoordinateHinted(piece.Position)).Select(static piece => $"{piece.Position.X},{piece.Position.Y}"));

    private static int Pulsing => View._root.AllBelow<RackItem_Hint>(false).Count();

    [Fact]
    public void WhoWaitsIsShownAMove()
    {
        OpenToPlay("bgorv orvbg bgrov rrgvb gobgo");
        Tick(4 * 60);
        Assert.Equal(("", 0), (Hinted, Pulsing));
        Until(static () => Pulsing > 0, 2 * 60);
        var cells = Hinted;
        Assert.Equal(3, Pulsing);

        Rack.InputTouch(0, 0); // a finger on the board: the player has an idea
        Tick(2);
        Assert.Equal(("", 0), (Hinted, Pulsing));
        Rack.InputAccept();
        Rack.InputTouch(0, 0);
        Rack.InputAccept();
        Until(static () => Pulsing > 0, 10 * 60);
        Assert.Equal(cells, Hinted);

        Swap(new(2, 2), new(2, 1));
        Assert.Equal(("", 0), (Hinted, Pulsing));
    }

    /// <summary>Who followed a hint with the shovel in his hand would dig up what it shows.</summary>
    [Fact]
    public void NoMoveIsShownToWhoHoldsATool()
    {
        OpenToPlay("bgorv orvbg bgrov rrgvb gobgo");
        Rack.InputSetModeExternal(RackEnums.InputMode.Shovel);
        Tick(10 * 60);
        Assert.Equal(0, Pulsing);
        Rack.InputCancel();
        Until(static () => Pulsing > 0, 10 * 60);
    }

    [Fact]
    public void WhoWantsNoHintsGetsNone()
    {
        Preferences.Set(Hints.kHintsEnabled, 0);
        OpenToPlay("bgorv orvbg bgrov rrgvb gobgo");
        Tick(10 * 60);
        Assert.Equal(0, Pulsing);
    }
}
