using Orvane.Glenmark.DLC;
using Xunit;
using FileSystem = Orvane.Glenmark.DLC.FileSystem;

namespace Tests;

public class ManifestTests
{
    private static readonly string Sound = new('A', 40);

    [Fact]
    public void AWrittenManifestReadsBack()
    {
        var region = new ManifestGroup { Name = "Region001", Meta = new JsonMap { ["levels"] = "1-40", ["version"] = "3" }, Files = [] };
        var manifest = new Manifest
        {
            BuildTime = 7,
            AppVersion = "1.2",
            Groups =
            [
                new()
                {
                    Name = "Baseline",
                    Files = [
                        new() { Path = "a.bundle", Hash = Sound, Size = 12, LoadableFromStreamingAssets = true },
                        new() { Path = "b.bytes", PublishLocation = PublishLocation.Download }],
                    Groups = [region],
                },
                region,
            ],
        };
        var text = ManifestSerializer.Serialize(manifest, humanReadable: false, computeAndEmbedHash: true, out var hash);
        Assert.StartsWith(
            $$"""{"buildTime":7,"appVersion":"1.2","hash":"{{hash}}","groups":[{"name":"Baseline","files":[{"path":"a.bundle","publishLocation":"client",""",
            text);

        var read = ManifestDeserializer.Deserialize(text, validateHash: true);
        Assert.Equal((7, "1.2", hash), (read.BuildTime, read.AppVersion, read.Hash));
        var baseline = read.GetGroupByName("BASELINE")!;
        Assert.Same(read.Groups![1], Assert.Single(baseline.Groups!)); // a group may be named before it stands there
        Assert.Equal((3, false, 0), (read.Groups[1].version, read.Groups[1].IsDebugOnly, read.Groups[1].Files!.Count));
        Assert.Equal(["a.bundle"], read.AllFiles(Manifest.FileFilters.ClientOnly).Select(file => file.Path));
        Assert.True(baseline.GetFileByPath("B.Bytes")!.IsEqualTo(Assert.Single(read.AllFiles(Manifest.FileFilters.DownloadableOnly))));
        Assert.Equal(text, ManifestSerializer.Serialize(read, false, true, out _));
    }

    [Theory]
    [InlineData("""["no map"]""", "Failed to deserialize manifest from JSON.")]
    [InlineData("""{}""", "Manifest hash is missing or null.")]
    [InlineData("""{"hash":5}""", "Manifest hash is a ")]
    [InlineData("""{"hash":"0123"}""", "Manifest hash does not match its contents.")]
    [InlineData("""{"hash":"OK","groups":[{"name":"a","files":[{"path":"x.txt"}]}]}""", "Failed to deserialize 'publishLocation' field for file 'x.txt'.")]
    [InlineData("""{"hash":"OK","groups":[{"name":"a","files":[{"path":"x.txt","publishLocation":"moon"}]}]}""", "moon")]
    [InlineData("""{"hash":"OK","groups":[{"name":"a","files":[{"path":"x.txt","publishLocation":"client","size":"big"}]}]}""", "size")]
    [InlineData("""{"hash":"OK","groups":[{"name":"a","files":[{"path":"../../.profile","publishLocation":"client"}]}]}""", "leads out of the content")]
    [InlineData("""{"hash":"OK","groups":[{"name":"a","files":[{"path":"x","hash":"/../../y","publishLocation":"client"}]}]}""", "leads out of the content")]
    [InlineData("""{"hash":"OK","groups":[{"files":[]}]}""", "no name")]
    public void AFaultyManifestIsRefusedWhole(string text, string message)
    {
        var error = Assert.ThrowsAny<Exception>(() => ManifestDeserializer.Deserialize(text, validateHash: !text.Contains("\"OK\"")));
        Assert.Contains(message, error.Message);
    }

    [Fact]
    public void ALowerCaseHashOrOneThatStandsElsewhereTooIsRefused()
    {
        var text = ManifestSerializer.Serialize(new Manifest { Groups = [] }, true, true, out var hash);
        ManifestDeserializer.Deserialize(text, true);
        Assert.Throws<InvalidDataException>(() => ManifestDeserializer.Deserialize(text.Replace(hash!, hash!.ToLowerInvariant()), true));
        Assert.Throws<InvalidDataException>(() => ManifestDeserializer.Deserialize(text.Replace("{", $$"""{"meta":"{{hash}}","""), true));
    }

    [Fact]
    public void TwoGroupsOfOneNameCantBeWritten()
    {
        var error = Assert.Throws<InvalidDataException>(() =>
            ManifestSerializer.Serialize(new() { Groups = [new() { Name = "a" }, new() { Name = "b" }, new() { Name = "a" }] }, false, true, out _));
        Assert.Equal("Manifest contains groups with the same name: \"a\"", error.Message);
    }

    [Theory]
    [InlineData("levels/pack_01.zip", "levels/pack_01_H.zip")]
    [InlineData("a.b/c", "a.b/c_H")]
    [InlineData(@"a.b\c", @"a.b\c_H")]
    [InlineData("x.y.z", "x.y_H.z")]
    [InlineData("dir/.cfg", "dir/_H.cfg")]
    [InlineData("", "_H")]
    public void AFileIsKeptUnderItsHash(string path, string name) => Assert.Equal(name, ManifestFile.MakeHashedPath(path, "H"));

