using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class PowerupTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo";

    /// <summary>Arms it, aims and fires, as the bar below the board does.</summary>
    private void Use(RackEnums.InputMode mode, int x = 0, int y = 0)
    {
        Rack.InputSetModeExternal(mode);
        var state = Rack.CurrentInputState!;
        if (state.IsInteractivePowerupMode()) state.InputTouch(x, y);
        state.InputAccept();
        for (var ticks = 0; !state.IsReady() && ticks < LongestTurn; ticks++) Tick(); // its tool is seen at work first
        Rest();
    }

    [Theory]
    [InlineData(RackEnums.InputMode.Shovel, 4, 0, "bgor* orvbv bgrog rrgvv gobgb")]
    [InlineData(RackEnums.InputMode.RowClear, 1, 4, "***** orvbg bgrov rrgvb gobgo")]
    [InlineData(RackEnums.InputMode.RackClear, 0, 0, "***** ***** ***** ***** *****")]
    public void APowerupClearsWithoutAMove(RackEnums.InputMode mode, int x, int y, string expected)
    {
        Play(Board);
        Use(mode, x, y);
        Assert.Equal(expected, Draw());
        Assert.Equal(0, Rack.MoveCount);
        Assert.IsType<RackInputSwapState>(Rack.CurrentInputState);
    }

    [Fact]
    public void ABarrelTakesTheColourOfWhereItIsPlaced()
    {
        Play(Board);
        Use(RackEnums.InputMode.PlaceBarrel, 0, 4);
        Assert.DoesNotContain('b', Draw());
    }

    [Fact]
    public void AToolThatBringsMovesIsUsedUp()
    {
        const string tool = "powerup_extramoves_ingame";
        TestData.Fill(new ProtoPowerup { id = tool, inputMode = nameof(RackEnums.InputMode.ExtraMovesIngame) });
        Play(Board);
        var wallet = new SceneObject("Wallet").Add<GamePowerupManager>();
        Tick();
        TakeErrors(); // it waits for the rest of the game
        wallet.SetFreePowerup(tool, 1);
        var cell = Templates.Find("UITemplateFolder/PowerupCell")!.Copy().Get<PowerupCell>()!;
        cell.Setup(tool);
        for (var presses = 0; presses < 2; presses++)
        {
            cell.OnPowerUpPressed();
            Tick();
        }

        Assert.Equal((25, 0, RackEnums.InputMode.Swap), (Rack.WinLose.GetMovesRemaining(), wallet.GetPowerupCount(tool), Rack.InputMode));
    }

    /// <summary>A cell that isn't there, and a twister: nothing would happen, and the shovel would be gone.</summary>
    [Theory]
    [InlineData("bgorv orvbg bgrov rrgvb gob.o", "")]
    [InlineData(Board, "twister.a.position = 3,0\ntwister.a.start = 9\ntwister.a.moves = 9\n")]
    public void AnInvalidTargetKeepsThePowerupArmed(string board, string script)
    {
        Play(board, script + "lose = Moves 20");
        Rack.InputSetModeExternal(RackEnums.InputMode.Shovel);
        Rack.InputTouch(3, 0);
        Assert.Empty(Rack.Selection.Points);
        Assert.IsType<RackInputShovelState>(Rack.CurrentInputState);
    }
}
