using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Glenmark.DLC;
using FileSystem = Orvane.Glenmark.DLC.FileSystem;
using Stage;
using Stage.Tests;
using Xunit;
using static TestContent;
using PreRelease = MarzelMatch.DLC.DLCCoordinatorBase.PreReleaseManifestType;

/// <summary>With which manifest the game begins, and what becomes of files that nobody names any more.</summary>
public class ContentBootTests : StageTest
{
    private readonly DLCSystemCoordinator _coordinator;
    private readonly string _version = JXPlugin.GetBundleVersion();
    private Exception? _error;

    public ContentBootTests()
    {
        MainThread.Claim();
        _coordinator = new SceneObject("Content").Add<DLCSystemCoordinator>();
        _coordinator.Initialize("");
        _coordinator.buildInfo = new() { DlcAppVersion = _version };
        _coordinator.RegisterDLCSystem(new GlobalDataDLCSystem());
        _coordinator.Config!.StreamingAssetsFileSystem = new RamFileSystem(_coordinator.Config, "package");
        _coordinator.Config.CdnFileSystem = new RamFileSystem(_coordinator.Config, "network");
        foreach (var path in Directory.GetFiles(ContentFolder.At("packs"), "*.protodb"))
            GameProtoDatabase.ProtoDBFiles.Add(FileRef.To(path)); // the game's data are looked at last
    }

    private FileSystem Kept => _coordinator.Config!.PersistentDataFileSystem;

    private FileSystem Package => _coordinator.Config!.StreamingAssetsFileSystem;

    [Theory]
    [InlineData(1, 2, true, 2)]
    [InlineData(3, 2, true, 3)]
    [InlineData(3, 2, false, 2)] // made for another version of the program
    [InlineData(0, 2, true, 2)]
    public void TheNewerManifestCounts(int kept, int packaged, bool isForThisVersion, int expected)
    {
        if (kept > 0) Publish(Kept, Content(kept, isForThisVersion ? _version : "0.1"));
        Publish(Package, Content(packaged, _version));
        Boot();
        Assert.Null(_error);
        Assert.Equal(expected, _coordinator.Config!.Manifest!.BuildTime);
    }

    /// <summary>It would begin with prices of 0, and save what comes of it.</summary>
    [Fact]
    public void WithoutContentTheGameDoesntBegin()
    {
        Boot();
        Assert.Contains("Install the game again", Assert.IsType<FileNotFoundException>(_error).Message);
    }

    [Theory]
    [InlineData("")]
    [InlineData("damaged.txt")] // as long as it should be
    public void NewerContentThatIsntWholeIsLeftAlone(string kept)
    {
        var newer = Manifest("ProtoDB: changed.txt");
        (newer.BuildTime, newer.AppVersion) = (5, _version);
        Publish(Kept, newer);
        var file = newer.AllFiles().Single();
        if (kept != "") Kept.Replace(file.HashedPath, stream => stream.Write(System.Text.Encoding.UTF8.GetBytes(kept)));
        Publish(Package, Content(2, _version));
        Boot();
        Assert.Null(_error);
        Assert.Equal(2, _coordinator.Config!.Manifest!.BuildTime);
        Assert.False(Kept.FileExists(file.HashedPath));
    }

    /// <summary>It ends the game before anybody can say why: on the way to the title, or behind it.</summary>
    [Theory]
    [InlineData(2, 5)]
    [InlineData(3, 2)]
    public void NewerContentWithWhichTheGameHasEndedThreeTimesIsLeftAlone(int starts, long expected)
    {
        var newer = Content(5, _version);
        Publish(Kept, newer);
        Publish(Package, Content(2, _version));
        using (var stream = Kept.Open("manifest.zip", FileMode.Open, FileAccess.Read, FileShare.Read))
            newer = ManifestUtil.LoadFromZip(_coordinator.Config!, stream, true);
        var hash = newer.Hash;
        for (var i = 0; i < starts; i++) ReleaseTrial.Begin(hash);
        Boot();
        Assert.Null(_error);
        Assert.Equal((expected, expected == 5), (_coordinator.Config!.Manifest!.BuildTime, _coordinator.HasNewerContent));
        Assert.True(ReleaseTrial.IsRefused(hash));
        ReleaseTrial.End();
        Assert.False(ReleaseTrial.IsRefused(hash));
    }

    /// <summary>Whole, and yet no data: a release that its maker has spoilt must not lock the player out.</summary>
    [Fact]
    public void NewerContentThatCantBeReadIsLeftAlone()
    {
        var newer = Manifest("ProtoDB: spoilt.protodb");
        (newer.BuildTime, newer.AppVersion) = (5, _version);
        Publish(Kept, newer);
        Put(Kept, newer.AllFiles().Single());
        Publish(Package, Content(2, _version));
        Boot();
        Assert.Null(_error);
        Assert.Equal(2, _coordinator.Config!.Manifest!.BuildTime);
        Assert.DoesNotContain(GameProtoDatabase.ProtoDBFiles, static file => file.Path.StartsWith("spoilt"));
    }

