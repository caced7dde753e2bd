using System.Collections;
using MarzelMatch.DLC;
using Orvane.Glenmark.DLC;
using Stage;
using Stage.Tests;
using Xunit;
using static TestContent;

/// <summary>Starts that don't come to their end.</summary>
public class CrashRecoveryTests : StageTest
{
    private readonly DlcFrameworkConfig _config = Config(Manifest("A: a.txt"));

    private FileRef Counter => new(_config.PersistentDataFileSystem, "crashCount.bin");

    [Fact]
    public void AStartThatGoesWellIsForgotten()
    {
        Start(null);
        Assert.True(Counter.Exists);
        JXEngineNotifications.RaiseNewDLCLoaded(BatchContext.GameState);
        JXEngineNotifications.RaiseGameDidLoad();
        Assert.True(Counter.Exists);
        JXEngineNotifications.RaiseNewDLCLoaded(BatchContext.Tier1);
        Assert.False(Counter.Exists);
    }

    [Fact]
    public void AfterACrashNoFileIsTrustedByItsLength()
    {
        Start(null);
        Assert.True(_config.PipelineFactory.SkipVerifyIfSizeMatches);
        Start(null);
        Assert.False(_config.PipelineFactory.SkipVerifyIfSizeMatches);
    }

    /// <summary>Whoever closes the game on its title four times has no broken content.</summary>
    [Fact]
    public void ClosingTheGameIsNoCrash()
    {
        Start(null).Dispose();
        Assert.False(Counter.Exists);
    }

    [Theory]
    [InlineData(true, 2)]
    [InlineData(false, 1)] // what comes is no manifest: the old one stays
    public void AfterThreeCrashesTheNewestManifestIsFetched(bool isWhole, long expected)
    {
        new SceneObject("Texts").Add<QLocManager>();
        Publish(_config.PersistentDataFileSystem, new() { BuildTime = 1 });
        _config.CdnFileSystem = new AnyName(
            _config, isWhole ? stream => ManifestUtil.SaveToZip(new() { BuildTime = 2 }, stream) : stream => stream.WriteByte(1));
        for (var i = 0; i < 3; i++) Start(null);
        Start(LoadingScreenController.Create());
        using var stream = new FileRef(_config.PersistentDataFileSystem, "manifest.zip").Open(FileMode.Open, FileAccess.Read, FileShare.Read);
        Assert.Equal(expected, ManifestUtil.LoadFromZip(_config, stream, true).BuildTime);
    }

    private EmergencyCrashRecoverySystem Start(LoadingScreenController? screen)
    {
        var host = new SceneObject("Content").Add<Panel>();
        var system = new EmergencyCrashRecoverySystem(_config, host);
        var isDone = false;
        CoroutineExtension.StartCoroutine(host, system.CheckForTooManyCrashes(screen), (isWhole, _) => isDone = isWhole);
        TickUntil(() => isDone);
        return system;
    }

    /// <summary>The name that is asked for holds the time.</summary>
    private sealed class AnyName(DlcFrameworkConfig config, Action<Stream> write) : RamFileSystem(config, "network")
    {
        public override Stream Open(string relativePath, FileMode fileMode, FileAccess fileAccess, FileShare fileShare)
        {
            var contents = new MemoryStream();
            write(contents);
            return new MemoryStream(contents.ToArray());
        }
    }
}
