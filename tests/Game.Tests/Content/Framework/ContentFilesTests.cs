using System.IO.Compression;
using Orvane.Glenmark.DLC;
using Xunit;

namespace Tests;

/// <summary>The places that content lies in.</summary>
public sealed class ContentFilesTests : IDisposable
{
    private readonly string _folder = Directory.CreateTempSubdirectory("content").FullName;
    private readonly DlcFrameworkConfig _config = new();

    public void Dispose() => Directory.Delete(_folder, true);

    [Fact]
    public void AFolderHoldsFiles()
    {
        var files = new StandardFileSystem(_config, _folder, allowCreatingFolders: true);
        Write(new FileRef(files, "a/b/c.txt"), "old and long");
        Write(new FileRef(files, "d.txt"), "d");
        new FileRef(files, "d.txt").CopyTo(new FileRef(files, "a/b/c.txt"), StreamCopyArgs.Default);
        Assert.Equal(1, files.GetFileLength("a/b/c.txt"));
        Assert.Equal([new(new StandardFileSystem(_config, _folder, false), "a/b/c.txt"), new(files, "d.txt")], files.ListAllFiles().OrderBy(file => file.Path));
        Assert.NotEqual(new FileRef(files, "D.txt"), new FileRef(files, "d.txt"));
        Assert.InRange(files.GetFreeDiskSpace(), 1, long.MaxValue);

        var closed = new StandardFileSystem(_config, Path.Combine(_folder, "none"), allowCreatingFolders: false);
        Assert.Throws<DirectoryNotFoundException>(() => closed.Open("x.txt", FileMode.Create, FileAccess.Write, FileShare.None));
        Assert.Empty(closed.ListAllFiles());
        foreach (var path in (string[])["../x", "/etc/passwd", "a/../../x", @"a\..\..\x", "C:/x"])
            Assert.Throws<ArgumentException>(() => new FileRef(files, path));
    }

    [Theory]
    [InlineData("", null, null)]
    [InlineData("a", "a", "a")]
    [InlineData("a||b|c", "a/b/c", "a!b!c")]
    public void APathHasAsManyPartsAsThereAre(string parts, string? expected, string? withMarks)
    {
        var paths = parts.Split('|', parts == "" ? StringSplitOptions.RemoveEmptyEntries : 0);
        Assert.Equal(expected?.Replace('/', Path.DirectorySeparatorChar), PathUtil.Combine(paths));
        Assert.Equal(withMarks, PathUtil.CombineWithExplicitSeparator('!', paths));
    }

    [Fact]
    public void WhereNoPlaceIsNamedNoFileCanBeTouched()
    {
        var files = new DlcFrameworkConfig().CdnFileSystem;
        Assert.True(files.FileExists("a.txt") && !files.CanListAllFiles);
        Assert.Throws<NotImplementedException>(() => files.Open("a.txt", FileMode.Open, FileAccess.Read, FileShare.Read));
    }

