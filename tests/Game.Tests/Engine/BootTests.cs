using Orvane.Glenmark.DLC;
using Stage;
using Stage.Tests;
using Xunit;

public class BootTests : StageTest
{
    [Fact]
    public void TheGameBootsWithItsContent()
    {
        Scenes.Load(JXBootstrap.Scene);
        for (var i = 0; i < 60 && !JXBootstrap.LoadComplete; i++) Tick();
        Assert.True(JXStartupManager.Finished);
        Assert.Equal("stars", GameProtoDatabase.GetSoftCostCurrencyName());
        Assert.NotNull(DevLoadingManager.GetLevelFromNumber(1)!.GetOrDecompressScript());
        Tick(5);
        Assert.Empty(World.All<LoadingScreenController>());
        Assert.Single(World.All<MainMenuHudController>());
    }

    /// <summary>Its server has gone, and the game was loaded anew, or new content has just come.</summary>
    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheTitleOffersToPlayWithoutANetwork(bool isReloaded)
    {
        Preferences.Set(TosManager.SeenHere, 1);
        Scenes.Load(JXBootstrap.Scene);
        for (var i = 0; i < 300 && World.Get<MainMenuHudController>() is not { PlayButton.IsActiveInScene: true }; i++) Tick();
        if (isReloaded)
        {
            JXGameManager.Reload();
            for (var i = 0; i < 60 && World.Get<MainMenuHudController>() is not { currentState: MainMenuHudController.LandingPageState.CheckingForTOSPP }; i++)
                Tick();
        }

        var title = World.Get<MainMenuHudController>()!;
        title.SetState(MainMenuHudController.LandingPageState.Downloading);
        title.SetState(MainMenuHudController.LandingPageState.Offline);
        Tick(60);
        Assert.True(title.PlayButton!.IsActiveInScene);
    }

    [Fact]
    public void DamagedDataStopTheStart()
    {
        var damaged = Path.GetTempFileName();
        File.WriteAllBytes(damaged, [0x0a, 0xff]);
        GameProtoDatabase.ProtoDBFiles.Add(FileRef.To(damaged));
        Scenes.Load(JXBootstrap.Scene);
        for (var i = 0; i < 60 && JXBootstrap.ErrorLists.Count == 0; i++) Tick();
        File.Delete(damaged);
        Assert.Contains(damaged, JXBootstrap.GetErrorMessages());
        Assert.Single(TakeErrors());
        Assert.False(JXBootstrap.LoadComplete);
    }

    [Fact]
    public void AFailedStartCanBeTriedAgain()
    {
        var comesAlong = true;
        Scenes.Arrived += scene =>
        {
            if (scene == JXBootstrap.GlobalScene && comesAlong) new SceneObject("Manager").Add<Impossible>();
        };
        Scenes.Load(JXBootstrap.Scene);
        for (var i = 0; i < 60 && JXBootstrap.ErrorLists.Count == 0; i++) Tick();
        Assert.False(JXBootstrap.LoadComplete);
        Assert.Matches("What went wrong: .*BootTests\\+Missing", BootReport.Write());
        Assert.Single(TakeErrors());
        comesAlong = false;
        var tryAgain = World.All<Button>().Single(button => button.Object.IsActiveInScene);
        tryAgain.Click();
        for (var i = 0; i < 60 && !JXBootstrap.LoadComplete; i++) Tick();
        Assert.True(JXBootstrap.LoadComplete);
    }

    /// <summary>The player has a newer release, and it may be to blame.</summary>
    [Theory]
    [InlineData(0, 1)] // in anyway: with what came with the program
    [InlineData(1, 1)] // all anew: nothing has come yet
    public void AStartThatNewerContentSpoilsHasAWayOut(int way, long expected)
    {
        var folder = Directory.CreateTempSubdirectory().FullName;
        try
        {
            UserFolder.Path = folder;
            var config = new MarzelMatch.DLC.MarzelMatchDlcFrameworkConfig("");
            var release = ManifestUtil.LoadFromDiskZipped(config, ContentFolder.At("packs/manifest.zip"), validateHash: true);
            release.BuildTime++;
            ManifestUtil.SaveToDiskZipped(config, release, Path.Combine(folder, "DLC", "manifest.zip"));
            Scenes.Arrived += static scene =>
            {
                if (scene == JXBootstrap.GlobalScene && MarzelMatch.DLC.DLCCoordinatorBase.Instance!.Config!.Manifest!.BuildTime > 1)
                    new SceneObject("Manager").Add<Impossible>();
            };
            Scenes.Load(JXBootstrap.Scene);
            for (var i = 0; i < 60 && JXBootstrap.ErrorLists.Count == 0; i++) Tick();
            Assert.Single(TakeErrors());
            Button[] ways = [.. World.All<Button>().Where(static button => button.Object.IsActiveInScene)];
            Assert.Equal(2, ways.Length);
            ways[way].Click();
            for (var i = 0; i < 120 && !JXBootstrap.LoadComplete; i++) Tick();
            Assert.True(JXBootstrap.LoadComplete);
            Assert.Equal(expected, MarzelMatch.DLC.DLCCoordinatorBase.Instance!.Config!.Manifest!.BuildTime);
        }
        finally
        {
            UserFolder.Path = null;
            Directory.Delete(folder, true);
        }
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void TheOpeningPlaysOnceAndCanBeLeft(bool isLeft)
    {
        Preferences.Set("mutemusic", 1);
        FirstTimeIntro.IsWanted = true;
        Scenes.Load(JXBootstrap.Scene);
        Tick(60);
        Assert.Empty(World.All<LoadingScreenController>());
        Assert.True(Assert.Single(World.All<FirstTimeIntroSequence>()).Get<Voice>() is { IsPlaying: true, IsMuted: true });
        if (isLeft) World.All<Button>().Single(button => button.Object.Name == "Skip").Click();
        for (var i = 0; i < 60 * (isLeft ? 2 : 25) && !JXBootstrap.LoadComplete; i++)
        {
            Tick();
            // Only white lies between the story's end and the title; who leaves it sees the title's picture at once.
            Assert.All(World.All<LoadingScreenController>(), screen =>
            {
                Assert.Equal(!isLeft, screen.Object.Find("Page").Exists());
                Assert.Empty(screen.Object.AllBelow<ProgressBar>());
            });
        }

        Assert.True(JXBootstrap.LoadComplete);
        Assert.Empty(World.All<FirstTimeIntroSequence>());

        JXGameManager.Reload();
        Tick(60);
        Assert.True(JXBootstrap.LoadComplete);
    }

    private class Missing : Component;

    private class Impossible : Component
    {
        protected override void OnCreated() => JXStartupManager.AddInitializer(Step, typeof(Missing));

        private System.Collections.IEnumerator Step()
        {
            yield break;
        }
    }
}
