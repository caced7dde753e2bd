using System.IO.Compression;
using Orvane.Glenmark.DLC;
using Xunit;
using Batch = Orvane.Glenmark.DLC.Batch;
using Fault = Tests.ContentServer.Fault;

namespace Tests;

/// <summary>How files of the content come over the network, whatever that does to them.</summary>
public sealed class FetchTests : IDisposable
{
    private readonly ContentServer _server = new();
    private readonly DlcFrameworkConfig _config = new();
    private readonly RamFileSystem _cache, _package;
    private readonly BatchPrioritizationSystem _fetching;
    private readonly byte[] _bytes = new byte[10_000];

    public FetchTests()
    {
        _config.PersistentDataFileSystem = _cache = new RamFileSystem(_config, "cache");
        _config.StreamingAssetsFileSystem = _package = new RamFileSystem(_config, "package");
        _config.CdnFileSystem = new HttpFileSystem(_config, _server.Address + "//", 5000, 200);
        _config.PipelineFactory = new PipelineFactory(_config);
        _config.ActiveFileTable = new ActiveFileTable(_config);
        _fetching = new BatchPrioritizationSystem(new(null), new FetchThread(_config, "FetchThread1", new byte[1000]));
        _fetching.Start();
        new Random(5).NextBytes(_bytes.AsSpan(0, 8000)); // the end is easy to pack
    }

    public void Dispose()
    {
        _fetching.Dispose();
        _config.Dispose();
        _server.Dispose();
    }

    /// <param name="cached">So many of the right bytes are here already; less than none are wrong ones.</param>
    /// <param name="reads">Where the server was read from, each time.</param>
    [Theory]
    [InlineData(0, Fault.None, true, "0")]
    [InlineData(1000, Fault.None, true, "1000")]
    [InlineData(10000, Fault.None, true, "")]
    [InlineData(-10000, Fault.None, true, "0")]
    [InlineData(-10001, Fault.None, true, "0")]
    [InlineData(1000, Fault.NoRanges, true, "0")]
    [InlineData(0, Fault.Cut, true, "0 4000 8000")]
    [InlineData(0, Fault.WrongBytes, false, "0 0 0")]
    [InlineData(1000, Fault.Endless, false, "1000 0 0")]
    [InlineData(0, Fault.Stalled, true, "0 4000 8000")]
    [InlineData(0, Fault.Broken, false, "")]
    public void AFileComesWholeOrNotAtAll(int cached, Fault fault, bool isPresent, string reads)
    {
        var file = Publish("plain.bundle", isPacked: false);
        Cache("plain_" + file.Hash + ".bundle", cached < 0 ? Enumerable.Repeat((byte)'y', -cached).ToArray() : _bytes[..cached]);
        Check(file, fault, isPresent, reads);
    }

    /// <param name="cached">So many of the packed bytes are here; less than none are wrong ones.</param>
    /// <param name="unpacked">So many of the unpacked ones.</param>
    [Theory]
    [InlineData(0, 0, Fault.None, true, "0")]
    [InlineData(5000, 9000, Fault.None, true, "5000")]
    [InlineData(99999, 3000, Fault.None, true, "")] // all of it had come before the game was closed
    [InlineData(-5000, 0, Fault.None, true, "0")]
    [InlineData(0, 10000, Fault.None, true, "")]
    [InlineData(0, 0, Fault.Cut, true, "0 4000 8000")]
    [InlineData(0, 0, Fault.WrongBytes, false, "0 0 0")]
    public void APackedFileIsUnpackedWhileItComes(int cached, int unpacked, Fault fault, bool isPresent, string reads)
    {
        var file = Publish("packed.bundle", isPacked: true);
        var packed = _server.Files.Values.Single();
        Cache(
            "packed_" + file.CompressedHash + ".bundle",
            cached < 0 ? Enumerable.Repeat((byte)'y', -cached).ToArray() : packed[..Math.Min(cached, packed.Length)]);
        Cache("packed_" + file.Hash + ".bundle", _bytes[..unpacked]);
        Check(file, fault, isPresent, reads);
        if (isPresent) Assert.Single(_cache.ListAllFiles());
    }

    [Fact]
    public void AFileThatUnpacksToMoreThanItShouldIsStopped()
    {
        var file = Publish("packed.bundle", isPacked: true);
        file.Size = 5000;
        Check(file, Fault.None, false, "0 0 0");
        Assert.All(_cache.ListAllFiles(), left => Assert.InRange(left.Length, 0, 10_000));
    }

    [Fact]
    public void WhatLiesBesideTheProgramIsUsedThere()
    {
        var file = Publish("plain.bundle", isPacked: false);
        using (var packaged = _package.Open("plain_" + file.Hash + ".bundle", FileMode.Create, FileAccess.Write, FileShare.None)) packaged.Write(_bytes);
        var entry = Check(file, Fault.None, true, "");
        Assert.NotEmpty(_cache.ListAllFiles()); // it may be used only from the cache
        file.LoadableFromStreamingAssets = true;
        foreach (var copy in _cache.ListAllFiles()) copy.Delete();
        entry = Check(file, Fault.None, true, "");
        Assert.Equal(entry.StreamingAssetsFileRef, entry.LoadableFileRef);
        Assert.Empty(_cache.ListAllFiles());
    }

