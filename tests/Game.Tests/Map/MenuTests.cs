using System.Numerics;
using Orvane.Qkit.Services.Common;
using Stage;
using Xunit;

namespace Tests;

/// <summary>What lies over the rooms, used with mouse and keys.</summary>
public class MenuTests : GameTest
{
    private static UIState? Top => UIStateManager.Instance!.CurrentState;

    public MenuTests()
    {
        StartGame();
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () =>
            RoomManager.Instance.OrNull() is { SceneLoadComplete: true }
                && Find("Menu") is { IsActiveInScene: true }
                && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(60);
    }

    [Fact]
    public void TheMenuShowsOneTabAtATimeAndLeavesWithEscape()
    {
        Open();
        Assert.Equal("Tasks", TabShown());
        Assert.Equal(["rug"], World.All<TaskCardViewModel>().Select(static card => card.DataId));
        foreach (var tab in (string[])["Settings", "Chapters"])
        {
            Click(World.All<JXTab>().Find(one => one.Object.Name == tab && one.InactiveTab.Exists())!.InactiveTab!);
            Host.Run(30);
            Assert.Equal(tab, TabShown());
        }

        Input.Report(new(InputEventKind.KeyDown, Key: Key.Escape));
        Input.Report(new(InputEventKind.KeyUp, Key: Key.Escape));
        Until(static () => Top is DefaultUIState);
        Open();
        Click("Close");
        Until(static () => Top is DefaultUIState && Find("Menu") is { IsActiveInScene: true });
        Assert.Null(World.Get<MapHUDMenuView>());
    }

