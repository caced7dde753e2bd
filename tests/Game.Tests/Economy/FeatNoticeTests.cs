using Stage;
using Xunit;

namespace Tests;

public class FeatNoticeTests : HomeTest
{
    [Fact]
    public void ItMakesRoomForASheetAndWaitsUntilThatHasGone()
    {
        GoHome(1, "socketZone_01");
        JXEngineNotifications.RaiseAchievementCompleted("Feat_watered");
        Until(static () => JXToaster.ActiveToaster.Exists());
        LevelNodesBarState.PushState();
        Until(static () => World.Get<PreLevelDialog>() is { Level: not null } dialog && dialog.PlayButton.Object.IsActiveInScene);
        Host.Run(60);
        Assert.Null(JXToaster.ActiveToaster);
        JXEngineNotifications.RaiseAchievementCompleted("Feat_baskets");
        Host.Run(60);
        Assert.Null(JXToaster.ActiveToaster);
        Press(Key.Escape);
        Until(static () => JXToaster.ActiveToaster.Exists());
    }
}
