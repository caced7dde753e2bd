using Stage;
using Xunit;

namespace Tests;

/// <summary>What can lie between a won level and the way home.</summary>
public class AfterWinTests : GameTest
{
    /// <summary>A lesson that spans two levels.</summary>
    [Fact]
    public void AScriptSaysWhichLevelComesNext()
    {
        StartGame();
        Click("Play");
        StartLevel(1);
        (FTUEManager.Instance!.RegionToSkipTo, FTUEManager.Instance!.LevelToSkipTo) = ("region_gate", 2);
        Play();
        Until(static () => GameSession.Rack.OrNull()?.RackDef.LevelName == "3");
        UntilPlayable();
    }

    [Fact]
    public void AStoryEndsOnceAndThenTheWayForks()
    {
        StartGame();
        var tutorial = new SceneObject("Tutorial").Add<Tutorial>();
        tutorial.SkipFTUE();
        var inventories = JXInventoryManager.Instance!;
        // Of the errands that this has done, too: who can buy a lot stays at home.
        inventories.Remove("currency", "stars", inventories.GetCount("currency", "stars"), "");
        tutorial.Object.Destroy();
        var progress = GameProgressManager.Instance!;
        progress.DebugUnlockLevelsUpTo(3);
        JXProtoDatabase.GetSettingRedirect = static name => name switch
        {
            "crossroads_enabled" => new ProtoSetting { stringValue = "ON" },
            "crossroads_level_lock" => new ProtoSetting { stringValue = "4" },
            _ => null,
        };

        Click("Play");
        Until(static () => RoomManager.Instance is { SceneLoadComplete: true } && !TransitionManager.Instance!.IsALoadingScreenActive());
        Host.Run(60);
        Click("Play");
        StartLevel(3);
        Play();
        Until(static () => World.Get<MapRegion>().Exists());
        Assert.True(progress.GetFirstCompletion(0));
        Host.Run(60);
        Assert.Equal(1, StageClock.Scale); // the harvest hurried, the story has time
        Click("Collect");
        Until(static () => World.Get<VignetteComplete>() is null);
        Assert.False(progress.GetFirstCompletion(0));

        StartLevel(4);
        Assert.False(CheckForWinLossState.ShouldShowCrossroadsAfterWin(GameSession.Rack!.RackDef)); // not for beginners
        Play();
        Answer<CrossroadsDialog>(CrossroadsDialog.Way.NextLevel);
        StartLevel(5);
    }
}
