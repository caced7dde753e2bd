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
        Assert.Equal(["Play", "none", "Sheet"], done);
        ForcedQuestFlowState.DeactivateState();
        Assert.Equal((true, false, true), (play.IsEnabled, menu.IsEnabled, errands.IsEnabled));
    }

    private static void Force(string thing, List<string> done)
    {
        ForcedQuestFlowState.activateState()!.forcePhase("tap", thing, 0);
        ForcedQuestFlowState.callback = () => done.Add(thing);
    }

    private static HitArea AreaOf<T>(string name = "") where T : Component => World.Get<T>()!.Object.AllBelow<HitArea>(true).Find(area => name == "" || area.Object.Name == name)!;
}