    /// <summary>What is listed may be deleted, and a link may lead to the player's own things.</summary>
    [Fact]
    public void AFolderEndsAtItsLinks()
    {
        if (OperatingSystem.IsWindows()) return; // not everybody may make links there
        File.WriteAllText(Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "photos")).FullName, "a.png"), "mine");
        Directory.CreateSymbolicLink(Path.Combine(Directory.CreateDirectory(Path.Combine(_folder, "DLC")).FullName, "link"), Path.Combine(_folder, "photos"));
        Assert.Empty(new StandardFileSystem(_config, Path.Combine(_folder, "DLC"), false).ListAllFiles());
    }

    [Fact]
    public void ACopyThatFailsLeavesTheOldFile()
    {
        var files = new StandardFileSystem(_config, _folder, allowCreatingFolders: true);
        FileRef source = new(files, "new"), target = new(files, "manifest");
        Write(source, "new");
        Write(target, "old");
        Assert.Throws<AsyncControlException>(() => source.CopyTo(target, new(null, new() { State = AsyncControlState.Cancel })));
        Assert.Equal("old", File.ReadAllText(target.FullPath));
        Assert.Equal(2, files.ListAllFiles().Count);
    }

    [Fact]
    public void ACopyStopsBetweenTwoPieces()
    {
        var handle = new AsyncControlHandle();
        var target = new MemoryStream();
        var stopping = new ForkStream(target, new OnWrite(() => handle.State = AsyncControlState.Suspend));
        var stop = Assert.Throws<AsyncControlException>(() => StreamUtil.Copy(new MemoryStream(new byte[30]), stopping, new(new byte[10], handle)));
        Assert.Equal((AsyncControlState.Suspend, 10), (stop.State, target.Length));
        StreamUtil.Copy(new MemoryStream(), target, new(null, handle)); // nothing to copy is nothing to stop
        StreamUtil.ShiftAndTruncate(target = new MemoryStream([1, 2, 3, 4, 5]), 1, 3, new byte[2]);
        Assert.Equal([2, 3, 4], target.ToArray());
    }

    [Fact]
    public async Task AnArchiveHoldsFiles()
    {
        var path = Path.Combine(_folder, "base.apk");
        using (var archive = ZipFile.Open(path, ZipArchiveMode.Create))
        using (var entry = new StreamWriter(archive.CreateEntry("assets/a/b.txt").Open())) entry.Write("packed");

        var packaged = new StreamingAssetsFileSystem(_config, $"jar:file://{path}!/assets");
        Assert.Equal(
            (true, false, 6, false), (packaged.FileExists("a/b.txt"), packaged.FileExists("a/B.txt"), packaged.GetFileLength("a/b.txt"), packaged.CanSeek));
        using (var reader = new StreamReader(packaged.Open("a/b.txt", FileMode.Open, FileAccess.Read, FileShare.None)))
            Assert.Equal("packed", reader.ReadToEnd());
        Assert.Throws<FileNotFoundException>(() => packaged.Open("none", FileMode.Open, FileAccess.Read, FileShare.None));
        Assert.Throws<NotSupportedException>(() => packaged.Open("a/b.txt", FileMode.Open, FileAccess.ReadWrite, FileShare.None));
        File.Open(path, FileMode.Open, FileAccess.ReadWrite, FileShare.None).Dispose(); // nobody holds it any more

        using var within = new ZipFileSystem_FileRef(_config, new(new UpdateFolderFileSystem(_config, _folder), "base.apk"));
        using (var one = within.Open("assets/a/b.txt", FileMode.Open, FileAccess.Read, FileShare.Read))
        using (var two = within.Open("assets/a/b.txt", FileMode.Open, FileAccess.Read, FileShare.Read))
            Assert.Equal(('p', 'p'), (one.ReadByte(), two.ReadByte()));

        using var stream = new MemoryStream(File.ReadAllBytes(path)) { Position = 9 };
        using var held = new ZipFileSystem_Stream(_config, stream, disposeInnerStream: false);
        var first = held.Open("assets/a/b.txt", FileMode.Open, FileAccess.Read, FileShare.Read);
        var second = Task.Run(
            () => held.Open("assets/a/b.txt", FileMode.Open, FileAccess.Read, FileShare.Read).Dispose(), TestContext.Current.CancellationToken);
        await Task.Delay(20, TestContext.Current.CancellationToken);
        Assert.False(second.IsCompleted);
        first.Dispose();
        await second;
        Assert.True(stream.CanRead);
    }

    [Fact]
    public void AFolderBesideTheProgramIsReadByMany()
    {
        File.WriteAllText(Path.Combine(_folder, "a.txt"), "a");
        using var packaged = new StreamingAssetsFileSystem(_config, _folder);
        using var first = packaged.Open("a.txt", FileMode.Open, FileAccess.Read, FileShare.None);
        using var second = new UpdateFolderFileSystem(_config, _folder).Open("a.txt?t=4711", FileMode.Open, FileAccess.Read, FileShare.None);
        Assert.Equal('a', second.ReadByte());
        packaged.Dispose();
        Assert.Throws<ObjectDisposedException>(() => packaged.FileExists("a.txt"));
    }

    [Fact]
    public void MemoryHoldsFilesAsADiskDoes()
    {
        using var files = new RamFileSystem(_config, "ram");
        var file = new FileRef(files, "a.txt");
        Assert.Equal("ramfs://ram/a.txt", file.FullPath);
        Assert.Contains("Cannot Open file", Assert.Throws<FileNotFoundException>(() => file.Open(FileMode.Open, FileAccess.Read, FileShare.None)).Message);
        Write(file, "abc");
        using (var reader = file.Open(FileMode.Open, FileAccess.Read, FileShare.Read))
        {
            Assert.Throws<IOException>(() => file.Open(FileMode.Open, FileAccess.Write, FileShare.ReadWrite));
            Assert.Throws<IOException>(() => file.Open(FileMode.Open, FileAccess.Read, FileShare.None));
            Assert.Throws<IOException>(file.Delete);
            using var other = file.Open(FileMode.Open, FileAccess.Read, FileShare.Read);
            other.Position = 2;
            Assert.Equal(('a', 'c', 2), (reader.ReadByte(), other.ReadByte(), files.GetOpenFileHandleCount()));
        }

        Assert.Throws<IOException>(() => file.Open(FileMode.CreateNew, FileAccess.Write, FileShare.None));
        file.Open(FileMode.Truncate, FileAccess.Write, FileShare.None).Dispose();
        Assert.Equal(0, file.Length);
        file.Delete();
        Assert.Empty(files.ListAllFiles());
    }

    [Fact]
    public void OnlyWhatIsKeptStays()
    {
        using var files = new RamFileSystem(_config, "cache");
        var manifest = new Manifest
        {
            Groups = [new() { Files = [new() { Path = "a.zip", Hash = "1", CompressedHash = "2" }, new() { Path = "b.zip", Hash = "3" }] }]
        };
        foreach (var name in (string[])["a_1.zip", "a_2.zip", "b_3.zip", "b_0.zip", "crashCount.bin", "held"]) Write(new FileRef(files, name), name);
        var deleter = new BulkFileDeleter(_config, files) { FilesToKeep = { new(files, "crashCount.bin") } };
        deleter.KeepAllFilesInManifests(manifest);
        using (files.Open("held", FileMode.Open, FileAccess.Read, FileShare.Read)) deleter.DeleteAllFilesNotInFilesToKeep();
        Assert.Equal(
            "a_1.zip a_2.zip b_3.zip crashCount.bin held",
            string.Join(' ', files.ListAllFiles().Select(file => file.Path).Order(StringComparer.Ordinal)));
    }

    private static void Write(FileRef file, string text)
    {
        using var writer = new StreamWriter(file.Open(FileMode.Create, FileAccess.Write, FileShare.None));
        writer.Write(text);
    }

    private sealed class OnWrite(Action action) : WriteOnlyStream
    {
        public override void Write(byte[] buffer, int offset, int count) => action();
        public override void Flush() { }
    }
}
