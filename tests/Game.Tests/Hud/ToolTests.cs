using System.Numerics;
using CoreRack;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The tools beside the board.</summary>
public class ToolTests : SavedGameTest
{
    private const string Shovel = "powerup_shovel";
    private const string Rake = "powerup_rowclear";

    private readonly HeadlessHost _host = new();

    public ToolTests()
    {
        StartAfresh();
        UserFolder.Path = Folder;
        LevelStage.ScriptName = "level_007"; // shovel, rake, and a place that is still locked
        Scenes.Load(LevelStage.SceneName);
        Await(static () => GameSession.RackView.OrNull()?.CanMove == true && GameHudControl.Instance.OrNull()?.GetIsPauseButtonEnabled() == true);
        Tick(90);
    }

    private static GamePowerupManager Wallet => GamePowerupManager.Instance!;

    private static RackEnums.InputMode Mode => GameSession.Rack!.InputMode;

    [Fact]
    public void APressTakesAToolInHandAndAnotherPutsItBack()
    {
        Assert.Equal([true, true, false], World.Get<PowerupBar>()!._ItemGrid.Children.Select(static cell => cell.Get<PowerupCell>().Exists()));
        Press(Shovel);
        Assert.Equal((RackEnums.InputMode.Shovel, true), (Mode, Wallet.PowerupActive));
        Press(Rake);
        Assert.Equal((RackEnums.InputMode.RowClear, Rake), (Mode, Wallet.PowerupId));
        Press(Rake);
        Assert.Equal((RackEnums.InputMode.Swap, false), (Mode, Wallet.PowerupActive));
    }

    /// <summary>Who puts the tool back has thought for long all the same.</summary>
    [Theory]
    [InlineData(Shovel, 240)]
    [InlineData(Rake, 0)] // there is some sand left, which runs on
    public void AnHourglassTakesItsMoveOnlyWhenTheToolIsPutBack(string tool, int ticks)
    {
        var rack = GameSession.Rack!;
        (rack.RackDef.isHourglassLevel, rack.RackDef.hourglass_time, rack.RackDef.hourglass_moves, rack.HourglassTimer) = (true, 2, 9, 2);
        var moves = rack.WinLose.GetMovesRemaining();
        Press(tool);
        Tick(ticks);
        Assert.Equal(moves, rack.WinLose.GetMovesRemaining());
        Press(tool);
        Tick(120);
        Assert.Equal(moves - 1, rack.WinLose.GetMovesRemaining());
    }

    [Fact]
    public void WhatIsBoughtIsInHandAtOnce()
    {
        var gold = InventoryHelper.GetHardCurrencyOwned();
        Wallet.SetFreePowerup(Rake, 0);
        Press(Rake);
        Assert.False(GameHudControl.Instance!.GetIsPauseButtonEnabled());
        World.Get<PowerupPurchaseDialog>()!.Object.AllBelow<ButtonModalDialogResult>().Find(static answer => answer.Result == "OK")!.Get<Button>()!.Click();
        Tick(60);
        Assert.Equal((RackEnums.InputMode.RowClear, 1, gold - 8), (Mode, Wallet.GetPowerupCount(Rake), InventoryHelper.GetHardCurrencyOwned()));
        Assert.True(GameHudControl.Instance.GetIsPauseButtonEnabled());
    }

    [Fact]
    public void MovesThatAreBoughtAsAToolComeAtOnce()
    {
        const string tool = "powerup_extramoves_ingame";
        TestData.Fill(new ProtoPowerup
        {
            id = tool, iconName = "moves-3", inputMode = nameof(RackEnums.InputMode.ExtraMovesIngame),
            inLevelQuantity = 1, inLevelCost = 8, inLevelCurrency = "gold",
        });
        var (states, goals, gold) = (JXGameStateManager.Instance!, GameSession.Rack!.WinLose, InventoryHelper.GetHardCurrencyOwned());
        var moves = goals.GetMovesRemaining();
        states.PushGameState(states.Object.Add<PurchasePowerupState>(static buying => buying.powerupID = tool));
        Tick(60);
        World.Get<PowerupPurchaseDialog>()!.Object.AllBelow<ButtonModalDialogResult>().Find(static answer => answer.Result == "OK")!.Get<Button>()!.Click();
        Tick(60);
        Assert.Equal((moves + 5, 0, gold - 8), (goals.GetMovesRemaining(), Wallet.GetPowerupCount(tool), InventoryHelper.GetHardCurrencyOwned()));
        Assert.Equal((RackEnums.InputMode.Swap, false), (Mode, Wallet.PowerupActive));
        TakeErrors(); // nobody has named this tool
    }

