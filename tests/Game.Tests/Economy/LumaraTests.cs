using CoreRack;
using Stage;
using Xunit;

namespace Tests;

/// <summary>Her meter and her wheel, from the last move to the prize on the board.</summary>
public class LumaraTests : GameTest
{
    private const string Level = """
        row = RRRRRR
        row = RRRRRR
        row = RRRRRR
        row = RRRRRR
        row = RRRRRR
        new = rbygv
        color.r = Red
        color.b = Blue
        color.y = Yellow
        color.g = Green
        color.v = Violet
        win = Score 900000
        star = 1
        star = 2
        star = 3
        lose = Moves 1
        LumaraMeterWands = 3

        """;

    private static LegendsManager Legends => LegendsManager.Instance!;

    public LumaraTests()
    {
        StartGame();
        GameTuningManager.Instance!.SetLevel("level_001", Level);
    }

    [Theory]
    [InlineData("540", "0.5")]
    [InlineData("0", "500")] // a host has mistyped how fast it turns, and thought of milliseconds
    public void WhoHasNoMovesLeftButAFullMeterTurnsTheWheelAndPlaysOn(string speed, string pause)
    {
        JXProtoDatabase.GetSettingRedirect = key => key switch
        {
            "spin_constant_speed" => new() { stringValue = speed },
            "LumaraReward_Delay" or "LumaraCloseDialog_Delay" or "LumaraRewardDialog_Delay" => new() { stringValue = pause },
            _ => null,
        };
        BeginLevel();
        for (var i = 0; i < 4; i++) Legends.IncrementLegendMeter();
        Assert.Equal((1, 4), (Legends.GetMeterProgress(), GameSession.Rack!.LumaraWandsCollected));
        Play("1");
        var asked = Assert.Throws<FormatException>(static () => Play("1")); // who plays by script hears that it is his turn
        Assert.Matches("^0 of 1 moves are made, then LumaraBonusWheelDialog.* waits for an answer$", asked.Message);
        Turn();
        Assert.Equal((0, 3, false), (Legends.GetMeterProgress(), GameSession.Rack!.WinLose.GetMovesRemaining(), GameSession.Rack.WinLose.IsOver));
        Play(); // she doesn't come twice
        Assert.True(GameSession.Rack.WinLose.IsOver);
    }

    /// <summary>Her meter has become full too late. Whatever ends another turn then, such as a tool, doesn't bring her.</summary>
    [Fact]
    public void SheDoesNotComeOverALostLevel()
    {
        BeginLevel();
        Play("badly");
        Until(static () => World.Get<DesperateBuyDialog>().Exists());
        Legends.FillMeter();
        GameSession.Rack!.EndOfTurn(false, true);
        Host.Run(600);
        Assert.Null(World.Get<LumaraBonusWheelDialog>());
        Assert.Equal(1, Legends.GetMeterProgress());
    }

