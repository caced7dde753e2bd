using Stage;
using Stage.Tests;
using Xunit;

namespace Tests;

public class DamagedSaveTests : StageTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory("damaged-save").FullName;

    public DamagedSaveTests() => UserFolder.Path = _folder;

    private string Main => Path.Combine(_folder, "UserBlob");

    [Fact]
    public void TheFileIsAStreamWithOneByteLess()
    {
        Write(1);
        var store = new JXBlobIO("UserBlob", true);
        store.ReadContentsFromLocalStorageImmediate(true);
        Assert.Equal((0x78, 0xDA), (store.CompressedContents![0], store.CompressedContents[1]));
        Assert.Equal(store.CompressedContents.Length - 1, new FileInfo(Main).Length);
        Assert.Contains("\"level\":1", store.Contents);
        Assert.False(store.IsNew);
        store.DeleteBlobFromLocalStorage();
        Assert.True(store.IsNew);
    }

    [Fact]
    public void EverySaveThatWasGivenUpIsKept()
    {
        foreach (var level in (int[])[4, 7])
        {
            var store = new JXBlobIO("UserBlob", true) { Contents = Document(level) };
            store.WriteContentsToLocalStorageImmediate();
            Assert.True(store.KeepOther(store.CompressedContents!));
        }

        Assert.Equal([4, 7], Directory.GetFiles(_folder, "UserBlob_other*").Select(JXBlobIO.GetBlobFileLevel).Order());
        Assert.Equal(7, JXBlobIO.GetBlobFileLevel(Main + "_other"));
    }

    [Fact]
    public void AfterTheClockWasSetBackTheBackupsStillTakeTurns()
    {
        Write(1);
        Write(2);
        File.SetLastWriteTimeUtc(Main + "_A", DateTime.UtcNow.AddYears(1));
        Write(3);
        Write(4);
        Assert.Equal((3, 4), (JXBlobIO.GetBlobFileLevel(Main + "_A"), JXBlobIO.GetBlobFileLevel(Main + "_B")));
    }

    /// <summary>
    /// The states in which a save can be found: the level in each file, "x" for one that is damaged, "c" for one that is cut off, "0" for an
    /// empty and "-" for a missing one.
    /// </summary>
    [Theory]
    [InlineData("x", "-", "3", "4", 4)]
    [InlineData("x", "-", "9", "4", 9)] // the higher level, even if it is older
    [InlineData("0", "-", "x", "4", 4)]
    [InlineData("x", "5", "3", "4", 5)] // a save that was cut off before it took its place
    [InlineData("x", "x", "3", "4", 4)]
    [InlineData("x", "c", "3", "4", 4)] // one whose end is missing
    [InlineData("-", "-", "3", "-", 3)]
    [InlineData("x", "x", "x", "-", null)]
    public void TheBestCopyTakesThePlaceOfADamagedSave(string main, string temporary, string a, string b, int? expected)
    {
        var time = DateTime.UtcNow.AddMinutes(-10);
        foreach (var (extension, state) in (ReadOnlySpan<(string, string)>)[("_A", a), ("_B", b), ("_temp", temporary), ("", main)])
        {
            if (state == "-") continue;
            if (int.TryParse(state, out var level) && level > 0) Write(level, "Other");
            else if (state == "c") WriteCutOff(9, "Other");
            else File.WriteAllText(Path.Combine(_folder, "Other"), state == "0" ? "" : "torn");
            File.Move(Path.Combine(_folder, "Other"), Main + extension);
            File.SetLastWriteTimeUtc(Main + extension, time = time.AddMinutes(1));
        }

        var store = new JXBlobIO("UserBlob", true);
        var restored = store.Restore();
        Assert.Equal(expected != null, restored);
        if (expected != null) Assert.Equal(expected.Value, JXBlobIO.GetBlobFileLevel(Main));
        Assert.Equal(main == "x" ? 1 : 0, Directory.GetFiles(_folder, "UserBlob_damaged_*").Length);
    }

    [Fact]
    public void TheOlderBackupIsReplaced()
    {
        for (var level = 1; level <= 3; level++) Write(level);
        Assert.Equal((3, 3, 2), (JXBlobIO.GetBlobFileLevel(Main), JXBlobIO.GetBlobFileLevel(Main + "_A"), JXBlobIO.GetBlobFileLevel(Main + "_B")));
    }

    [Fact]
    public void AnEarlierSaveNeverReplacesALaterOne()
    {
        var slow = new JXBlobIO("UserBlob", true) { Contents = Document(1) }.WriteContentsToLocalStorageCoroutine();
        slow.MoveNext();
        Write(2);
        while (slow.MoveNext()) Thread.Yield();
        Assert.Equal(2, JXBlobIO.GetBlobFileLevel(Main));
    }

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
    }

    private static string Document(int level) => $$$"""{"MetaData":{"Details":{"level":{{{level}}}}},"entities":{}}""";

    private static void Write(int level, string name = "UserBlob") =>
        new JXBlobIO(name, name == "UserBlob") { Contents = Document(level) }.WriteContentsToLocalStorageImmediate();

    private void WriteCutOff(int level, string name)
    {
        Write(level, name);
        using var file = File.OpenWrite(Path.Combine(_folder, name));
        file.SetLength(file.Length - 2);
    }
}
