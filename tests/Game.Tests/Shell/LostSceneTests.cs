using Stage;
using Xunit;

namespace Tests;

public class LostSceneTests : GameTest
{
    private bool _hasArrived;

    [Fact]
    public void APlaceThatFailsLeavesNobodyBeforeAClosedDoor()
    {
        StartGame();
        var tries = 0;
        Scenes.Add("Shaky", () =>
        {
            if (++tries == 1) throw new InvalidOperationException("a shaky scene");
        });
        GoTo("Nowhere"); // the title stays
        Assert.Single(TakeErrors());
        Assert.NotNull(Find("Play"));
        CloseMessage();
        Assert.False(_hasArrived);

        GoTo("Shaky");
        Assert.Single(TakeErrors());
        Assert.False(_hasArrived);
        CloseMessage();
        Until(() => _hasArrived);
        Assert.Equal(2, tries);
    }

    private void GoTo(string scene)
    {
        SceneTransitionManager.Instance!.SceneUnloadTransitionLoad(
            MainState.SCENE_TYPE, LoadingTransitionController.TransitionStage.ToMap, scene, () => _hasArrived = true,
            TransitionManager.LoadingScreen.Static, false);
        Until(
            () => World.Get<JXGenericMultifunctionDialog>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true }
                && !TransitionManager.Instance!.IsALoadingScreenActive(),
            600);
    }

    private static void CloseMessage()
    {
        Click(World.Get<JXGenericMultifunctionDialog>()!.Object.AllBelow<Button>().First(static button => button.Object.Name == "Button").Object);
        Until(() => !JXUIManager.Instance!.AnyOpenJXDialogs());
    }
}
