using Stage;
using Xunit;
using static RoomHudController;

namespace Tests;

public class RoomHudTests : GameTest
{
    public RoomHudTests()
    {
        StartGame();
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () => GlobalHelper.IsInRoomState() && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(60);
    }

    private static SceneObject Purse => GetHUDWidget(HUDElementType.COINS)!.Object;
    private static string Coins => GetHUDWidget(HUDElementType.COINS)!.quantityLabel!.Text;

    [Fact]
    public void WhatFliesInIsCountedWhenItArrives()
    {
        InventoryHelper.AddItem("currency", "gold", 20);
        Host.Run(60);
        var before = GetInventoryAmountsBeforeRewardGranting();
        InventoryHelper.AddItem("currency", "gold", 50);
        BlockHudAmountUpdatesTillDoober(before);
        Host.Run(60); // something else flies first
        Assert.Equal("70", Coins);
        var flight = new SceneObject("flight").Add<DooberParams>(static flight => (flight.Position, flight.NumDoobersToSpawn) = (new((0, 0), (1, 1)), 1));
        RollupHUDsAndSetDooberEndTarget(GameReward.Create(GameReward.REWARD_INV_GOLD, 50)!, flight);
        Assert.Equal(GetHUDWidget(HUDElementType.COINS)!.Object, flight.EndTarget);
        Host.Run(30);
        Assert.InRange(int.Parse(Coins), 71, 119);
        Host.Run(40);
        Assert.Equal("120", Coins);
        RollupHUDsAndSetDooberEndTarget(new GameReward { RewardId = GameReward.REWARD_INV_AXE }, flight); // nothing counts it here
        Assert.Equal(GetGoToGameBtnWidget()!.Object, flight.EndTarget);
    }

    [Fact]
    public void OnTheMapItFliesToThePursesThere()
    {
        TransitionManager.Instance!.TransitionToMap();
        Until(static () => TransitionManager.Instance is { IsMapState: true } transitions && !transitions.IsALoadingScreenActive());
        InventoryHelper.AddItem("currency", "gold", 50);
        var flight = new SceneObject("flight").Add<DooberParams>(static flight => (flight.Position, flight.NumDoobersToSpawn) = (new((0, 0), (1, 1)), 1));
        RollupHUDsAndSetDooberEndTarget(GameReward.Create(GameReward.REWARD_INV_GOLD, 50)!, flight);
        Assert.Equal(JXHud.GetCurrentHud()!.GetCurrencyWidget("gold")!.Object, flight.EndTarget);
        Host.Run(70);
        Assert.Equal($"{InventoryHelper.GetHardCurrencyOwned()}", Coins);
        RollupHUDsAndSetDooberEndTarget(new GameReward { RewardId = GameReward.REWARD_INV_AXE }, flight);
        Assert.Equal(MapHudController.Instance!.UIPlayButton!.Object, flight.EndTarget);
    }

    /// <summary>Each flight brings its part, and whoever closes the sheet meanwhile sees all that he has.</summary>
    [Fact]
    public void TwoPrizesOfOneKindAreCountedOneAfterTheOther()
    {
        GameReward[] won = [GameReward.Create(GameReward.REWARD_INV_GOLD, 30)!, GameReward.Create(GameReward.REWARD_INV_GOLD, 20)!];
        var owned = InventoryHelper.GetHardCurrencyOwned();
        for (var i = 0; i < 2; i++)
        {
            var sheet = JXUIManager.Instance!.Object.AddChild("Sheet").Add<Panel>();
            foreach (var reward in won) GameRewardManager.Instance!.GrantRewardImmediate(reward);
            var flying = RewardFlights.Fly(sheet, won, [sheet.Object.AddChild("One"), sheet.Object.AddChild("Other")]);
            List<int> seen = [];
            Until(() =>
            {
                seen.Add(int.Parse(Coins));
                return flying.IsDone || i == 1 && seen[^1] > owned + 5;
            });
            if (i == 0) Assert.Contains(owned + 30, seen);
            sheet.Object.Destroy();
            for (var tick = 0; tick < 90; tick++)
            {
                Host.Run(1);
                seen.Add(int.Parse(Coins));
            }

            Assert.Equal((owned, owned += 50), (seen[0], seen[^1]));
            Assert.Equal(seen.Order(), seen);
        }
    }