    [Fact]
    public void WhoLeavesWhileSheComesCanPlayTheNextLevel()
    {
        BeginLevel();
        Legends.FillMeter();
        Play("1");
        Until(static () => GameBusyLockManager.isSpecificTypeLocked(GameBusyLockManager.LockType.Lumara));
        LevelNodesBarState.StartGameLevel(DevLoadingManager.GetLevelFromName("1")!);
        Host.Run(60);
        UntilPlayable();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)] // the wheel is there already
    public void HerPrizeIsThePlayersAlsoWhenNoDialogCanOpen(bool hasWheel)
    {
        BeginLevel();
        Legends.FillMeter();
        JXSystemMessageManager.checkingSystemMessages = !hasWheel;
        Play("1");
        if (hasWheel)
        {
            Until(static () => World.Get<LumaraBonusWheelDialog>().OrNull() is { Wheel.CanSpin: true });
            JXSystemMessageManager.checkingSystemMessages = true;
            World.Get<LumaraBonusWheelDialog>()!.OnButtonSpin();
        }

        Until(static () => GameSession.Rack!.WinLose.GetMovesRemaining() == 3);
        Until(static () => World.Get<LumaraBonusWheelDialog>() == null && !GameSession.Rack!.LegendModeActive);
        UntilPlayable();
    }

    [Fact]
    public void SheCanBePaidForAndTheMeterStaysAsItIs()
    {
        BeginLevel();
        Legends.IncrementLegendMeter();
        var gold = InventoryHelper.GetHardCurrencyOwned();
        World.Get<LegendsBar>()!.OnPurchaseLumara();
        Answer<PowerupPurchaseDialog>("OK");
        Turn();
        Assert.Equal((gold - 25, 4), (InventoryHelper.GetHardCurrencyOwned(), GameSession.Rack!.WinLose.GetMovesRemaining()));
        Assert.Equal((1, 3), Legends.Meter);
        var saved = (JsonMap)Json.Deserialize(Json.Serialize(Legends.GetBlobDataToSave()))!;
        Legends.EmptyLegendMeter();
        Legends.RestoreFromBlobData(saved);
        Assert.Equal((1, 3), Legends.Meter);
    }

    /// <summary>Today's puzzle counts there. Her head still looks out, and can be pressed.</summary>
    [Fact]
    public void WhereSomethingElseStandsAtTheBoardsSideAFullMeterCoversNothing()
    {
        BeginLevel();
        LevelNodesBarState.StartGameLevel(DevLoadingManager.GetLevelFromName("30019")!);
        Host.Run(60);
        UntilPlayable();
        Legends.FillMeter();
        Host.Run(5);
        var (meter, paper) = (World.Get<LegendsBar>()!, World.Get<PaperMeter>()!);
        Assert.True(meter.IsSmall && meter.Object.IsActiveInScene);
        Assert.False(AreaOf(meter).Overlaps(AreaOf(paper)));
        meter.Get<Button>()!.Click();
        Until(static () => World.Get<PowerupPurchaseDialog>().Exists());

        static Rect AreaOf(Component part) =>
            Rect.Around(new(part.Object.Position.X, part.Object.Position.Y), part.Get<Box>()!.Size * part.Object.WorldScale.X);
    }

    [Theory]
    [InlineData("", true)]
    [InlineData("LumaraRewardSlot5", true)] // a field is missing: nothing is used up, and the level ends
    [InlineData("", false)] // the level doesn't know her
    public void WithoutHerTheLevelIsLost(string missing, bool knowsHer)
    {
        if (!knowsHer) GameTuningManager.Instance!.SetLevel("level_001", Level + "legends = false\n");
        if (missing != "") JXProtoDatabase.GetSettingRedirect = key => key == missing ? new() { stringValue = "" } : null;
        BeginLevel();
        if (missing != "") Legends.FillMeter();
        var count = Legends.Meter.Count;
        Play();
        Assert.True(GameSession.Rack!.WinLose.IsOver);
        Assert.Equal(count, Legends.Meter.Count);
    }

    [Fact]
    public void TheFirstWheelIsAFeastAndThenTheWeightsDecide()
    {
        Assert.Equal("bonanza", LumaraWheel.WheelFactoryFromGameSettings(null, true)!.ItemWon.ItemId);
        Dictionary<string, int> onlyPaint = new() { ["paint"] = -1 };
        foreach (var key in (string[])["bubbles_3", "barrel_3", "splitter_4", "bonanza", "bubbles_4", "barrel_2", "splitter_5"]) onlyPaint[key] = 0;
        for (var i = 0; i < 20; i++)
        {
            var wheel = LumaraWheel.WheelFactoryFromGameSettings(onlyPaint, false)!;
            Assert.Equal(("paint", 1), (wheel.ItemWon.ItemId, wheel.GetItemWonIndex));
        }
    }

    [Fact]
    public void BrushesFallInNewLevelsOnly()
    {
        BeginLevel();
        Assert.True(Legends.CanSpawnCollectItems);
        var (board, level) = (GameSession.Rack, DevLoadingManager.GetLevelFromName("1")!);
        GameNotifications.RaiseGameProgress(level, 900, 1);
        LevelNodesBarState.StartGameLevel(level);
        Until(() => GameSession.Rack.Exists() && GameSession.Rack != board);
        Assert.False(Legends.CanSpawnCollectItems);
    }

    private static void BeginLevel()
    {
        Click("Play");
        StartLevel(1);
    }

    /// <summary>Until her rain of light is over.</summary>
    private static void Turn()
    {
        Until(static () => World.Get<LumaraBonusWheelDialog>().OrNull() is { Wheel.CanSpin: true });
        World.Get<LumaraBonusWheelDialog>()!.OnButtonSpin();
        Until(static () => World.Get<LumaraBonusWheelDialog>() == null && !GameSession.Rack!.LegendModeActive);
        UntilPlayable();
    }
}
