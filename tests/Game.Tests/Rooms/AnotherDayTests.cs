using Stage;
using Xunit;

namespace Tests;

/// <summary>What makes the house worth coming home to.</summary>
public class AnotherDayTests : HomeTest
{
    [Fact]
    public void WhoComesHomeOnAnotherDayIsGreetedOnce()
    {
        GoHome(4, "socketZone_01");
        Assert.False(Greeting.IsDue);
        OrvaneUtil.AdvanceCurrentTimeOffset(0, 24, 0, 0);
        Assert.True(Greeting.IsDue);
        TransitionManager.Instance!.TransitionToMap();
        Until(static () => TransitionManager.Instance!.IsMapState && !TransitionManager.Instance.IsALoadingScreenActive());
        TransitionManager.Instance.TransitionToRoom();
        Until(static () => !Greeting.IsDue);
        Assert.True(World.Get<RoomSpeechBubble>()!.Object.IsActiveInScene);
    }

    /// <summary>Otherwise what he has to explain would wait for a greeting that nobody says.</summary>
    [Fact]
    public void WhoIsAtHomeAtMidnightIsGreetedWhenHeComesHomeAgain()
    {
        GoHome(4, "socketZone_01");
        OrvaneUtil.AdvanceCurrentTimeOffset(0, 24, 0, 0);
        Assert.False(Greeting.ComesFirst);
        TransitionManager.Instance!.TransitionToMap();
        Until(static () => TransitionManager.Instance!.IsMapState && Greeting.ComesFirst);
    }

    /// <summary>In a narrow window he may be beside it: words without a speaker would hang in the air.</summary>
    [Fact]
    public void NobodyGreetsBeforeHeIsSeen()
    {
        GoHome(4, "socketZone_01");
        OrvaneUtil.AdvanceCurrentTimeOffset(0, 24, 0, 0);
        TransitionManager.Instance!.TransitionToMap();
        Until(static () => TransitionManager.Instance!.IsMapState && !TransitionManager.Instance.IsALoadingScreenActive());
        Screen.Resize(720, 1280);
        TransitionManager.Instance.TransitionToRoom();
        Until(static () => LookPastMarzel() && !Greeting.IsDue);
        for (var i = 0; i < 120; i++)
        {
            LookPastMarzel();
            Host.Run(1);
        }

        Assert.False(RoomSpeechBubbleManager.Instance!.IsSpeaking);
        Until(static () =>
        {
            FindMarzelHUD.OnFindMarzelButtonClicked();
            return RoomSpeechBubbleManager.Instance.IsSpeaking;
        });

        static bool LookPastMarzel()
        {
            if (MarzelLocator.Marzel.OrNull() is { } marzel)
                JXRtsCameraController.Instance.OrNull()?.SetCameraFocus(new(marzel.Position.X > 0 ? -9 : 9, 0, 0), 1);
            return true;
        }
    }

    [Fact]
    public void TheClockOnTheShelfShowsTheHour()
    {
        GoHome(8, "socketZone_01");
        var shelf = SocketManager.Instance!.GetSocketObjectById("shelf")!.Object;
        var before = Turned();
        OrvaneUtil.AdvanceCurrentTimeOffset(0, 3, 0, 0);
        Host.Run(61);
        Assert.Equal(90, (before - Turned() + 360) % 360, 1f);

        float Turned() => shelf.Find("clock-hour")!.LocalAngles.Z;
    }

    [Fact]
    public void WhileNeighboursTalkTheRoomIsEmptyButForTheCat()
    {
        GoHome(8, "socketZone_01");
        Until(static () => World.All<WalkerFigure>().Count(IsSeen) > 1);
        ModalDialog.DoModal<ConversationDialog>(JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>("talk-rug"));
        Host.Run(120);
        Assert.DoesNotContain(World.All<WalkerFigure>(), static one => one.Figure.Figure != "quince" && IsSeen(one));

        var talk = World.Get<ConversationDialog>()!; // and goes on by a key, like every other sheet
        var before = talk.CurrentAction;
        for (var i = 0; i < 4 && talk.Exists(); i++)
        {
            Input.Report(new(InputEventKind.KeyDown, Key: Key.Enter));
            Input.Report(new(InputEventKind.KeyUp, Key: Key.Enter));
            Host.Run(60);
        }

        Assert.True(!talk.Exists() || talk.CurrentAction > before);
    }

