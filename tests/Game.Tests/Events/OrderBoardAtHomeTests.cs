using Stage;
using Xunit;

namespace Tests;

/// <summary>The order board at home, with its chests and whoever pins something up.</summary>
public class OrderBoardAtHomeTests : HomeTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("orders").FullName;

    public OrderBoardAtHomeTests() => UserFolder.Path = _folder;

    private static OrderBoardProgressManager Board => OrderBoardProgressManager.Instance!;

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    /// <summary>The second one is earned while the first one is still open. The board, which had to close for them, comes back.</summary>
    [Fact]
    public void EachChestIsShownOnceAndThenTheBoardComesBack()
    {
        GoHome(2, "socketZone_01");
        var shown = new List<string>();
        JXEngineNotifications.ModalDialogClosed += (dialog, _) => shown.Add(dialog.GetType().Name);
        GameNotifications.OnOBRewardDialogClosed += level => shown.Add(level.id!);
        Board.ShowEventMainDialog("");
        Until(static () => World.Get<OrderBoardMainDialog>().Exists());
        Board.UpdateCxp(30);
        Until(static () => World.Get<OrderBoardRewardDialog>().Exists());
        Board.UpdateCxp(20);
        Host.Run(200);
        Press(Key.Enter);
        Until(static () =>
            World.All<PictureWidget>()
                .Exists(static picture =>
                    picture.FinalAlpha > 0
                        && picture.PictureName.StartsWith("chest-", StringComparison.Ordinal)
                        && picture.PictureName.EndsWith("-open", StringComparison.Ordinal)));
        for (var i = 0; i < 20 && !(shown.Count > 1 && World.Get<OrderBoardMainDialog>().Exists()); i++)
        {
            Press(Key.Enter);
            if (World.Get<GlobeDialog>().Exists()) Press(Key.Escape);
            Host.Run(150);
        }

        Assert.Equal(2, shown.Count(static name => name == nameof(OrderBoardRewardDialog)));
        Assert.Equal(2, shown.Count(static id => JXProtoDatabase.GetDataByTypeAndId<ProtoOrderBoardMilestoneRewardData>(id) != null));
        Assert.Null(Board.NextChest);
        Assert.True(World.Get<OrderBoardMainDialog>().Exists());
    }

    /// <summary>The game is loaded anew while a chest stands there, and while the Pipkins' gifts do: both wait.</summary>
    [Fact]
    public void AGameThatIsLoadedAnewNeitherLosesNorDoubles()
    {
        GoHome(2, "socketZone_01");
        Board.UpdateCxp(30);
        Until(static () => World.Get<OrderBoardRewardDialog>().Exists());
        var (chest, gold) = (Board.NextChest!.Id, InventoryHelper.GetHardCurrencyOwned());
        Reload();
        Assert.Equal((chest, gold), (Board.NextChest?.Id, InventoryHelper.GetHardCurrencyOwned()));

        GameRewardManager.Instance!.AddPendingReward(GameReward.Create(GameReward.REWARD_INV_GOLD, 50, SourceType.StarSink)!);
        var taken = Dialogs.Open(new StarSinkRewardsDialog());
        Host.Run(30);
        Assert.True(taken.Dialog.Exists());
        Reload();
        Assert.Equal((gold, true), (InventoryHelper.GetHardCurrencyOwned(), GameRewardManager.Instance!.HasPendingRewards(SourceType.StarSink)));
    }

    /// <summary>
    /// He leaves while Marzel explains the board, or the game is loaded anew: nothing stays in the dark, the board opens again, and the chest that he
    /// has earned comes.
    /// </summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void WhoLeavesInTheMiddleFindsEverythingAgain(bool isLoadedAnew)
    {
        GoHome(2, "socketZone_01");
        Listen("basic");
        Leave();
        Listen(isLoadedAnew ? "basic" : "starSink");
        foreach (var order in Board.OrderInfos)
        {
            InventoryHelper.AddItem("currency", GameProtoDatabase.GetSoftCostCurrencyName(), order.Cost);
            Assert.True(Board.Buy(order));
        }

        Leave();
        Until(static () => World.Get<OrderBoardRewardDialog>().Exists());

        static void Listen(string lesson)
        {
            Board.ShowEventMainDialog("");
            Until(() => FTUENotifDialog.Instance?.BodyText == Orvane.Qkit.QLocalization.QLoc.T("Dialogs", "OB_Lesson_" + lesson));
        }

        void Leave()
        {
            if (isLoadedAnew)
            {
                Reload();
                Until(static () => Find("Play") is { IsActiveInScene: true });
                ArriveHome();
            }
            else
            {
                Press(Key.Escape);
                Until(static () => !World.Get<OrderBoardMainDialog>().Exists());
            }

            Assert.Equal((false, null), (Spotlight.IsShown, FTUENotifDialog.Instance));
        }
    }

    /// <summary>The level that opens a place fills the one before it first.</summary>
    [Fact]
    public void APlaceThatIsFullOpensTheNextOne()
    {
        ComeTo(50);
        Dialogs.Open(new GlobeDialog());
        Host.Run(10);
        Assert.Equal("Known Closed", Signs());
        Host.Run(240);
        Assert.Equal("Full Known", Signs());

        static string Signs() => string.Join(' ', ((string[])["Place-t1", "Place-t2"]).Select(static place =>
            ((string[])["Known", "Full", "Closed"]).Single(sign => World.Get<GlobeDialog>()!.Object.Find(place)!.Find(sign)!.IsActive)));
    }

    [Fact]
    public void EachChestSaysWhatItHoldsAlsoAfterAnotherOne()
    {
        ComeTo(100);
        Board.ShowEventMainDialog("");
        Until(static () => World.Get<OrderBoardMainDialog>().Exists());
        Host.Run(60);
        SceneObject[] chests = [.. World.Get<OrderBoardMainDialog>()!.Object.AllBelow<Button>().Select(static button => button.Object).Where(static thing =>
            thing.Name == "Chest")];
        foreach (var (touched, expected) in new[] { (0, "True False False"), (2, "False False True"), (2, "False False False") })
        {
            Click(chests[touched]);
            Assert.Equal(expected, string.Join(' ', chests.Select(static chest => chest.Child("ChestTip").Exists())));
        }
    }

    /// <summary>The first three orders are a present, also for whoever wants no lesson.</summary>
    [Fact]
    public void WhoLeavesTheLessonHasItsStars()
    {
        GoHome(2, "socketZone_01");
        var star = GameProtoDatabase.GetSoftCostCurrencyName();
        InventoryHelper.Currency!.Remove(star, InventoryHelper.Currency.GetCount(star));
        foreach (var expected in (int[])[3, 0])
        {
            Assert.True(JXQuestManager.Instance!.Replay("FTUE_OrderBoard"));
            Until(static () => JXQuestManager.Instance!.IsFTUEActive());
            FTUEManager.Instance!.ShowSkipButton();
            Host.Run(2);
            FtueSkipButton.Instance!.OnClicked();
            Assert.Equal(expected, InventoryHelper.Currency.GetCount(star));
            InventoryHelper.Currency.Remove(star, expected);
        }
    }

    /// <summary>Marzel points at it as soon as its last part hangs; a tap opens it.</summary>
    [Fact]
    public void TheBoardIsShownWhenItHangs()
    {
        GoHome(17, "socketZone_03");
        JXQuestManager.Instance!.ResetQuest("FTUE_OrderBoard");
        foreach (var part in SocketManager.Instance!.SocketData.Values.Where(static spot =>
            spot.id.StartsWith(OrderBoardProgressManager.PlaceOfBoard, StringComparison.Ordinal)).ToList())
            Buy(part);
        Until(static () => FTUENotifDialog.Instance?.BodyText == Orvane.Qkit.QLocalization.QLoc.T("Dialogs", "OB_OBMachineBuilt"));
        Assert.False(Board.ShouldShowOBandGlobeHUD);
        Host.Run(60);
        Click(SocketManager.Instance.GetSocketObjectById(OrderBoardProgressManager.LastPartOfBoard)!.Object.GetBelow<HitArea>()!.Object);
        Until(static () => World.Get<OrderBoardMainDialog>().Exists() && !FTUEManager.AnyFTUEActive);
        Assert.True(Board.ShouldShowOBandGlobeHUD);
    }

    /// <summary>On the terrace nobody speaks of what hangs in the workshop, and so nothing there has to wait for that.</summary>
    [Fact]
    public void TheBoardIsShownWhereItHangs()
    {
        GoHome(26, "socketZone_04");
        foreach (var part in SocketManager.Instance!.SocketData.Values.Where(static spot =>
            spot.id.StartsWith(OrderBoardProgressManager.PlaceOfBoard, StringComparison.Ordinal)).ToList())
            Buy(part);
        foreach (var (zone, isTold) in ((string, bool)[])[("socketZone_04", false), ("socketZone_03", true), ("socketZone_04", false)])
        {
            JXQuestManager.Instance!.ResetQuest("FTUE_OrderBoard");
            RoomManager.Instance!.StartRoutine(RoomManager.Instance.GoToZoneCr(zone));
            Until(() => !Journeys.IsUnderWay && !RoomManager.Instance.IsTravelling && RoomManager.Instance.GetCurrentRoom()?.ContainsZone(zone) == true);
            Host.Run(300);
            Assert.Equal((zone, isTold), (zone, JXQuestManager.Instance.GetQuest("FTUE_OrderBoard")!.IsActive));
        }
    }

    /// <summary>Each by itself, when he comes home; the gadgets lead on to the board.</summary>
    [Fact]
    public void NewsOfTheWorkshopComeByThemselves()
    {
        GoHome(18, "socketZone_03");
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(OrderBoardSettings.NewsLevels[0]);
        Hear<OrderBoardMachineMOTDdialog>();
        Board.CurrentRezizirododLevel = OrderBoardSettings.GadgetLevel;
        Hear<OrderBoardPowerupMOTDDialog>();
        Until(static () => World.Get<OrderBoardMainDialog>().Exists());
        GameNotifications.RaiseRoomReady();
        Assert.False(ByItself.IsWaiting("orderboard_gadgets") || ByItself.IsWaiting("orderboard_machine_news"));

        static void Hear<T>() where T : ModalDialog
        {
            GameNotifications.RaiseRoomReady();
            for (var level = 0; level < 30 && !World.Get<T>().Exists(); level++)
            {
                JXUIManager.Instance!.ForceCloseAllDialogs(); // others have their turn, too
                HavePlayed();
                Host.Run(180);
            }

            Assert.True(World.Get<T>().Exists());
            JXUIManager.Instance!.CloseDialog(World.Get<T>()!.Object);
            Host.Run(60);
        }
    }

    /// <summary>Twice for nothing, then with what he has.</summary>
    [Fact]
    public void AGadgetIsUsedUpWhenItsFreeTriesAre()
    {
        GoHome(2, "socketZone_01");
        var (gadget, tools) = (OrderBoardPowerupManager.Instance!.ObPowerupList[1], GamePowerupManager.Instance!);
        OrderBoardPowerupManager.Instance.AddGears(OrderBoardPowerupManager.Instance.TotalGearsPossible);
        tools.GiveFreePowerup(gadget.PowerupId, 1, "test");
        Assert.True(LevelNodesBarState.TryLevelStart(DevLoadingManager.GetLevelFromName("2")));
        foreach (var left in (int[])[1, 1, 0, 0])
        {
            UntilPlayable();
            GameSession.Rack!.AddMoves(20);
            OrderBoardPowerupManager.Instance.FirePowerup(gadget);
            Assert.Equal(left, tools.GetPowerupCount(gadget.PowerupId));
        }

        Assert.Equal(3, gadget.LifetimePlayCount);
    }

    /// <summary>A slip leads to what is broken. The game is loaded anew while he stands before it, and when it is whole.</summary>
    [Theory]
    [InlineData("kitchen-clock", 17)]
    [InlineData("mandolin", 17)]
    [InlineData("tea-chime", 32)] // it hangs in the last room
    public void WhatASlipAsksForIsRepairedWhereItIs(string broken, int things)
    {
        GoHome(things, "socketZone_03");
        foreach (var lesson in Enum.GetValues<OrderBoardProgressManager.FTUE_States>()) Board.MarkFTUESeen(lesson);
        var (number, order) = Enumerable.Range(0, Board.OrderGroupsList.Count)
            .SelectMany(group => Board.OrderGroupsList[OrderBoardProgressManager.IdOfGroup(group)].orders!.Select(order => (group, new OrderInfo(order))))
            .First(found => found.Item2.NextSpot?.id == broken);
        var (spot, before) = (order.NextSpot!, int.Parse(Board.OrderGroupsList[OrderBoardProgressManager.IdOfGroup(number - 1)].orders![^1].cumulativeCxp!));
        Assert.DoesNotContain(spot, SocketManager.Instance!.GetNextUnlockableSockets()); // nobody has ordered it yet
        Board.UpdateCxpAfterStarSink(before);
        Board.CurrentGroupNumber = number;
        Board.SetUpOrderInfos(true);
        InventoryHelper.AddItem("currency", GameProtoDatabase.GetSoftCostCurrencyName(), spot.costAmount);
        GoThere();
        Assert.Equal(("broken", true), (Look(), IsWorkedOn()));
        ComeBack();
        GoThere();
        Click("Buy");
        Until(() => !World.Get<SocketUnlockDialog>().Exists() && Look() == "whole");
        ComeBack();
        Assert.Equal((true, before + 10 * spot.costAmount), (Board.OrderInfos.Single(static open => open.IsMaintenanceTask).IsOrderComplete, Board.Cxp));
        RoomManager.Instance!.StartRoutine(RoomManager.Instance.GoToZoneCr(spot.ProtoSocketZone!.id));
        Until(() => SocketManager.Instance.GetSocketObjectById(spot.id).Exists() && Look() == "whole");
        Assert.False(IsWorkedOn());

        void GoThere()
        {
            Board.ShowEventMainDialog("");
            Until(static () => World.Get<OrderBoardMainDialog>().Exists());
            Host.Run(60);
            Click(World.Get<OrderBoardMainDialog>()!.Object.Find("Slip" + order.ProtoOrder.orderID)!.Find("Go")!);
            Until(static () => World.Get<SocketUnlockDialog>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        }

        string Look()
        {
            var thing = SocketManager.Instance!.GetSocketObjectById(spot.id)!;
            return (thing.PredebrisAnchor!.IsActiveInScene, thing.anchor!.Children.Count) switch { (true, 0) => "broken", (false, 1) => "whole", _ => "both" };
        }

        // somebody may come and work below it
        bool IsWorkedOn() => World.All<WaypointNode>().Single(place => place.Object.Name == "Work " + spot.id).SpawnSocketPathGateEnabled;

        static void ComeBack()
        {
            Reload();
            Until(static () => Find("Play") is { IsActiveInScene: true });
            ArriveHome();
            Host.Run(120);
        }
    }

    /// <summary>Not all who order something have a portrait.</summary>
    [Fact]
    public void EveryOrderCanBePinnedUp()
    {
        GoHome(2, "socketZone_01");
        for (Board.CurrentGroupNumber = 0; Board.GetCurrentProtoOrderGroup() != null; Board.CurrentGroupNumber++)
        {
            Board.SetUpOrderInfos(false);
            var board = Dialogs.Open(new OrderBoardMainDialog(""));
            Host.Run(2);
            JXUIManager.Instance!.CloseDialog(board.Dialog.Object);
            Host.Run(40);
        }
    }

    private static void Reload()
    {
        JXGameManager.Reload();
        Host.Run(10);
        Until(static () => JXEntityChunkManager.AllEntitiesLoaded && JXBootstrap.LoadComplete);
    }

    /// <summary>Who knows it all has that much experience.</summary>
    private static void ComeTo(int experience)
    {
        GoHome(2, "socketZone_01");
        foreach (var lesson in Enum.GetValues<OrderBoardProgressManager.FTUE_States>()) Board.MarkFTUESeen(lesson);
        Board.UpdateCxpAfterStarSink(experience);
    }
}