    [Fact]
    public void NeededGroupsComeInTheirOrderAndOnce()
    {
        ManifestGroup a = new() { Name = "a" }, b = new() { Name = "b" }, c = new() { Name = "c" }, d = new() { Name = "d" };
        a.Groups = [a, b, d];
        b.Groups = [c, a];
        c.Groups = [d];
        var needed = new HashSet<ManifestGroup>();
        a.GetRecursiveDependencies(needed);
        Assert.Equal("b c d a", string.Join(' ', needed));

        var first = new ManifestGroup { Name = "0" };
        var last = first;
        for (var i = 1; i < 100_000; i++) last.Groups = [last = new() { Name = i.ToString() }];
        needed.Clear();
        first.GetRecursiveDependencies(needed); // whoever writes a manifest can't end the program with it
        Assert.Equal(99_999, needed.Count);
    }

    [Fact]
    public void TheNewestGoodManifestCounts()
    {
        var config = new DlcFrameworkConfig();
        using var disk = new RamFileSystem(config, "disk");
        using var server = config.CdnFileSystem = new RamFileSystem(config, "server");
        FileRef Put(FileSystem place, string name, long time, string version = "1")
        {
            var file = new FileRef(place, name);
            using var stream = file.Open(FileMode.Create, FileAccess.ReadWrite, FileShare.None);
            if (time > 0) ManifestUtil.SaveToZip(new Manifest { BuildTime = time, AppVersion = version, Groups = [] }, stream);
            else stream.Write("broken"u8);
            return file;
        }

        FileRef kept = new(disk, "manifest.zip"), temporary = new(disk, "temp.zip");
        FileRef broken = Put(disk, "broken.zip", 0), old = Put(disk, "old.zip", 3), newest = Put(server, "new.zip", 5), other = Put(
            server, "other.zip", 9, "2"), same = Put(disk, "same.zip", 5);
        var loader = new ManifestLoader_Zip(config, kept, temporary) { RequireManifestAppVersion = "1" };

        foreach (var (choices, others, best, errors) in ((FileRef[], FileRef[], FileRef?, int)[])
            [
                ([broken], [], null, 1), ([broken], [broken, old, newest], old, 2), ([newest, other, old], [], newest, 0),
                ([newest, same], [], same, 0), ([], [], same, 0)])
        {
            loader.PrimaryFileRefs.RemoveRange(1, loader.PrimaryFileRefs.Count - 1);
            loader.PrimaryFileRefs.AddRange(choices);
            loader.FallbackFileRefs.Clear();
            loader.FallbackFileRefs.AddRange(others);
            if (best != same) DeleteIfThere(kept);
            var manifest = loader.Load(copyToPersistentDataPath: true, out var from, StreamCopyArgs.Default);
            Assert.Equal(choices.Length == 0 ? kept : best, from);
            Assert.Equal(errors, loader.Exceptions.Count);
            Assert.False(temporary.Exists);
            if (manifest == null) continue;
            using var stream = kept.Open(FileMode.Open, FileAccess.Read, FileShare.Read);
            Assert.Equal(manifest.Hash, ManifestUtil.LoadFromZip(config, stream, true).Hash);
        }

        static void DeleteIfThere(FileRef file)
        {
            if (file.Exists) file.Delete();
        }
    }

    [Fact]
    public void AManifestThatNeverEndsDoesntFillTheDisk()
    {
        var config = new DlcFrameworkConfig();
        using var disk = new RamFileSystem(config, "disk");
        using var server = new RamFileSystem(config, "server");
        config.CdnFileSystem = server;
        server.AddCustomStream("manifest.zip", new MemoryStream(new byte[ManifestUtil.MostBytes + 1]));
        var loader = new ManifestLoader_Zip(config, new(disk, "manifest.zip"), new(disk, "temp.zip"));
        loader.PrimaryFileRefs.Add(new(server, "manifest.zip"));
        Assert.Throws<InvalidDataException>(() => loader.Load(true, out _, StreamCopyArgs.Default));
        Assert.Empty(disk.ListAllFiles());
    }

    [Fact]
    public void ToolsReadAndWriteManifestsAsFiles()
    {
        var folder = Directory.CreateTempSubdirectory("manifest").FullName;
        try
        {
            string packed = Path.Combine(folder, "new", "manifest.zip"), plain = Path.Combine(folder, "manifest.json");
            var (config, manifest) = (new DlcFrameworkConfig(), new Manifest { BuildTime = 4, Groups = [] });
            ManifestUtil.SaveToDiskZipped(config, manifest, packed);
            ManifestUtil.SaveToDiskRaw(manifest, plain, humanReadable: true, computeAndEmbedHash: true);
            Assert.Equal(4, ManifestUtil.LoadFromDiskZipped(config, packed, true).BuildTime);
            Assert.Equal(4, ManifestUtil.LoadFromDiskRaw(plain, true).BuildTime);
            using var disk = new UpdateFolderFileSystem(config, folder);
            var loader = new ManifestLoader_Json(config, new(disk, "kept.json"), new(disk, "temp.json"));
            loader.FallbackFileRefs.Add(new(disk, "manifest.json"));
            Assert.Equal(4, loader.Load(true, out _, StreamCopyArgs.Default)!.BuildTime);
            Assert.True(loader.PersistentFileRef.Exists);
            Assert.StartsWith(
                "Failed to save manifest to disk: ",
                Assert.Throws<IOException>(() => ManifestUtil.SaveToDiskZipped(config, manifest, packed)).Message);
            Assert.StartsWith("Failed to load raw manifest from disk: ", Assert.Throws<IOException>(() => ManifestUtil.LoadFromDiskRaw(packed, true)).Message);
        }
        finally
        {
            Directory.Delete(folder, true);
        }
    }
}
