using System.Collections;
using System.IO.Compression;
using CoreRack;
using Orvane.Core.Util;
using Orvane.Glenmark.DLC;
using Stage;
using Stage.Tests;
using Xunit;
using Batch = Orvane.Glenmark.DLC.Batch;
using CachePolicy = JXAssetManager.CachePolicy;

public class AssetTests : StageTest
{
    private readonly Shelf _shelf = new();
    private readonly List<string> _dropped = [];

    public AssetTests()
    {
        JXAssetManager.LoadedBundles["shelf.bundle"] = new LoadedBundle(_shelf, 0);
        JXAssetManager.onAssetCacheDestroyed += (policy, isLow) => _dropped.Add(isLow ? policy + " low" : policy.ToString());
    }

    [Fact]
    public void AnythingIsFoundByItsPathAndKept()
    {
        var lamp = JXAssetManager.Load<Thing>("Room/lamp");
        Assert.NotNull(lamp);
        Assert.Same(lamp, JXAssetManager.Load<Thing>("Room/lamp"));
        Assert.Same(lamp, JXAssetManager.LoadScriptableObject<Thing>("Room/lamp"));
        JXAssetManager.LoadScriptableObject<Thing>("Room/lamp.asset"); // another key
        Assert.Null(JXAssetManager.Load<Thing>("Room/chair"));
        Assert.Null(JXAssetManager.LoadPrefab("Room/lamp2"));
        JXAssetManager.Load<Thing>("Room/lamp3", CachePolicy.DoNotCache);
        JXAssetManager.Load<Thing>("Room/lamp3", CachePolicy.DoNotCache);
        Assert.Equal("lamp lamp lamp3 lamp3", _shelf.Loaded);
        Assert.Throws<ArgumentException>(() => JXAssetManager.Load<SceneLoad>("Map"));

        Templates.Add("Room/Table", table => table.Add<Camera>());
        Assert.Equal("Table", JXAssetManager.LoadPrefab("Room/Table")!.Name);
        Assert.NotNull(JXAssetManager.LoadPrefab<Camera>("Room/Table", CachePolicy.EvictManually));
        Assert.InRange(JXAssetManager.LoadAudioClip("Sounds/effects/coin.wav")!.Length, 0.3f, 0.6f);
        var heard = 0;
        JXAssetManager.LoadAsyncWithCallback<Thing>("Room/lamp4", thing => heard += thing != null ? 1 : 0);
        JXAssetManager.LoadAsyncWithCallback<Thing>("Room/chair", thing => heard += thing == null ? 10 : 0);
        Assert.Equal(11, heard);
    }

    [Fact]
    public void WhatTheNextLevelNeedsStays()
    {
        new SceneObject("manager").Add<JXAssetManager>();
        foreach (var lamp in (string[])["lamp1", "lamp2", "lamp3"]) JXAssetManager.Load<Thing>(lamp);
        JXAssetManager.ClearAssetCache(CachePolicy.EvictOnLevelEntryAndExit);
        Assert.Empty(_dropped);
        JXAssetManager.Load<Thing>("lamp2");
        JXAssetManager.Load<Thing>("lamp4");
        JXAssetManager.OnRackLoaded();
        Assert.Equal("-2-4", Kept());
    }

    [Theory]
    [InlineData("clear EvictOnRegionChange", "--34", "EvictOnRegionChange")]
    [InlineData("clear EvictManually", "---4", "EvictManually")]
    [InlineData("clear EvictAll", "----", "EvictAll")]
    [InlineData("clear EvictManuallyByFeature", "123-", "EvictManuallyByFeature")]
    [InlineData("nuke EvictOnRegionChange", "1-34", "EvictOnRegionChange low")]
    [InlineData("nuke EvictAll", "----", "EvictOnLevelEntryAndExit low, EvictOnRegionChange low, EvictManually low")]
    [InlineData("nuke DoNotCache", "1234", "")]
    public void EachPolicyDropsItsOwn(string how, string kept, string heard)
    {
        JXAssetManager.Load<Thing>("lamp1");
        JXAssetManager.Load<Thing>("lamp2", CachePolicy.EvictOnRegionChange);
        JXAssetManager.Load<Thing>("lamp3", CachePolicy.EvictManually);
        JXAssetManager.Load<Thing>("lamp4", CachePolicy.EvictManuallyByFeature, featureName: "shop");
        var policy = Enum.Parse<CachePolicy>(how.Split(' ')[1]);
        if (how.StartsWith("clear")) JXAssetManager.ClearAssetCache(policy);
        else JXAssetManager.NukeAssetCache(policy, low_memory_handling: true);
        Assert.Equal((kept, heard), (Kept(), string.Join(", ", _dropped)));
    }

