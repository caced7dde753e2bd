using System.Numerics;
using Xunit;

namespace CoreRack.Tests;

public class ColorChangerTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    private const string Colors = "lose = Moves 20\ncolor.b = Blue\ncolor.g = Green\ncolor.o = Orange\ncolor.r = Red\ncolor.v = Violet\ncolor.y = Yellow\n";

    private static RackInputColorChangerState State => Assert.IsType<RackInputColorChangerState>(Rack.CurrentInputState);

    [Fact]
    public void AllFruitOfAKindTakeTheChosenColour()
    {
        Play(Board, Colors);
        Rack.InputSetModeExternal(RackEnums.InputMode.ColorChanger);
        Rack.InputTouch(0, 0); // g
        Assert.Equal(["Blue", "Orange", "Red", "Violet", "Yellow"], State.Offered.Order());
        var green = Rack.ColorSet.GetFoodIndex("Green");
        var pears = Rack.PieceManager.RackPiecesList.OfType<RackPiece>().Where(piece => piece.FoodIndex == green).ToList();
        GameNotifications.RaiseOnFruitSelected("Yellow");
        Tick(5);
        Assert.True(State.IsChanging);
        Rack.InputTouch(4, 4); // an impatient finger
        GameNotifications.RaisePowerupHide();
        Rest();
        Assert.All(pears, static pear => Assert.NotSame(pear, Rack.GetPiece(pear.Position)));
        Assert.Equal(0, Rack.MoveCount);
        Assert.IsType<RackInputSwapState>(Rack.CurrentInputState);
        Assert.False(GameBusyLockManager.isLocked);
    }

    [Fact]
    public void WhoDoesntChooseKeepsHisFruit()
    {
        Play(Board, Colors);
        var before = Draw();
        Rack.InputSetModeExternal(RackEnums.InputMode.ColorChanger);
        Rack.InputTouch(0, 0);
        Rack.InputTouch(1, 0);
        Assert.Contains("Green", State.Offered);
        Rack.InputCancel();
        GameNotifications.RaiseOnFruitSelected("Yellow"); // too late
        Rest();
        Assert.Equal(before, Draw());
        Assert.IsType<RackInputSwapState>(Rack.CurrentInputState);
    }

    [Fact]
    public void PaintWashesAwayTheMudWhenItLands()
    {
        var rack = Play(Board, Colors + "mud = .....\nmud = .....\nmud = .....\nmud = ..1..\nwin = Mud");
        var (cell, hasLanded) = (new Vector2(2, 1), false);
        CoreRackUtilityLibrary.LaunchFruit(rack, Vector2.Zero, rack.GetPiece(cell), 0, (hasArrived, drop, _) =>
        {
            hasLanded = hasArrived;
            drop!.Destroy(0);
        }, null);
        Tick(20);
        Assert.Equal((false, 1), (hasLanded, rack.GetMudLevel(cell)));
        Tick(20);
        Assert.Equal((true, 0), (hasLanded, Math.Max(0, rack.GetMudLevel(cell))));
    }

    /// <summary>What a piece carries stays with it.</summary>
    [Theory]
    [InlineData('p', true)]
    [InlineData('s', true)]
    [InlineData('h', true)]
    [InlineData('5', true)]
    [InlineData('b', false)] // a basket has no colour
    public void ASpecialStaysWhatItIs(char sign, bool expected)
    {
        Play(Board, $"{Colors}power = {sign}....\n" + string.Concat(Enumerable.Repeat("power = .....\n", 4)));
        var corner = new Vector2(0, 4);
        var (before, yellow) = (Describe(), Rack.ColorSet.GetFoodIndex("Yellow"));
        Assert.Equal(expected, RackActionColorChanger.ConvertPiece(Rack, corner, yellow));
        Assert.Equal(before, Describe());
        if (expected) Assert.Equal(yellow, Rack.GetPiece(corner)!.FoodIndex);

        (string, SplitterModifier.DirectionEnum?, int?) Describe() =>
            Rack.GetPiece(corner) is { } piece ? (piece.GetID(), piece.GetSplitter?.Direction, piece.GetModifier<PlumperModifier>()?.Multiplier) : default;
    }
}