    [Fact]
    public void WhatComesWhileAPurseStillCountsIsCountedToo()
    {
        InventoryHelper.AddItem("currency", "gold", 20);
        ((CurrencyWidget)GetHUDWidget(HUDElementType.COINS)!).CountUp(20);
        Host.Run(30);
        InventoryHelper.AddItem("currency", "gold", 5);
        Host.Run(90);
        Assert.Equal($"{InventoryHelper.GetHardCurrencyOwned()}", Coins);
    }

    /// <summary>Whoever gives it: an errand, a find, the help desk.</summary>
    [Theory]
    [InlineData("gold", HUDElementType.COINS)]
    [InlineData("stars", HUDElementType.STARS)]
    [InlineData("sugar", HUDElementType.SUGAR)]
    [InlineData("marzel_bar", HUDElementType.MARZEL_BAR)]
    public void EachCurrencyFliesToItsOwnPurse(string currency, HUDElementType purse)
    {
        foreach (var given in new[] { GameReward.OfItem(currency, 1), QuestRewardManager.Describe(new(ProtoQuestRewardType.Currency, currency, 1)) })
        {
            var sheet = JXUIManager.Instance!.Object.AddChild("Sheet");
            ShowPurses(sheet, [given!]);
            var flight = sheet.Add<DooberParams>();
            RollupHUDsAndSetDooberEndTarget(given!, flight);
            Assert.Equal(GetHUDWidget(purse)!.Object, flight.EndTarget);
            sheet.Destroy();
        }
    }

    /// <summary>It is counted there, and the purse goes with the sheet.</summary>
    [Fact]
    public void SugarAndBarsFlyToPursesBesideTheSheet()
    {
        GameReward[] won = [GameReward.Create(GameReward.REWARD_INV_SUGAR, 5)!, GameReward.Create(GameReward.REWARD_INV_MARZELBAR, 2)!];
        var sheet = JXUIManager.Instance!.Object.AddChild("Sheet").Add<Panel>();
        foreach (var reward in won) GameRewardManager.Instance!.GrantRewardImmediate(reward);
        var flying = RewardFlights.Fly(sheet, won, [sheet.Object.AddChild("Sugar"), sheet.Object.AddChild("Bars")]);
        Assert.Equal(["0", "0"], Amounts());
        Until(() => flying.IsDone);
        Host.Run(60);
        Assert.Equal(["5", "2"], Amounts());
        sheet.Object.Destroy();
        Host.Run(2);
        Assert.Null(GetHUDWidget(HUDElementType.SUGAR));

        static string[] Amounts() =>
            [.. new[] { HUDElementType.SUGAR, HUDElementType.MARZEL_BAR }.Select(static type => GetHUDWidget(type)!.quantityLabel!.Text)];
    }

    [Fact]
    public void OneThingIsOfferedAtATimeAndAllHaveTheirTurn()
    {
        var offers = OfferSlot.Place(static () => Ui.Icon("rosette-rose", 52), static () => Ui.Icon("film", 52), static () => Ui.Icon("parcel-2", 52))
            .Build(new("Offers"));
        Host.Run(2);
        var icons = offers.AllBelow<PictureWidget>().ToArray();
        icons[0].Object.IsActive = false; // there is no sale, but its place still runs: one may begin
        Assert.Equal("film parcel-2 film", string.Join(' ', Turns(3)));
        icons[0].Object.IsActive = true;
        Assert.Equal(["film", "parcel-2", "rosette-rose"], Turns(3).Order());

        IEnumerable<string> Turns(int count)
        {
            for (var i = 0; i < count; i++)
            {
                Host.Run(600);
                yield return Assert.Single(icons, static icon => icon.Object.IsActiveInScene && icon.Object.Parent!.Parent!.LocalScale.X > .9f).PictureName;
            }
        }
    }

