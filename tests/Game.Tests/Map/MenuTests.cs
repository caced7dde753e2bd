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
        Until(static () => RoomManager.Instance.OrNull() is { SceneLoadComplete: true } && Find("Menu") is { IsActiveInScene: true } && !TransitionManager.Instance!.IsALoadingScreenActive());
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

    private static void Open()
    {
        Host.Run(60); // the HUD is back
        Click("Menu");
        Until(static () => World.Get<MapHUDMenuView>().Exists());
        Host.Run(40);
    }

    private static string TabShown() => Assert.Single(World.Get<MapHUDMenuView>()!.Object.AllBelow<JXTab>(), static tab => tab.IsActive).Object.Name;
}