    [Fact]
    public void BundlesComeAsFiles()
    {
        var file = Path.GetTempFileName();
        using (var archive = new ZipArchive(File.Create(file), ZipArchiveMode.Create))
        {
            archive.Comment = "garden";
            Write(archive, "Assets/DownloadableContent/garden/note.asset", "Water the beans"u8.ToArray());
            Write(archive, "Assets/DownloadableContent/garden/Bench.prefab", "Room/Bench"u8.ToArray());
            Write(archive, "Assets/DownloadableContent/garden/Sounds/frog.wav", File.ReadAllBytes(ContentFolder.At("sounds/effects/acorn.ogg")));
        }

        Templates.Add("Room/Bench", _ => { });
        var isLoaded = new Ref<bool>(false);
        Finish(JXAssetManager.LoadBundle(file, isLoaded, 1));
        Assert.True(isLoaded.Value && JXAssetManager.IsBundleLoaded("garden"));
        Assert.Equal("Water the beans", JXAssetManager.Load<string>("note"));
        Assert.Equal("Room/Bench", JXAssetManager.LoadPrefab("Bench")!.Path);
        Assert.Equal(1.1f, JXAssetManager.LoadAudioClip("Sounds/frog")!.Length, 0.1f);

        File.WriteAllText(file + "2", "no archive");
        Finish(JXAssetManager.LoadBundle(file + "2", isLoaded, 1));
        Assert.False(isLoaded.Value);
        File.Open(file + "2", FileMode.Create, FileAccess.Write, FileShare.None).Dispose(); // a sound one can take its place
        File.Delete(file + "2");
        File.Delete(file);
        var config = new DlcFrameworkConfig();
        config.ActiveFileTable = new ActiveFileTable(config);
        config.ActiveFileTable.TryAcquire(new ManifestFile { Path = "a.bundle", Hash = "OLD" });
        var batch = new Batch(config, "update");
        batch.AddFile(new ManifestGroup(), new ManifestFile { Path = "a.bundle", Hash = "NEW" })!.LoadableFileRef = FileRef.To("a.bundle");
        Assert.Throws<InvalidOperationException>(() => Finish(JXAssetManager.LoadAllBundlesFromDLCBatch(batch)));
    }

    private static string Kept() => string.Concat(Enumerable.Range(1, 4).Select(i =>
        JXAssetManager.CacheContains("lamp" + i) || JXAssetManager.CachedAsset<Thing>("lamp" + i, "shop") != null ? i.ToString() : "-"));

    private static void Finish(IEnumerator steps)
    {
        while (steps.MoveNext()) Thread.Sleep(1);
    }

    private static void Write(ZipArchive archive, string name, byte[] bytes)
    {
        using var stream = archive.CreateEntry(name).Open();
        stream.Write(bytes);
    }

    private sealed class Thing;

    /// <summary>Holds lamps.</summary>
    private sealed class Shelf : AssetBundle
    {
        private readonly List<string> _loaded = [];

        public string Loaded => string.Join(' ', _loaded);
        public override string Name => "shelf";
        public override bool Contains(string name) => name.StartsWith("Assets/DownloadableContent/shelf/") && name.Contains("lamp") && name.EndsWith(".asset");

        public override object? Load(string name, Type kind)
        {
            _loaded.Add(Path.GetFileNameWithoutExtension(name));
            return kind == typeof(Thing) ? new Thing() : null;
        }
    }
}
