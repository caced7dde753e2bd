using Stage;
using Xunit;

namespace Tests;

public class SavedGameTests : SavedGameTest
{
    private static IInventory Purse => InventoryHelper.Currency!;

    private static SceneObject? Notice => World.All<UiRoot>().Select(root => root.Object.Child("StorageNotice")).FirstOrDefault(notice => notice != null);

    [Fact]
    public void WhatThePlayerOwnsIsThereAgain()
    {
        Start();
        Assert.True(File.Exists(Blob) is false, "nothing was worth a save yet");
        Purse.Add("acorns", 30);
        Save();
        Start();
        Assert.Equal(30, Purse.GetCount("acorns"));
    }

    [Fact]
    public void ARequestedSaveIsWrittenInStepsWithinSeconds()
    {
        Start();
        Purse.Add("acorns", 5);
        Assert.True(new HeadlessHost().RunUntil(() => File.Exists(Blob), int.MaxValue));
        Start();
        Assert.Equal(5, Purse.GetCount("acorns"));
    }

    [Fact]
    public void SavesThatAreAskedForTogetherAreOne()
    {
        Start();
        Purse.Add("acorns", 1);
        for (var i = 0; i < 5; i++) JXGameManager.SaveUserBlobImmediate();
        Assert.False(File.Exists(Blob));
        new HeadlessHost().Run(20);
        var first = File.GetLastWriteTimeUtc(Blob);
        new HeadlessHost().Run(60);
        Assert.Equal(first, File.GetLastWriteTimeUtc(Blob));
    }

    [Fact]
    public void NothingIsSavedWhileSavingIsHeldBack()
    {
        Start();
        using (JXGameManager.GetBlobSavePauseHandle())
        {
            Purse.Add("acorns", 1);
            Save();
            new HeadlessHost().Run(60 * 8);
            Assert.False(File.Exists(Blob));
        }

        Assert.True(new HeadlessHost().RunUntil(() => File.Exists(Blob), int.MaxValue));
    }

    [Fact]
    public void PuttingTheWindowAwaySaves()
    {
        Start();
        Purse.Add("acorns", 7);
        Preferences.Set("volume", 3);
        World.ChangePause(true);
        Start();
        Assert.Equal((7, 3), (Purse.GetCount("acorns"), Preferences.GetInt("volume")));
    }

    /// <summary>Another version knew more: what this one can't read is for the next.</summary>
    [Fact]
    public void WhatNobodyReadsIsKept()
    {
        Start();
        Purse.Add("acorns", 1);
        Save();
        Edit(document =>
        {
            var records = (JsonList)((JsonMap)document["entities"])["static"];
            ((JsonMap)((JsonMap)records.OfType<JsonMap>()
                .First(record => (string)record["gon"] == "/Player"))["members"])["Roses"] = new JsonMap { ["red"] = 3L };
            records.Add(new JsonMap { ["gon"] = "/Greenhouse", ["members"] = new JsonMap { ["Tulips"] = new JsonMap { ["white"] = 4L } } });
            var powerups = records.OfType<JsonMap>()
                .Select(static record => record.GetValueOrDefault("members"))
                .OfType<JsonMap>()
                .First(static members => members.ContainsKey("GamePowerupManager"));
            ((JsonMap)((JsonMap)powerups["GamePowerupManager"])["combined_inventory"])["powerup_rake"] = new JsonMap { ["count"] = 3L };
            ((JsonMap)document["MetaData"])["Gardener"] = "Pipkin";
            document["weather"] = "mild";
        });
        Start();
        Save();
        var text = Read();
        Assert.Contains("""{"gon":"/Greenhouse","members":{"Tulips":{"white":4}}}""", text);
        Assert.Contains(""","Roses":{"red":3}""", text);
        Assert.Contains("\"Gardener\":\"Pipkin\"", text);
        Assert.Contains("\"weather\":\"mild\"", text);
        Assert.Contains("""
            "powerup_rake":{"count":3}
            """, text);

        // A component that comes later finds its part. If it can't give one, the old one stays, and everything else is saved.
        var house = new SceneObject("Greenhouse").Add<Tulips>();
        Manager.RegisterComponentForUserBlob(house);
        Tick();
        Assert.Equal(4, house.White);
        Purse.Add("acorns", 1);
        Save();
        Assert.Contains("Tulips", Assert.Single(TakeErrors()));
        Assert.Contains("""{"Tulips":{"white":4}}""", Read());
        Assert.Contains("\"acorns\":2", Read());
    }