    [Fact]
    public void AFittingSizeIsEnoughWhileNothingHasGoneWrong()
    {
        var file = Publish("plain.bundle", isPacked: false);
        Cache("plain_" + file.Hash + ".bundle", new byte[10_000]);
        _config.PipelineFactory.SkipVerifyIfSizeMatches = true;
        Assert.Equal(new(10_000, 10_000), Fetch(file).GetProgress());
        _config.PipelineFactory.SkipVerifyIfSizeMatches = false;
        Check(file, Fault.None, true, "0");
    }

    /// <summary>The second attempt finds what the first has left, and that has the right length.</summary>
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void WrongBytesThatJustCameAreNotTrustedByTheirLength(bool isPacked)
    {
        _config.PipelineFactory.SkipVerifyIfSizeMatches = true;
        Check(Publish("a.bundle", isPacked), Fault.WrongBytes, false, "0 0 0");
        Assert.DoesNotContain(_cache.ListAllFiles(), file => file.Length == _bytes.Length);
    }

    [Fact]
    public void AFullDiskIsNamed()
    {
        _cache.FreeDiskSpace = 9_999;
        var file = Publish("plain.bundle", isPacked: false);
        Cache("plain_" + file.Hash + ".bundle", _bytes[..5000]);
        var entry = Fetch(file, Fault.Broken);
        var full = Assert.IsType<OutOfDiskSpaceException>(entry.FetchException);
        Assert.Equal((10_000, 9_999), (full.BytesRequired, full.BytesFree));
        Assert.IsType<HttpRequestException>(full.InnerException);
        Assert.Empty(_cache.ListAllFiles()); // the player's own game needs the room
    }

    [Fact]
    public void WithoutASourceThereIsOneAttempt()
    {
        var batch = new Batch(_config, "offline") { EnableCDN = false };
        var entry = batch.AddFile(new(), Publish("plain.bundle", isPacked: false))!;
        batch.AddFile(new(), new ManifestFile { Path = "old.zip", Hash = "0", PublishLocation = PublishLocation.Obsolete });
        Run(batch);
        Assert.True(batch.EncounteredErrors);
        Assert.IsType<NoDataSourceException>(entry.FetchException);
        Assert.Equal(BatchEntryState.Obsolete, batch.Entries[1].State);
    }

    [Fact]
    public void AServerIsAskedForItsFiles()
    {
        _server.Files["a{b}.txt"] = [1, 2, 3];
        var files = _config.CdnFileSystem;
        Assert.Equal((true, false, 3), (files.FileExists("a{b}.txt"), files.FileExists("none"), files.GetFileLength("a{b}.txt?t=5")));
        Assert.Throws<NotSupportedException>(() => files.Open("a{b}.txt", FileMode.OpenOrCreate, FileAccess.Read, FileShare.None));
        _server.Mode = Fault.Broken;
        Assert.Throws<HttpRequestException>(() => files.FileExists("a{b}.txt"));
        using var far = new HttpFileSystem(_config, "http://example.com/content", 5000, 5000);
        Assert.Contains("only fetched over https", Assert.Throws<HttpRequestException>(() => far.FileExists("manifest.zip")).Message);
    }

    private ManifestFile Publish(string path, bool isPacked)
    {
        var file = new ManifestFile
        {
            Path = path,
            PublishLocation = PublishLocation.Download,
            Hash = HashUtil.ComputeSHA1HashString(_bytes),
            Size = _bytes.Length
        };
        var published = _bytes;
        if (isPacked)
        {
            var packed = new MemoryStream();
            using (var packer = new ZLibStream(packed, CompressionLevel.Optimal)) packer.Write(_bytes);
            published = packed.ToArray();
            (file.Compress, file.CompressedHash, file.CompressedSize) = (true, HashUtil.ComputeSHA1HashString(published), published.Length);
        }

        _server.Files[file.HashedPath] = published;
        return file;
    }

    private void Cache(string name, byte[] bytes)
    {
        if (bytes.Length == 0) return;
        using var stream = _cache.Open(name, FileMode.Create, FileAccess.Write, FileShare.None);
        stream.Write(bytes);
    }

    private BatchEntry Check(ManifestFile file, Fault fault, bool isPresent, string reads)
    {
        _server.Reads.Clear();
        var entry = Fetch(file, fault);
        Assert.Equal(isPresent ? BatchEntryState.Present : BatchEntryState.FailedToFetch, entry.State);
        Assert.Equal(reads, string.Join(' ', _server.Reads));
        if (!isPresent) return entry;
        using var stream = entry.LoadableFileRef!.Open(FileMode.Open, FileAccess.Read, FileShare.Read);
        Assert.Equal(file.Hash, HashUtil.ComputeSHA1HashString(stream));
        return entry;
    }

    private BatchEntry Fetch(ManifestFile file, Fault fault = Fault.None)
    {
        _server.Mode = fault;
        var batch = new Batch(_config, "test");
        var entry = batch.AddFile(new ManifestGroup(), file)!;
        Run(batch);
        return entry;
    }

    private void Run(Batch batch)
    {
        _fetching.AddBatch(batch);
        Assert.True(SpinWait.SpinUntil(() => batch.State == BatchState.Complete, 10_000));
    }
}
