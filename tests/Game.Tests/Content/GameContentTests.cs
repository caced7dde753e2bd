using System.IO.Compression;
using System.Text;
using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;
using Orvane.Glenmark.DLC;
using Orvane.Qkit.QLocalization;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The game with the content as it is packed.</summary>
public class GameContentTests : GameTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("marzel").FullName;

    private static DLCCoordinatorBase Content => DLCCoordinatorBase.Instance!;

    public override void Dispose()
    {
        base.Dispose();
        UserFolder.Path = null;
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    /// <summary>One system that isn't content would keep the player on the title.</summary>
    [Fact]
    public void EverySystemFindsItsContent()
    {
        StartGame();
        var systems = typeof(GameDLCSystem).Assembly.GetTypes()
            .Where(static type => typeof(GameDLCSystem).IsAssignableFrom(type) && !type.IsAbstract)
            .Select(static type => Content.GetGameDLCSystem(type)!)
            .ToArray();
        Assert.Equal(43, systems.Length);
        foreach (var system in systems)
            Assert.True(
                system.CheckManifestSufficiency(Content.Config!.Manifest, null, out var reason, out _) == ManifestSufficiency.ManifestSufficient,
                $"{system}: {reason}");
    }

    [Fact]
    public void EveryLevelAndEveryRoomCanBeOpened()
    {
        StartGame();
        foreach (var level in DevLoadingManager.AllLevels.ToArray())
        {
            Pass(DlcGameStateFactory.BuildDlcGameStateForLevel(level.levelNum));
            Assert.True(GameTuningManager.Instance!.IsLevelLoaded(level.scriptName), level.name);
        }

        foreach (var zone in JXProtoDatabase.GetDataByType<ProtoSocketZone>(true)!.Keys) Pass(DlcGameStateFactory.BuildDlcGameStateForZone(zone));
    }

    /// <summary>It comes while the game runs, and is there after the next start, also when the folder that it came from is gone.</summary>
    [Fact]
    public void WhatIsPutIntoTheFolderIsPlayedAfterTheNextStart()
    {
        UserFolder.Path = _folder;
        StartGame();
        Assert.DoesNotContain("Brand-new", QLoc.T("Dialogs", "Play"));
        PublishUpdate(Path.Combine(_folder, "Update"));
        ((DLCSystemCoordinator)Content).DebugForceManifestCheck();
        TickUntil(() => InstalledBuild() == Content.Config!.Manifest!.BuildTime + 1);
        Directory.Delete(Path.Combine(_folder, "Update"), true);
        World.Close();

        StartAfresh();
        UserFolder.Path = _folder;
        StartGame();
        Assert.Equal("Brand-new play", QLoc.T("Dialogs", "Play"));
        Assert.StartsWith("# brand-new", GameTuningManager.Instance!.GetLevel("level_060"));
    }

    /// <summary>It wants to be taken at once, and has no level for the player: he would stand before a closed door at every start.</summary>
    [Fact]
    public void AReleaseWithoutThePlayersLevelIsLeftAlone()
    {
        UserFolder.Path = _folder;
        PublishUpdate(Path.Combine(_folder, "Update"), static manifest =>
        {
            manifest.GetGroupByName("levels")!.Files!.Clear();
            manifest.GetGroupByName("Baseline")!.Meta = new JsonMap { ["requiredUpdate"] = true };
        });
        StartGame();
        Pass(DlcGameStateFactory.BuildDlcGameStateForLevel(1));
        Assert.Equal(1, Content.Config!.Manifest!.BuildTime);
    }

    /// <summary>Nobody may have needed them when the game was started.</summary>
    [Theory]
    [InlineData("eoc")]
    [InlineData("eoc_boxes")]
    [InlineData("durezerovizarudaruve")]
    [InlineData("starsink")]
    [InlineData("collection")]
    public void WhatOpensFetchesItsPictures(string group)
    {
        StartGame();
        Until(static () => JXUIManager.HasLoaded && Packages.IsOnline);
        var (manifest, kitchen) = (Content.Config!.Manifest!, EndOfContentFeatureManager.Instance!);
        var pictures = manifest.GetGroupByName("fonts_ja_JP")!.Files!.Find(static file => file.IsBundle)!; // any will do
        var name = pictures.Path!.Split('.')[0];
        manifest.GetGroupByName(group)!.Files = [pictures];
        if (group == "eoc_boxes") kitchen.BoxManager.GetActiveBox()!.DLCScopeName = name;
        Assert.False(JXAssetManager.IsBundleLoaded(name));
        if (group == "starsink") StarSinkManager.Instance!.Open();
        else if (group == "collection") CollectionsManager.OpenWithPictures(CollectionsManager.Paintings);
        else if (group == "durezerovizarudaruve") ZuzuvevedezUrizivFeatureManager.Instance!.OpenMainDialog();
        else kitchen.OpenMainDialog();
        Until(() => JXAssetManager.IsBundleLoaded(name));
    }

    private static void Pass(DlcGameState state)
    {
        Exception? failure = null;
        var isDone = false;
        CoroutineExtension.StartCoroutine(Content, Content.DoDlcCheckpoint(state), (_, error) => (isDone, failure) = (true, error));
        Until(() => isDone);
        Assert.Null(failure);
    }

    private long InstalledBuild()
    {
        using var stream = File.Open(Path.Combine(_folder, "DLC", "manifest.zip"), FileMode.Open, FileAccess.Read, FileShare.ReadWrite | FileShare.Delete);
        return ManifestUtil.LoadFromZip(Content.Config!, stream, true).BuildTime;
    }

    /// <summary>The game's own packs with another last level and another word on the button.</summary>
    private static void PublishUpdate(string folder, Action<Manifest>? change = null)
    {
        Directory.CreateDirectory(folder);
        var packs = ContentFolder.At("packs");
        foreach (var file in Directory.GetFiles(packs)) File.Copy(file, Path.Combine(folder, Path.GetFileName(file)));
        var manifest = ManifestUtil.LoadFromDiskZipped(new(), Path.Combine(packs, "manifest.zip"), true);
        manifest.BuildTime++;
        Change(manifest.GetGroupByName("levels")!.Files!.Find(static pack => ((JsonList)pack.Meta!).Contains("level_060.txt"))!, static old =>
        {
            using var packed = new MemoryStream();
            packed.Write(old);
            using (var archive = new ZipArchive(packed, ZipArchiveMode.Update, true))
            {
                var entry = archive.GetEntry("level_060.txt")!;
                string text;
                using (var reader = new StreamReader(entry.Open())) text = reader.ReadToEnd();
                entry.Delete();
                using var writer = new StreamWriter(archive.CreateEntry("level_060.txt").Open());
                writer.Write("# brand-new\n" + text);
            }

            return packed.ToArray();
        });
        Change(manifest.GetGroupByName("Loc")!.Files!.Find(static file => file.Path!.Contains("en_US"))!, static old =>
        {
            using var reader = new StreamReader(new ZLibStream(new MemoryStream(old), CompressionMode.Decompress));
            var texts = reader.ReadToEnd();
            Assert.Contains("\"Play\": \"Play\"", texts);
            using var packed = new MemoryStream();
            using (var stream = new ZLibStream(packed, CompressionLevel.Fastest))
                stream.Write(Encoding.UTF8.GetBytes(texts.Replace("\"Play\": \"Play\"", "\"Play\": \"Brand-new play\"")));
            return packed.ToArray();
        });
        change?.Invoke(manifest);
        File.Delete(Path.Combine(folder, "manifest.zip"));
        ManifestUtil.SaveToDiskZipped(new(), manifest, Path.Combine(folder, "manifest.zip"));

        void Change(ManifestFile file, Func<byte[], byte[]> change)
        {
            var contents = change(File.ReadAllBytes(Path.Combine(folder, file.HashedPath)));
            (file.Hash, file.Size) = (HashUtil.ComputeSHA1HashString(contents), contents.Length);
            File.WriteAllBytes(Path.Combine(folder, file.HashedPath), contents);
        }
    }
}