    [Fact]
    public void WhoCantSayHowFarThePlayerIsDoesntEndAllSaving()
    {
        Start();
        Manager.RegisterForUserBlobProgress(new Forgetful());
        Manager.SetUserBlobSummaryDelegate(static (out string blobName) => throw new InvalidOperationException("nobody home"));
        for (var times = 0; times < 2; times++)
        {
            File.Delete(Blob);
            Purse.Add("acorns", 5);
            Assert.True(new HeadlessHost().RunUntil(() => File.Exists(Blob), 500_000));
        }

        Save();
        Assert.NotEmpty(TakeErrors());
        Start();
        Assert.Equal(10, Purse.GetCount("acorns"));
    }

    /// <summary>How the save stands towards other copies is in its file as long as nobody has read it.</summary>
    [Fact]
    public void WhoBeginsAnewBeforeTheSaveIsReadStaysAheadOfItsCopies()
    {
        Start();
        Save();
        for (var i = 0; i < 3; i++) JXGameManager.IncrementAdminModificationCounter();
        Save();
        StartAfresh();
        UserFolder.Path = Folder;
        Scenes.Load(JXBootstrap.Scene);
        Assert.True(new HeadlessHost().RunUntil(static () => JXGameManager.Instance.Exists()));
        JXGameManager.DeleteUserBlob();
        Assert.Contains("\"AdminModificationCounter\":4", Read());
    }

    [Fact]
    public void ADamagedSaveIsSetAsideAndTheOneBeforeIsTaken()
    {
        Start();
        Purse.Add("acorns", 5);
        Save();
        File.WriteAllText(Blob, "torn");
        Start();
        Assert.Equal((5, true), (Purse.GetCount("acorns"), JXGameManager.WasBlobRestored));
        Assert.Equal("torn", File.ReadAllText(Assert.Single(Directory.GetFiles(Folder, "UserBlob_damaged*"))));
        new HeadlessHost().Run(900);
        Notice!.GetBelow<Button>()!.Click();
        new HeadlessHost().Run(60);
        Assert.Null(Notice); // not before he has read it

        // With nothing left, a new game begins, and it is saved.
        World.Close();
        foreach (var file in Directory.GetFiles(Folder, "UserBlob*")) File.WriteAllText(file, "torn");
        Start();
        Assert.Equal((0, true), (Purse.GetCount("acorns"), JXGameManager.WasBlobLost));
        new HeadlessHost().Run(90);
        Assert.NotNull(Notice);
        Purse.Add("acorns", 2);
        for (var times = 0; times < 3; times++) Save();
        Assert.Equal(4, Directory.GetFiles(Folder, "UserBlob*").Count(static file => File.ReadAllText(file) == "torn"));
        Start();
        Assert.Equal(2, Purse.GetCount("acorns"));
    }

    [Theory]
    [InlineData("", "torn", "torn")]
    [InlineData("", "", "")]
    public void AnEmptiedSaveIsNoNewGame(params string[] files)
    {
        foreach (var (text, ending) in files.Zip((string[])["", "_A", "_B"])) File.WriteAllText(Blob + ending, text);
        Start();
        Assert.True(JXGameManager.WasBlobLost);
    }

    [Fact]
    public void ASmallFileThatUnpacksWithoutEndIsDamaged()
    {
        var packed = new MemoryStream();
        using (var zip = new System.IO.Compression.ZLibStream(packed, System.IO.Compression.CompressionLevel.Fastest, true))
            for (var i = 0; i < 70; i++) zip.Write(new byte[1 << 20]);
        Assert.Throws<InvalidDataException>(() => JXZip.ConvertBytesZlib(packed.ToArray(), System.IO.Compression.CompressionMode.Decompress));
    }