    /// <summary>
    /// They are there once the publisher names them, if that is an address at all, and open only for who wants to leave the game for them.
    /// </summary>
    [Fact]
    public void TheSettingsLeadToPagesOutside()
    {
        JXQRuntime.Load("""{"RateUsURLDesktop":"https://marzel.example/rate","LikeUsURLDesktop":"https://marzel.example","BlogURLDesktop":"marzel news"}""");
        List<string> opened = [];
        JXPlugin.OpenAddress = opened.Add;
        Open();
        Click(World.All<JXTab>().Find(static one => one.Object.Name == "Settings" && one.InactiveTab.Exists())!.InactiveTab!);
        Host.Run(30);
        Assert.NotNull(Find("GameSettings_Like"));
        Assert.Null(Find("SystemMessage_Title"));
        Click("Rate_Title");
        Until(static () => World.Get<JXGenericMultifunctionDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Assert.Equal(0, InventoryHelper.GetFlag("RateThisGame_Desktop"));
        Press(Key.Enter);
        Until(static () => InventoryHelper.GetFlag("RateThisGame_Desktop") == 1 && !World.Get<JXGenericMultifunctionDialog>().Exists());
        Assert.Equal(["https://marzel.example/rate"], opened);
    }

    [Fact]
    public void TheAlbumSaysWhenItOpens()
    {
        TransitionManager.Instance!.TransitionToMap();
        Until(static () => MapState.Instance.OrNull()?.IsCurrentState() == true && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(60);
        Click("MainMenu");
        Host.Run(60);
        Click("menu_1_album");
        Host.Run(10);
        Assert.Contains(Find("menu_1_album")!.AllBelow<Label>(), static label => label.Text == "Opens after level 12");
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(13);
        World.Get<MainMenuPanelController>()!.SetupTabbedMainMenuPanel(null);
        Host.Run(10);
        Click("menu_1_album");
        Until(static () => World.Get<CollectionsMainViewModel>().Exists());
    }

    [Fact]
    public void WithoutItsTemplateTheMenuGoesAgain()
    {
        JXProtoDatabase.GetDataByTypeAndId<ProtoTemplate>("MapHUDMenu")!.templatePath = "nowhere";
        Click("Menu");
        Until(static () => Top is DefaultUIState);
        Assert.True(Find("Menu") is { IsActiveInScene: true });
    }

    [Fact]
    public void ATaskLeadsToItsSpot()
    {
        InventoryHelper.AddItem("currency", "stars", 2);
        Open();
        Click(World.All<Button>().Find(static button => button.Object.IsActiveInScene && button.Object.GetAbove<TaskCardViewModel>() is not null)!.Object);
        Until(static () => World.Get<SocketUnlockDialog>().Exists() && Top is DefaultUIState);
    }

    [Fact]
    public void ThePlanOfTheHouseTellsAboutARoomAndShowsANewOne()
    {
        Open();
        Click("MapButton");
        Until(static () => MinimapDialog.Instance is { } map && map.Get<JXDialog>()!.IsOpenComplete);
        Host.Run(30);
        Click("socketZone_02");
        Until(static () => World.Get<ZoneDialog>().Exists());
        Assert.False(World.Get<ZoneDialog>()!.Get<ZoneDialogViewModel>()!.IsOpen);
        Until(static () => World.Get<ZoneDialog>()!.Object.Find("Rewards")?.AllBelow<ZoneCompleteRewardCellViewModel>() is [{ Item: "gold" }, _, _]);
        MinimapDialog.Instance!.ForceClose();
        World.Get<ZoneDialog>()!.Object.Destroy();
        Until(static () => !MinimapDialog.Instance.Exists());

        var plan = MinimapDialog.ShowDialog(2)!;
        var reveal = plan.StartRoutine(plan.crRevealZone(2, true, false, 0));
        Host.Run(200);
        Assert.True(plan.IsRevealing);
        plan.OnRevealMapClicked();
        Until(() => reveal.IsDone);
        Assert.False(plan.IsRevealing);
        plan.ForceClose();
        Until(static () => !MinimapDialog.Instance.Exists());

        SocketManager.Instance!.AddUnlockedZone("socketZone_02"); // now Marzel is at work there
        MinimapDialog.ShowDialog(MinimapDialog.NO_REVEAL);
        Until(static () => MinimapDialog.Instance is { } map && map.Get<JXDialog>()!.IsOpenComplete);
        Click("GoToMarzel");
        Until(static () => RoomManager.Instance!.GetCurrentZoneId() == "socketZone_02");
    }

    /// <summary>Who is done comes last, though he is furthest.</summary>
    [Fact]
    public void TheSheetOfARoomShowsWhoIsAtWorkThereAndInvitesMore()
    {
        SocialManager.Instance!.Connect();
        Until(static () => SocialManager.IsFacebookAuthenticated && SocialManager.FriendSummariesLoaded);
        foreach (var (friend, done) in SocialManager.AppUserFriends.Values.Zip((int[])[100, 20, 64]))
            (friend.LastUnlockedZone, friend.ZoneClearPercentage) = ("socketZone_01", done);
        foreach (var friend in SocialManager.AppUserFriends.Values.Skip(3)) friend.LastUnlockedZone = "socketZone_02";
        JXUIManager.Instance!.ForceCloseAllDialogs();
        Host.Run(60);

        OpenPlan();
        Click("socketZone_01");
        Until(static () => World.Get<ZoneDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        var friends = World.Get<FriendsInRoom>()!.Object;
        Assert.Equal(["64 %", "20 %", "100 %"], friends.AllBelow<Label>().Select(static label => label.Text).Where(static text => text.EndsWith('%')));

        Packages.Net!.NetStatus.IsOnline = false;
        Click(friends.Find("Invite")!);
        Until(static () => World.Get<OfflineDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Packages.Net.NetStatus.IsOnline = true;
        Press(Key.Enter);
        Until(() => !World.Get<OfflineDialog>().Exists() && friends is { IsActiveInScene: true }); // the sheet comes back
        Host.Run(60);
        Click(friends.Find("Invite")!);
        Until(static () => World.Get<ArcadeMFSDialog>().Exists());
    }

    /// <summary>Who is in the circle isn't asked to join it because nobody answers.</summary>
    [Fact]
    public void TheFriendsTabSaysWhenThereIsNoConnection()
    {
        SocialManager.Instance!.Connect();
        Until(static () => SocialManager.IsFacebookAuthenticated && SocialManager.FriendSummariesLoaded);
        JXUIManager.Instance!.ForceCloseAllDialogs();
        Host.Run(60);
        FriendsHud.Open();
        Until(static () => World.Get<MapHUDMenuSocialTab>().Exists());
        Until(static () => World.Get<PlayerCard>().Exists());
        var tab = World.Get<MapHUDMenuSocialTab>()!.Object;
        Packages.Net!.NetStatus.IsOnline = false; // until the next answer
        JXEngineNotifications.RaiseFriendsDataUpdatedHandler(true);
        Assert.Contains(tab.AllBelow<Label>(), static label => label.Text == "No connection");
        Assert.False(tab.Find("Join").Exists());
        Until(static () => World.Get<PlayerCard>().Exists());
    }

    /// <summary>An address that only his own machine knows would lead nobody to him.</summary>
    [Theory]
    [InlineData("http://127.0.0.1:8080", false)]
    [InlineData("https://match.example", true)]
    public void WhoPlaysAtAServerHandsOutItsAddress(string server, bool isInvited)
    {
        OrvaneServicesUrls.UseServer(server);
        FriendsHud.Open();
        Until(static () => World.Get<MapHUDMenuSocialTab>().Exists());
        Host.Run(60);
        var button = World.Get<MapHUDMenuSocialTab>()!.Object.Find("Invite");
        Assert.Equal(isInvited, button.Exists());
        if (!isInvited) return;
        Click(button!);
        Until(static () => World.Get<NativeShareDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click("Copy");
        Assert.EndsWith("Marzel Match --server https://match.example", Clipboard.Text);
    }

    [Fact]
    public void ThePlanComesNearerWithTheWheelAndNeverLeavesTheWindow()
    {
        OpenPlan();
        var plan = World.Get<MinimapCameraController>()!.Object;
        Assert.Equal((Vector3.One, Vector3.Zero), (plan.LocalScale, plan.LocalPosition));
        Input.Report(new(InputEventKind.Move, 0, default));
        Input.Report(new(InputEventKind.Wheel, Position: new(0, 9)));
        Host.Run(60);
        var corner = plan.LocalPosition;
        Assert.Equal((2, MathF.Abs(corner.X) * 2, MathF.Abs(corner.Y) * 2), (plan.LocalScale.X, UiRoot.ScreenSize.X, UiRoot.ScreenSize.Y));
        Input.Report(new(InputEventKind.Press, 0, default));
        foreach (var x in (float[])[200, 400, 600])
        {
            Input.Report(new(InputEventKind.Move, 0, new(x, 0)));
            Host.Run(2);
        }

        Input.Report(new(InputEventKind.Release, 0, new(600, 0)));
        Host.Run(60);
        Assert.Equal(corner, plan.LocalPosition); // there is nothing beside the meadow
        Screen.Resize(960, 720);
        Host.Run(2);
        Assert.Equal(UiRoot.ScreenSize.X, MathF.Abs(plan.LocalPosition.X) * 2);
        Screen.Resize(1280, 720);
        Input.Report(new(InputEventKind.Wheel, Position: new(0, -9)));
        Host.Run(60);
        Assert.Equal((Vector3.One, Vector3.Zero), (plan.LocalScale, plan.LocalPosition));
    }

    private static void OpenPlan()
    {
        MinimapDialog.ShowDialog(MinimapDialog.NO_REVEAL);
        Until(static () => MinimapDialog.Instance is { } map && map.Get<JXDialog>()!.IsOpenComplete);
        Host.Run(120);
    }

    private static void Open()
    {
        Host.Run(60); // the HUD is back
        Click("Menu");
        Until(static () => World.Get<MapHUDMenuView>().Exists());
        Host.Run(40);
    }

    private static string TabShown() => Assert.Single(World.Get<MapHUDMenuView>()!.Object.AllBelow<JXTab>(), static tab => tab.IsActive).Object.Name;
}