    /// <summary>It asks to be taken before the game goes on, but would only keep it from going on.</summary>
    [Theory]
    [InlineData(1, true)] // the program has brought something newer since
    [InlineData(2, true)]
    [InlineData(3, false)] // a file is missing
    public void AnUpdateThatLeadsNowhereIsLeftAlone(int buildTime, bool isWhole)
    {
        Publish(Package, Content(2, _version));
        Boot();
        var update = Manifest("""Baseline {"requiredUpdate":true}""", "ProtoDB: data.txt#new");
        (update.BuildTime, update.AppVersion) = (buildTime, _version);
        Publish(_coordinator.Config!.CdnFileSystem, update, DLCCoordinatorBase.TimestampFilename("manifest.zip", true));
        if (isWhole) Put(_coordinator.Config.CdnFileSystem, update.AllFiles().Single());
        Run(_coordinator.LandingPageStartup());
        Assert.Null(_error);
        Run(_coordinator.DoDlcCheckpoint(new(new())));
        Assert.Null(_error);
        Assert.Equal(2, _coordinator.Config.Manifest!.BuildTime);
    }

    [Fact]
    public void WhatWasFetchedAheadForThisVersionGoes()
    {
        Publish(Package, Content(2, _version));
        Publish(Kept, Content(9, _version), "preReleaseManifest.zip");
        Publish(Kept, Content(9, "99"), "dlcPreReleaseManifest.zip");
        Boot();
        Assert.Equal((false, true), (_coordinator.IsPreReleaseDataAcquired(PreRelease.Baseline), _coordinator.IsPreReleaseDataAcquired(PreRelease.DLC)));
        Assert.False(Kept.FileExists("preReleaseManifest.zip"));
    }

    [Fact]
    public void FilesThatNoManifestNamesAreDeleted()
    {
        var manifest = Content(2, _version);
        Publish(Package, manifest);
        var later = Manifest("Later: ahead.txt");
        later.AppVersion = "99";
        Publish(Kept, later, "dlcPreReleaseManifest.zip");
        foreach (var file in Manifest("ProtoDB: data.txt#old data.txt", "Later: ahead.txt").AllFiles()) Put(Kept, file);
        Boot();
        Run(_coordinator.LandingPageStartup());
        Assert.Equal(
            ["ahead", "crashCount.bin", "data", "dlcPreReleaseManifest.zip", "manifest.zip"],
            Kept.ListAllFiles().Select(static file => file.Path.Split('_')[0]).Order(StringComparer.Ordinal));
    }

    /// <summary>While the player plays: what a newer manifest needs, and, if the game's settings say so, content for the next version of the program.</summary>
    [Fact]
    public void NewerContentComesInTheBackground()
    {
        Publish(Package, Content(2, _version));
        Boot();
        JXProtoDatabase.GetSettingRedirect = static name => name.Contains("prerelease_ON_OFF") ? new() { stringValue = "1" } : null;
        var newer = Manifest("ProtoDB: data.txt#new");
        (newer.BuildTime, newer.AppVersion) = (3, _version);
        var ahead = Manifest("ProtoDB: data.txt", "Next: next.txt");
        (ahead.AppVersion, ahead.Groups![1].Files![0].PublishLocation) = ("99", PublishLocation.Download);
        var network = _coordinator.Config!.CdnFileSystem;
        Publish(network, newer, DLCCoordinatorBase.TimestampFilename("manifest.zip", true));
        Publish(network, ahead, DLCCoordinatorBase.TimestampFilename("preReleaseManifest.zip", true));
        foreach (var file in newer.AllFiles().Concat(ahead.AllFiles())) Put(network, file);
        Run(_coordinator.LandingPageStartup());
        TickUntil(() =>
            Kept.FileExists("manifest.zip") && _coordinator.IsPreReleaseDataAcquired(PreRelease.Baseline) && Fetched().SequenceEqual(["data", "next"]));
        Assert.Equal(2, _coordinator.Config.Manifest!.BuildTime); // the next start begins with the newer one

        IEnumerable<string> Fetched() => Kept.ListAllFiles().Select(static file => file.Path.Split('_')[0]).Where(static name => !name.Contains('.')).Order();
    }

    private static Manifest Content(int buildTime, string version)
    {
        var manifest = Manifest("ProtoDB: data.txt");
        (manifest.BuildTime, manifest.AppVersion) = (buildTime, version);
        return manifest;
    }

    private void Boot()
    {
        foreach (var file in Manifest("ProtoDB: data.txt").AllFiles()) Put(Package, file);
        Run(_coordinator.Bootstrap(null));
    }

    private void Run(System.Collections.IEnumerator routine)
    {
        var isDone = false;
        CoroutineExtension.StartCoroutine(_coordinator, routine, (_, error) => (isDone, _error) = (true, error));
        TickUntil(() => isDone);
    }
}