    [Fact]
    public void AToolThatComesMeanwhileEndsTheOffer()
    {
        var gold = InventoryHelper.GetHardCurrencyOwned();
        Wallet.SetFreePowerup(Rake, 0);
        Press(Rake);
        Wallet.GiveFreePowerup(Rake, 1);
        Tick(60);
        Assert.False(World.Get<PowerupPurchaseDialog>().Exists());
        Assert.Equal(
            (RackEnums.InputMode.Swap, false, true, gold), (Mode, Wallet.PowerupActive, Wallet.allowedToClickPowerups, InventoryHelper.GetHardCurrencyOwned()));
    }

    /// <summary>The palette is only given: whoever has one finds it there, too.</summary>
    [Fact]
    public void EachToolOpensWithTheFirstLevelBesideWhichItLiesAndIsOfUseToTheLastRegion()
    {
        foreach (var tool in JXProtoDatabase.GetDataByType<ProtoPowerup>(false)!.Values.Where(static tool => tool.levellockStore > 0))
        {
            if (tool.id == GamePowerupManager.Palette) Wallet.GiveFreePowerup(tool.id, 1);
            var levels = DevLoadingManager.GetAllLevels().FindAll(level => LevelScript.Instance.BuildRackDef(level, "")!.InLevelPowerups.Contains(tool.id!));
            Assert.Equal((tool.id, tool.levellockStore), (tool.id, levels.FirstOrDefault()?.levelNum));
            Assert.Contains(levels, static level => level.Region?.id == "region_greenhouse");
        }
    }

    [Fact]
    public void ThePaletteIsUsedUpWhenAColourIsChosen()
    {
        const string palette = GamePowerupManager.Palette;
        Wallet.GiveFreePowerup(palette, 1);
        var rack = GameSession.Rack!;
        (Wallet.PowerupActive, Wallet.PowerupId) = (Wallet.PrepareForPowerup(palette), palette);
        var fruit = rack.PieceManager.RackPiecesList.First(piece => piece != null && rack.isValidPlaceColorChangerPiece(piece.Position))!;
        rack.InputTouch((int)fruit.Position.X, (int)fruit.Position.Y);
        Tick(20);
        Assert.Equal(1, Wallet.GetPowerupCount(palette));
        var colors = World.Get<TooltipSelectViewModel>()!;
        Assert.Equal(colors.EnabledGems, colors.grid!.Children.Count);
        colors.grid.Children[^1].GetBelow<Button>()!.Click();
        Tick(10);
        Await(static () => GameSession.RackView!.CanMove);
        Assert.False(colors.Exists());
        Assert.Equal((RackEnums.InputMode.Swap, false, 0, 0), (Mode, Wallet.PowerupActive, Wallet.GetPowerupCount(palette), rack.MoveCount));
        Assert.NotSame(fruit, rack.GetPiece(fruit.Position));
    }

    /// <summary>Beside the board there is little room for them, and in an upright window none.</summary>
    [Theory]
    [InlineData(1280, 720)]
    [InlineData(620, 1000)]
    public void EachColourOfThePaletteCanBeChosen(int width, int height)
    {
        Screen.Resize(width, height);
        Tick(90);
        var rack = GameSession.Rack!;
        Wallet.GiveFreePowerup(GamePowerupManager.Palette, 1);
        (Wallet.PowerupActive, Wallet.PowerupId) = (Wallet.PrepareForPowerup(GamePowerupManager.Palette), GamePowerupManager.Palette);
        var cells = rack.PieceManager.RackPiecesList.OfType<RackPiece>().Select(static piece => piece.Position).Where(rack.isValidPlaceColorChangerPiece).ToList();
        foreach (var cell in (Vector2[])[cells.MinBy(static cell => cell.X), cells.MaxBy(static cell => cell.X), cells.MaxBy(static cell => cell.Y)])
        {
            rack.InputTouch((int)cell.X, (int)cell.Y);
            Tick(20);
            Assert.Empty(SeenFaults.OfButtons(World.Get<TooltipSelectViewModel>()!.Object));
        }
    }

    [Fact]
    public void TheWateringCanIsUsedUpWhenItRains()
    {
        const string can = "powerup_super_plump";
        Wallet.SetFreePowerup(can, 2);
        (Wallet.PowerupActive, Wallet.PowerupId) = (Wallet.PrepareForPowerup(can), can);
        GameSession.Rack!.InputAcceptAtOnce();
        Tick(10);
        Await(static () => GameSession.RackView!.CanMove);
        Assert.Equal((RackEnums.InputMode.Swap, false, 1), (Mode, Wallet.PowerupActive, Wallet.GetPowerupCount(can)));
    }

    private void Press(string tool)
    {
        var place = Wallet.GetInLevelPowerups().FindIndex(powerup => powerup.id == tool);
        World.Get<PowerupBar>()!._ItemGrid.Children[place].Get<Button>()!.Click();
        Tick(60);
    }

    private void Await(Func<bool> condition) => Assert.True(_host.RunUntil(condition));
}
