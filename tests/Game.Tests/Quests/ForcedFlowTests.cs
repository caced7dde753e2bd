using System.Numerics;
using Stage;
using Xunit;

namespace Tests;

/// <summary>A lesson lets only one thing answer.</summary>
public class ForcedFlowTests : HomeTest
{
    [Fact]
    public void AStepGivesBackWhatItHasTakenAndNobodyWaitsForeverForTheOneBefore()
    {
        GoHome(1, "socketZone_01");
        Until(() => !JXQuestManager.Instance!.IsFTUEActive());
        var (play, menu, errands) = (AreaOf<RoomHudController>("Play"), AreaOf<MapHUDMenuWidget>(), AreaOf<QuestHudAlertBadge>());
        menu.IsEnabled = false; // for a reason of its own
        var done = new List<string>();

        Force("Play", done);
        Assert.Equal((true, false), (play.IsEnabled, errands.IsEnabled));
        Force("none", done);
        Assert.Equal(["Play"], done);
        Assert.False(play.IsEnabled);
        var sheet = new SceneObject("Sheet");
        Force("Sheet", done);
        Host.Run(2);
        Assert.Equal(["Play", "none"], done);
        sheet.Destroy(); // the player has closed it with the back key
        Host.Run(2);
        ForcedQuestFlowState.WaitForIt(() => done.Add("resumed")); // it is done already
        Assert.Equal(["Play", "none", "Sheet", "resumed"], done);
        ForcedQuestFlowState.DeactivateState();
        Assert.Equal((true, false, true), (play.IsEnabled, menu.IsEnabled, errands.IsEnabled));

        // A way out that doesn't answer isn't shown either
        var way = ModalDialog.DoModal<ZoneDialog>(SocketManager.GetZone(1))!.Object.Find("Close")!;
        Host.Run(60);
        Assert.True(IsSeen());
        Force("GoTo", done);
        Assert.False(IsSeen());
        Force("Close", done);
        Assert.True(IsSeen());
        Force("GoTo", done);
        ForcedQuestFlowState.DeactivateState();
        Assert.True(IsSeen());

        bool IsSeen() => way.AllBelow<Widget>().TrueForAll(static look => look.IsEnabled);
    }

    [Fact]
    public void AThingIsHeldForAsLongAsTheLessonAsks()
    {
        GoHome(1, "socketZone_01");
        Until(() => !JXQuestManager.Instance!.IsFTUEActive());
        foreach (var (isHeld, seconds, isOnIt, isDone) in ((bool, float, bool, bool)[])[
            (true, 1.5f, true, false), (true, 2.2f, true, true), (false, 1.5f, true, false), (false, 2.2f, false, false), (false, 2.2f, true, true)])
        {
            var done = 0;
            ForcedQuestFlowState.activateState()!.forcePhase("hold", "armchair", 2, () => done++);
            var area = SocketManager.Instance!.GetSocketObjectById("armchair")!.Get<HitArea>()!;
            var seen = RoomCameraManager.Instance!.MyCamera!.WorldToScreen(area.Object.ToWorld(area.Center));
            var place = isOnIt ? new Vector2(seen.X, seen.Y) : new(20, Screen.Height / 2f);
            Input.Report(new(isHeld ? InputEventKind.Press : InputEventKind.Move, 0, place));
            Host.Run((int)(seconds * 60));
            if (!isHeld) Input.Report(new(InputEventKind.Press, 0, place)); // the mouse no longer hovers
            Host.Run(2);
            Input.Report(new(InputEventKind.Release, 0, place));
            Host.Run(2);
            Assert.True(isDone == done > 0, $"held: {isHeld}, {seconds} s, on it: {isOnIt}");
        }
    }

    private static void Force(string thing, List<string> done)
    {
        ForcedQuestFlowState.activateState()!.forcePhase("tap", thing, 0, () => done.Add(thing));
    }

    private static HitArea AreaOf<T>(string name = "") where T : Component =>
        World.Get<T>()!.Object.AllBelow<HitArea>(true).Find(area => name == "" || area.Object.Name == name)!;
}