    [Fact]
    public void MeanwhileNothingAboveCanBePressed()
    {
        var areas = Current!.TopLeft!.AllBelow<HitArea>().Concat(Current.TopRight!.AllBelow<HitArea>()).Where(static area => area.IsEnabled).ToArray();
        ShowHUDsForDoober();
        DisableHUDClicks(); // another one
        Assert.All(areas, static area => Assert.False(area.IsEnabled));
        foreach (var saysSo in new[] { false, true })
        {
            DisableBackButtonClick(saysSo);
            JXHardware.Singleton.RespondToBackButton();
            Assert.Equal(saysSo, BackDisableTooltip.Instance.Exists());
        }

        EnableBackButtonClick();
        HideHUDsAfterDoober();
        Assert.All(areas, static area => Assert.True(area.IsEnabled));
    }

    [Fact]
    public void WhatTheHelpDeskHasGivenFliesFromItsSheet()
    {
        InventoryHelper.AddItem("currency", "gold", 50);
        Dialogs.Open(new CSRewardGrantDialog([("coin", "50", GameReward.OfItem("gold", 50)), ("shovel", "1", GameReward.OfItem("powerup_shovel", 1))]));
        // It knows of the gold already: nobody sees that it begins to count anew.
        Until(static () => Camera.Of(Purse.Layer)!.WorldToScreen(Purse.Position).Y is < 0 or > 720);
        Answer<CSRewardGrantDialog>("Close");
        Until(static () => World.Get<JXDoober>().Exists());
        Until(static () => !World.Get<CSRewardGrantDialog>().Exists());
        Assert.Equal($"{InventoryHelper.GetHardCurrencyOwned()}", Coins);
    }

    /// <summary>What lies below has sent the purses away, and so has the sheet above it.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WhatIsGivenAboveAnotherScreenFliesToAPurseInSight(bool isAboveSheet)
    {
        if (isAboveSheet) Dialogs.Open(new EventsDialog());
        else Click("Play");
        Until(static () => World.Get<JXDialog>().Exists() && !IsPurseInSight());
        Dialogs.Open(new IncentiveDialog(10));
        Host.Run(90);
        Answer<IncentiveDialog>("Close");
        Until(static () => World.Get<JXDoober>().Exists());
        Assert.True(IsPurseInSight());
        Until(static () => !World.Get<IncentiveDialog>().Exists());
        Host.Run(90);
        Assert.False(IsPurseInSight());

        static bool IsPurseInSight() => Camera.Of(Purse.Layer)!.WorldToScreen(Purse.Position).Y is > 0 and < 720;
    }

    /// <summary>However long he looks at his room.</summary>
    [Fact]
    public void WhoLacksStarsIsShownTheWayToThemAgainAndAgain()
    {
        var (way, times, dances) = (GetGoToGameBtnWidget()!, 0, true);
        for (var tick = 0; tick < 60 * 60; tick++)
        {
            Host.Run(1);
            var danced = dances;
            dances = way.StateName == "Dance2";
            if (dances && !danced) times++;
        }

        Assert.Equal(3, times);
    }

    [Fact]
    public void ADialogCanTakeThePlaceOfTheWayToTheLevels()
    {
        var wasCalled = false;
        Current!.OnExpandNodeAction = () => wasCalled = true;
        Click("Play");
        Assert.True(wasCalled);
        Assert.Null(World.Get<LevelNodesBarDialog>());
        Current.OnExpandNodeAction = null;
        Click("Play");
        Until(static () => World.Get<LevelNodesBarDialog>().Exists());
    }

    [Fact]
    public void WhatAWinHasNotPaidYetFliesFromItsLevelIntoThePurse()
    {
        var (won, progress) = (DevLoadingManager.GetLevelFromName("1"), GameProgressManager.Instance!);
        progress.AddLevelData(won, 100, 1);
        progress.UnlockNextLevel(won);
        PendingLevelRewards.Instance!.Restore(new(new("1", true, 0, true, 1), 100, Stars: 1));
        LevelNodesBarState.PushState(static bar => bar.DoDelayedProgress = true);
        Until(static () => World.Get<JXDoober>().Exists());
        Assert.Equal(1, JXInventoryManager.Instance!.GetCount("currency", GameProtoDatabase.GetSoftCostCurrencyName())); // it is the player's before it flies
        Until(static () => World.Get<PreLevelDialog>() is { Level.levelNum: 2 });
        Assert.Null(World.Get<JXDoober>());
    }
}
