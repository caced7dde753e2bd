using Stage;
using Stage.Tests;
using Xunit;
using static LoadingTransitionController;

public class BackgroundActivityTests : StageTest
{
    [Fact]
    public void TheLastDoorDecides()
    {
        var manager = new SceneObject("Managers").Add<BackgroundActivityManager>();
        Close(TransitionStage.ToGame, 4, "off True");
        Close(TransitionStage.ToMap, 1, "on True");
        Close(TransitionStage.ToGame, 30, "off True"); // before it was all on again
        Close(TransitionStage.ToRoom, 30, "on False");
        manager.DisableBackgroundActivity(0);
        Assert.True(JXOrvaneAuthInitializer.AuthCheckDisabled);
    }

    private static void Close(TransitionStage stage, int ticks, string expected)
    {
        GameNotifications.RaiseLoadingTransitionClosed(stage);
        Tick(ticks);
        Assert.Equal(expected, $"{(BackgroundActivityManager.IsBackgroundActivityEnabled ? "on" : "off")} {JXOrvaneAuthInitializer.AuthCheckDisabled}");
    }
}
