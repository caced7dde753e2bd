using System.Numerics;
using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// Whoever knows his way presses the next button the moment he sees it. No press is lost, and none goes to what has come under his finger since.
/// </summary>
public class NextPressTests : HomeTest
{
    private const int Hold = 4;

    private static Vector2 _play;

    public NextPressTests()
    {
        GoHome(12, "socketZone_02");
        JXQuestManager.Instance!.CompleteAllQuests();
        CloseSheets();
        _play = PlaceOf(Find("Play")!);
    }

    [Fact]
    public void PlayAnswersWhateverHasJustLeftOrIsAboutToCome()
    {
        List<string> lost = [];
        foreach (var (way, until) in ((string, Action)[])
        [
            ("the menu's cross", static () => Close("Menu")),
            ("the friends' cross", static () => Close("FriendsHud")),
            ("the shop's cross", static () => Close("More")),
            ("Escape in the menu", static () =>
            {
                Tap(PlaceOf(Find("Menu")!));
                Host.Run(60);
                Press(Key.Escape);
            }),
            ("a gift that was taken", static () =>
            {
                Dialogs.Open(SquadsLevelUpRewardDialog.Example);
                Host.Run(60);
                Click("Take");
                Until(static () => JXUIManager.Instance!.GetOpenDialogs() is [] or [{ IsClosing: true }]);
            }),
            ("a sheet that comes by itself", static () =>
            {
                HavePlayed();
                GameNotifications.RaiseRoomScenesLoadCompletePost();
                ByItself.OfferEnd($"gift {StageClock.Now}", static () => Dialogs.Open(SquadsLevelUpRewardDialog.Example), static () => true);
                Until(static () => JXUIManager.Instance!.modalActive());
            }),
        ])
            foreach (var ticks in (int[])[1, 5, 10, 20])
            {
                until();
                if (way.EndsWith("by itself", StringComparison.Ordinal) && ticks > 10) continue; // by then he has seen it coming
                Host.Run(ticks);
                Tap(_play);
                if (!Host.RunUntil(static () => World.Get<LevelNodesBarDialog>().Exists(), 30)) lost.Add($"{way}, {ticks}");
                CloseSheets();
            }

        Assert.Empty(lost);
    }

    /// <summary>It comes when his hand rests.</summary>
    [Fact]
    public void ASheetThatGaveWayToThePlayerComesLater()
    {
        HavePlayed();
        GameNotifications.RaiseRoomScenesLoadCompletePost();
        ByItself.OfferEnd("gift", static () => Dialogs.Open(SquadsLevelUpRewardDialog.Example), static () => true);
        Until(static () => JXUIManager.Instance!.modalActive());
        Input.Report(new(InputEventKind.Move, 0, _play));
        Host.Run(30);
        Assert.Equal((0, false), (JXUIManager.Instance!.GetOpenDialogsCount(), JXUIManager.Instance.modalActive()));
        Until(static () => World.Get<SquadsLevelUpRewardDialog>().Exists(), 300);
    }

    /// <summary>The sheet of a win goes by itself when nobody has pressed "Next" for a while, that of a gift when all has flown.</summary>
    [Fact]
    public void TheRoomHearsNoPressThatWasMeantForASheet()
    {
        foreach (var isWin in (bool[])[false, true])
        {
            Vector2 place;
            if (isWin)
            {
                LevelNodesBarState.LoadGameLevel(DevLoadingManager.GetLevelFromName("12")!, null);
                UntilPlayable();
                GameSession.Rack!.WinLose.DevForceWin();
                Until(static () => World.Get<PostLevelWinDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
                Host.Run(120);
                place = PlaceOf(Find("Next")!);
                Until(static () => TransitionManager.Instance is { IsRoomState: true } doors && !doors.IsALoadingScreenActive());
            }
            else
            {
                Dialogs.Open(SquadsLevelUpRewardDialog.Example);
                Host.Run(60);
                place = PlaceOf(Find("Take")!);
                Click("Take");
                Until(static () => JXUIManager.Instance!.GetOpenDialogs() is []);
            }

            var room = new Ear();
            JXTouchManager.Instance!.CurrentListener = room;
            Tap(place);
            Assert.Equal((isWin, 0), (isWin, room.Taps));
            Host.Run(30);
            Tap(place);
            Assert.Equal((isWin, 1), (isWin, room.Taps));
        }
    }

    private static void Close(string opener)
    {
        Tap(PlaceOf(Find(opener)!));
        Host.Run(60);
        Tap(PlaceOf(World.All<Button>().Find(static button => button.Object is { Name: "Close", IsActiveInScene: true })!.Object));
    }

    private static void Tap(Vector2 place)
    {
        Input.Report(new(InputEventKind.Press, 0, place));
        Host.Run(Hold);
        Input.Report(new(InputEventKind.Release, 0, place));
        Host.Run(1);
    }

    private sealed class Ear : IGestureListener
    {
        public int Taps { get; private set; }

        public bool HandleGesture(JXGestureEvent gesture)
        {
            if (gesture is JXTapEvent) Taps++;
            return true;
        }
    }
}