    /// <summary>One that looks better than it is doesn't stand in the way of the next.</summary>
    [Fact]
    public void ABackupThatCantBeUsedEitherIsFollowedByTheNext()
    {
        Start();
        Purse.Add("acorns", 5);
        Save();
        Save();
        World.Close();
        new JXBlobIO("Bad", false) { Contents = """{"MetaData":{"Details":{"level":9}},"entities":{"static":5}}""" }.WriteContentsToLocalStorageImmediate();
        File.Move(Path.Combine(Folder, "Bad"), Blob + "_A", true);
        File.WriteAllText(Blob, "torn");
        Start();
        Assert.Equal((5, true), (Purse.GetCount("acorns"), JXGameManager.WasBlobRestored));
        Assert.Contains("torn", Directory.GetFiles(Folder, "UserBlob_damaged*").Select(File.ReadAllText));
    }

    [Fact]
    public void WhereNothingMayBeWrittenTheBackupIsReadWhereItStands()
    {
        Start();
        Purse.Add("acorns", 5);
        Save();
        World.Close();
        File.WriteAllText(Blob, "torn");
        using var other = new FileStream(Path.Combine(Folder, "lock"), FileMode.Create, FileAccess.ReadWrite, FileShare.None);
        Start(UserFolder.Check);
        Assert.Equal(5, Purse.GetCount("acorns"));
        Purse.Add("acorns", 1);
        Save();
        Assert.Equal("torn", File.ReadAllText(Blob));
        Assert.Empty(Directory.GetFiles(Folder, "UserBlob_damaged*"));
    }

    /// <summary>Its owner begins anew and writes over it: the old file stays for whoever can mend it.</summary>
    [Fact]
    public void APartThatCantBeReadIsKeptAside()
    {
        Start();
        Purse.Add("acorns", 5);
        Save();
        Edit(document =>
            ((JsonList)((JsonMap)document["entities"])["static"]).Add(
                new JsonMap { ["gon"] = "/Greenhouse", ["members"] = new JsonMap { ["Tulips"] = new JsonMap { ["white"] = -1L } } }));
        Start();
        Manager.RegisterComponentForUserBlob(new SceneObject("Greenhouse").Add<Tulips>());
        Tick();
        Assert.Contains("Tulips could not take back", TakeErrors()[0]);
        Assert.Single(Directory.GetFiles(Folder, "UserBlob_damaged*"));
    }

    [Fact]
    public void AClosedFolderIsSaidAndTheGameGoesOn()
    {
        File.WriteAllText(Path.Combine(Folder, "file"), "");
        Start(() => UserFolder.Path = Path.Combine(Folder, "file"));
        Purse.Add("acorns", 7);
        Save();
        TosManager.Instance!.SetSeenTos(); // the first thing that a new player does
        Assert.NotNull(UserFolder.Fault);
        Tick();
        Assert.NotNull(Notice);
        Assert.Equal(7, Purse.GetCount("acorns"));
        Notice!.GetBelow<Button>()!.Click();
        new HeadlessHost().Run(60);
        Assert.Null(Notice);
        new HeadlessHost().Run(60 * 601);
        Assert.NotNull(Notice); // it is still so

        // Once it is open again, the game is saved without another occasion.
        File.Delete(UserFolder.Path!);
        Assert.True(new HeadlessHost().RunUntil(() => File.Exists(UserFolder.At("UserBlob")) && UserFolder.Fault == null, int.MaxValue));
        new HeadlessHost().Run(60);
        Assert.Null(Notice);
    }

    protected string Read()
    {
        var store = new JXBlobIO("UserBlob", true);
        store.ReadContentsFromLocalStorageImmediate(true);
        return store.Contents!;
    }

    private void Edit(Action<JsonMap> change)
    {
        var document = (JsonMap)Json.Deserialize(Read())!;
        change(document);
        new JXBlobIO("UserBlob", true) { Contents = Json.Serialize(document) }.WriteContentsToLocalStorageImmediate();
    }

    private class Tulips : Component, IUserBlobCallbacks2
    {
        public int White { get; private set; }

        public BlobSaveDictionary? GetBlobDataToSave() => throw new InvalidOperationException("Nobody counts tulips.");

        public void RestoreFromBlobData(JsonMap data) =>
            White = OrvaneUtil.GetOrDefault(data, "white", 0) is >= 0 and var count ? count : throw new FormatException("Nobody has less than no tulips.");
    }

    private sealed class Forgetful : IUserBlobProgressCallbacks
    {
        public JsonMap GetBlobProgressDetailsToSave() => throw new InvalidOperationException("nobody home");
    }
}