    [Fact]
    public void WhoHasEndedARegionMayStopThere()
    {
        EndRegion();
        TransitionManager.Instance!.TransitionToRoom();
        Until(static () =>
            World.Get<RoomSpeechBubble>() is { Object.IsActiveInScene: true } bubble
                && bubble.Object.AllBelow<Label>().Exists(static label => label.Text.Contains("good night")));
        Host.Run(300);
        Assert.Null(World.Get<LevelNodesBarDialog>());
    }

    /// <summary>At midnight, he has a word for the new day, too; and meanwhile the time is over in which levels took no lives.</summary>
    [Fact]
    public void MarzelLetsHimselfFinish()
    {
        EndRegion();
        OrvaneUtil.AdvanceCurrentTimeOffset(0, 24, 0, 0);
        TransitionManager.Instance!.TransitionToRoom();
        List<float> spoken = [0];
        for (var i = 0; i < 2400; i++)
        {
            Host.Run(1);
            if (RoomSpeechBubbleManager.Instance.OrNull() is { IsSpeaking: true })
            {
                var lives = GameLivesManager.Instance!.GetCurrentDeviceLives();
                if (spoken is [0]) (lives.infiniteLivesTimestamp, lives.infiniteLivesDuration, lives.showDialogOnComplete) = (JXTime.SteadyUnix - 60, 59, true);
                spoken[^1] += StageClock.Delta;
            }
            else
            {
                JXUIManager.Instance!.ForceCloseAllDialogs();
                if (spoken[^1] > 0) spoken.Add(0);
            }
        }

        Assert.Equal([0, 7, 12], spoken.Order().Select(static seconds => MathF.Round(seconds)));
    }

    [Fact]
    public void TheSignInARoomLeadsToItsNeighbours()
    {
        GoHome(12, "socketZone_02");
        Assert.Equal("Kitchen", World.Get<RoomSign>()!.Object.Find("Room")!.GetBelow<Label>()!.Text);
        Assert.Null(Find("NextRoom"));
        Click("ClosedRoom");
        Host.Run(20);
        Assert.True(PeekTooltip.Instance.Exists());
        Click("PreviousRoom");
        Until(static () => IsIn("socketZone_01") && Find("NextRoom") is not null);
        Assert.Null(Find("PreviousRoom"));
        Click("NextRoom");
        Until(static () => IsIn("socketZone_02"));

        static bool IsIn(string zone) => RoomManager.Instance is { SceneLoadComplete: true } rooms
            && rooms.GetCurrentRoom()!.ContainsZone(zone)
            && !TransitionManager.Instance!.IsALoadingScreenActive();
    }

    [Fact]
    public void TheWayHomeSaysForHowManyThingsTheStarsAreEnough()
    {
        GoHome(2, "socketZone_01");
        var (stars, counts) = (InventoryHelper.Currency!, new List<int>());
        foreach (var more in (int[])[0, 2, 1, 2]) // the hearth costs 2 stars, the lamp 1, the plant 2
        {
            stars.Add(GameProtoDatabase.GetSoftCostCurrencyName(), more);
            counts.Add(SocketManager.Instance!.CountAffordable());
        }

        Assert.Equal([0, 1, 2, 3], counts);
    }

    /// <summary>On the map, with stars for the next thing.</summary>
    private static void EndRegion()
    {
        GoHome(2, "socketZone_01");
        var transitions = TransitionManager.Instance!;
        transitions.TransitionToMap();
        Until(() => transitions.IsMapState && !transitions.IsALoadingScreenActive());
        InventoryHelper.Currency!.Add(GameProtoDatabase.GetSoftCostCurrencyName(), 2); // with the last level's star they are just enough
        GameProgressManager.Instance!.LevelCompleted(DevLoadingManager.GetLevelFromName("10"), true);
        (transitions.LevelNowUnlocked, transitions.doDelayedPlayerProgress, transitions.TransitionFromLevel) = ("11", true, true);
    }

    private static bool IsSeen(WalkerFigure one) => one.Object.IsActiveInScene && one.Upright.LocalScale.Y > .001f;
}
