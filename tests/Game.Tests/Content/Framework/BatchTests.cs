using MarzelMatch.DLC;
using Orvane.Core.Util;
using Orvane.Glenmark.DLC;
using Stage.Tests;
using Xunit;
using Batch = Orvane.Glenmark.DLC.Batch;
using FileSystem = Orvane.Glenmark.DLC.FileSystem;

namespace Tests;

/// <summary>What belongs to a batch, who uses its files, and how they come into the game.</summary>
public class BatchTests : StageTest
{
    private readonly DlcFrameworkConfig _config = new();

    public BatchTests()
    {
        _config.PersistentDataFileSystem = new RamFileSystem(_config, "cache");
        _config.StreamingAssetsFileSystem = new RamFileSystem(_config, "package");
        _config.ActiveFileTable = new ActiveFileTable(_config);
    }

    [Fact]
    public void AGroupBringsWhatItNeeds()
    {
        Batch.Locale = "en_US";
        ManifestFile texts = File("en_US_QLX_.bytes"), other = File("fr_FR.bytes"), shared = File("shared.zip");
        var needed = new ManifestGroup { Name = "needed", Files = [shared, File("more.zip")] };
        var group = new ManifestGroup { Name = "group", Files = [other, texts, shared], Groups = [needed] };
        var batch = new Batch(_config, "batch");
        List<BatchEntry> own = [], needs = [];
        batch.AddGroupAndDependencies(group, own, needs);
        Assert.Equal("en_US_QLX_.bytes shared.zip | more.zip", $"{Names(own)} | {Names(needs)}");
        Assert.Same(group, batch.AddFile(needed, shared)!.Group);
        Assert.Null(new Batch(_config, "one").AddFileAndDependencies(group, other, needs));
        Assert.Equal(new(0, 30), batch.GetProgress());
        Assert.Throws<InvalidOperationException>(batch.MarkComplete);
        Assert.Equal(BatchState.NotStarted, batch.State);
        Assert.Equal("en_US_*_n_US_QLX_.bytes", texts.ShortName);
    }

    [Fact]
    public void TwoBatchesAreComparedByTheirFiles()
    {
        Batch left = Of(File("a.zip"), File("b.zip")), right = Of(File("B.zip"), File("c.zip"), File("a.zip", "2"));
        var diff = new BatchDiff(left.Entries, right.Entries);
        Assert.Equal("a.zip | b.zip | c.zip a.zip", $"{Names(diff.LeftOnly)} | {Names(diff.Intersection)} | {Names(diff.RightOnly)}");
        Assert.Equal(3, new BatchDiff(null, right.Entries).RightOnly.Count);
    }

    [Fact]
    public void AFileIsInUseInOneVersion()
    {
        var (file, newer) = (File("a.bundle"), File("a.bundle", "2"));
        Batch first = Of(file), second = Of(file), third = Of(newer);
        Assert.Equal(ReleaseResult.NotAcquired, _config.ActiveFileTable.TryRelease(file));
        Assert.Equal(AcquireResult.Success_RefCountIsOne, first.Entries[0].TryAcquire());
        Assert.Equal(AcquireResult.AlreadyAcquiredByThisBatchEntry, first.Entries[0].TryAcquire());
        Assert.Equal(AcquireResult.Success_RefCountIsGreaterThanOne, second.Entries[0].TryAcquire());
        Assert.Equal(AcquireResult.AlreadyAcquiredWithADifferentHash, third.Entries[0].TryAcquire());
        Assert.Equal(ReleaseResult.NotAcquiredWithThisHash, _config.ActiveFileTable.TryRelease(newer));
        Assert.Equal(ReleaseResult.Success_RefCountIsGreaterThanZero, second.Entries[0].TryRelease());
        Assert.Equal(ReleaseResult.NotAcquiredByThisBatchEntry, second.Entries[0].TryRelease());
        first.Dispose();
        first.Dispose();
        Assert.Equal(ReleaseResult.ReleasedTooManyTimes, _config.ActiveFileTable.TryRelease(file));
        Assert.Equal(AcquireResult.Success_RefCountIsOne, third.Entries[0].TryAcquire());
    }

    [Fact]
    public void TextsAndDataAreTakenBeforeTheirReadersStart()
    {
        foreach (var path in (string[])["new.protodb", "en_US.bytes", "levels.zip", "none"]) Assert.Equal((true, null), Load(path));
        Assert.Equal(["new_1.protodb", "en_US_1.bytes"], GameProtoDatabase.ProtoDBFiles.Concat(QLocManager.LocPaths).Select(file => file.Path));
        Assert.Equal((false, "BundleLoad Failed"), Load("none.bundle"));
        Assert.Equal((true, null), Load(null));
    }

    [Fact]
    public void WhatIsHereNeedsNoNetwork()
    {
        ManifestFile here = File("here.zip"), packaged = File("packaged.zip"), cut = File("cut.zip"), missing = File("missing.zip");
        Put(_config.PersistentDataFileSystem, here, 10);
        Put(_config.PersistentDataFileSystem, cut, 9);
        Put(_config.StreamingAssetsFileSystem, packaged, 10);
        var cache = new Dictionary<ManifestFile, bool>();
        Assert.True(IsHere(here));
        Assert.True(IsHere(packaged, here));
        Assert.False(IsHere(cut));
        Assert.False(IsHere(here, missing));
        missing.PublishLocation = PublishLocation.Obsolete;
        Assert.True(IsHere(here, missing));
        Assert.Equal([true, true, false, false], cache.Values);

        bool IsHere(ManifestFile file, params ManifestFile[] needed) =>
            DLCFileLoader.CheckIfFileIsLoadableWithoutDownload(_config, new() { Groups = [new() { Name = "needed", Files = [.. needed] }] }, file, cache);
    }

    [Theory]
    [InlineData("R001S002 and more", true)]
    [InlineData("R001LE001", true)]
    [InlineData("R001X001", false)]
    [InlineData("R001", false)]
    [InlineData("R01S002", false)]
    [InlineData("r001s002", false)]
    public void ARoomsContentIsKnownByItsName(string name, bool isRoom) => Assert.Equal(isRoom, DLCConsts.StartWithRoomScopePrefix(name));

    [Fact]
    public void AnotherProgramIsNoticedOnce()
    {
        var revision = new LastBuildRevision(new FileRef(_config.PersistentDataFileSystem, "buildRev.bin"));
        var isNumbered = revision.GetBuildRevision() != 0;
        Assert.Equal((isNumbered, false), (revision.IsNewBuildRevision(), revision.IsNewBuildRevision()));
        using (var file = revision.FileRef.Open(FileMode.Create, FileAccess.Write, FileShare.None)) file.Write([1, 2]);
        Assert.False(revision.IsNewBuildRevision());
        Assert.Single(TakeErrors());
        revision.Clear();
        Assert.False(revision.FileRef.Exists);
    }

    private static ManifestFile File(string path, string hash = "1") => new() { Path = path, Hash = hash, Size = 10 };

    private static void Put(FileSystem place, ManifestFile file, int size)
    {
        using var stream = place.Open(file.HashedPath, FileMode.Create, FileAccess.Write, FileShare.None);
        stream.Write(new byte[size]);
    }

    private static string Names(IEnumerable<BatchEntry> entries) => string.Join(' ', entries.Select(entry => entry.File.Path));

    private Batch Of(params ManifestFile[] files)
    {
        var batch = new Batch(_config, "batch");
        batch.AddGroup(new() { Files = [.. files] });
        return batch;
    }

    private (bool isLoaded, string? failure) Load(string? path)
    {
        var entry = path == null ? null : Of(File(path)).Entries[0];
        if (entry != null) entry.LoadableFileRef = entry.UncompressedFileRef;
        Ref<bool> result = new();
        Ref<string> failure = new();
        for (var loading = DLCFileLoader.LoadFile(entry, result, failure); loading.MoveNext();) Thread.Sleep(1);
        return (result.Value, failure.Value);
    }
}
