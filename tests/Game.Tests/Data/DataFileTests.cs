/*
 * Checks the binary form of the records: what Serialize writes, what Deserialize reads back, and
 * how the database takes good and damaged files. Read goes straight through the serializer and
 * leaves the shared database alone, while tests with TestData.Fill or LoadBytes work on that
 * database. One test walks through the schema of each kind and takes its values from Sample;
 * others build their bytes by hand, as hex or with WireWriter, to reach forms that Serialize
 * wouldn't write.
 */
using MarzelMatch.Data;
using Stage.Tests;
using Xunit;

public class DataFileTests : StageTest
{
    [Fact]
    public void ASettingTakesThirteenBytes()
    {
        // An entry of 11 bytes behind a two-byte head: 0a 01 61 is the id "a", 12 06 opens the
        // record, 8a 07 03 is field 113 with three bytes, and 12 01 62 is the text "b" in its
        // field 2. The cutting test below relies on this length of 13.
        var bytes = Convert.FromHexString("0a0b0a016112068a0703120162");
        Assert.Equal(bytes, JXProtoSerializer2.Serialize([TestData.Setting("a", "b")]));
        Assert.Equal("b", ((ProtoSetting)Read(bytes)["a"]).stringValue);
    }

    [Fact]
    public void ALevelComesBackWithItsRegion()
    {
        // The bytes 0 and 255 would suffer if they were treated as text, and a script name that
        // was never set must come back as null, not as an empty text.
        TestData.Fill(new ProtoRegion { id = "r", levels = [new() { name = "1", scriptName = "lvl_1" }, new() { name = "2", avatarBytes = [1, 0, 255] }] });
        var region = JXProtoDatabase.GetDataByTypeAndId<ProtoRegion>("r")!;
        Assert.Equal(["lvl_1", null], region.levels!.Select(level => level.scriptName));
        Assert.Equal([1, 0, 255], region.levels![1].avatarBytes!);
    }

    /// <summary>While the window comes, the boot isn't the only one who reads them.</summary>
    [Fact]
    public void SeveralThreadsReadAtOnce()
    {
        var records = RecordSchema.Kinds.Values.Select(static kind => (ProtoData)RecordSchema.Of(kind).Create()).ToArray();
        // Records are keyed by id, so each needs its own, or the file would be refused for a
        // repeated id.
        foreach (var record in records) record.id = record.GetType().Name;
        var bytes = JXProtoSerializer2.Serialize(records);
        // A clash between threads shows itself only by chance, so there are ten rounds, each begun
        // afresh.
        for (var start = 0; start < 10; start++)
        {
            StartAfresh();
            Parallel.For(0, 4, _ => Assert.Equal(records.Length, Read(bytes).Count));
        }
    }

    [Fact]
    public void EveryKindOfRecordReadsBackWhatWasWritten()
    {
        foreach (var kind in RecordSchema.Kinds.Values)
        {
            var schema = RecordSchema.Of(kind);
            var record = (ProtoData)schema.Create();
            record.id = kind.Name;
            // Each field must differ from its default to prove anything, so a flag that is true by
            // default becomes false, and the rest take a sample.
            foreach (var field in schema.Fields) field.Set(record, field.Get(record) is true ? false : Sample(field.Member.PropertyType, 2));
            var bytes = JXProtoSerializer2.Serialize([record]);
            var read = Read(bytes)[kind.Name];
            Assert.IsType(kind, read);
            // The id is written as well, so both records need the same one before their bytes are
            // compared.
            read.id = kind.Name;
            Assert.Equal(bytes, JXProtoSerializer2.Serialize([read]));
            // Equal bytes alone would also come from a field that is dropped both times; this
            // demands that the value really arrived.
            foreach (var field in schema.Fields) Assert.NotEqual(field.Get(schema.Create()), field.Get(read));
        }
    }

    [Theory]
    [InlineData("12 01 62", "12 01 63", "c")] // a text that comes twice: the last
    [InlineData("12 01 62", "8a 07 03 12 01 64", "d")] // its own kind within it: a new record takes its place
    [InlineData("", "22 02 08 01 12 01 62 9a 06 02 68 69", "b")] // fields that nobody knows are passed over
    public void TheLastWordHolds(string first, string second, string expected)
    {
        // The two pieces form one body for field 113. In the second case a further field 113 lies
        // inside it, and its "d" wins over the "b" before it. In the third, fields 4 and 99
        // surround field 2, which must still be found.
        var message = Convert.FromHexString((first + second).Replace(" ", ""));
        var file = new WireWriter();
        file.WriteMessage(1, entry =>
        {
            entry.WriteString(1, "a");
            entry.WriteMessage(2, record => record.WriteBytes(113, message));
        });
        Assert.Equal(expected, ((ProtoSetting)Read(file.ToArray())["a"]).stringValue);
    }

    [Fact]
    public void ADerivedLeaderboardStandsWithinItsBase()
    {
        TestData.Fill(new ProtoSimplePeriodicLeaderboard { id = "weekly", durationSeconds = 5, periodSeconds = 604800, tier = "t" });
        // Asked for by its abstract base, the record must still come back as its own kind with its
        // values.
        var board = Assert.IsType<ProtoSimplePeriodicLeaderboard>(JXProtoDatabase.GetDataByType<ProtoAbstractLeaderboard>(true)!["weekly"]);
        Assert.Equal((5, 604800, "t"), (board.durationSeconds, board.periodSeconds, board.tier));
    }

    [Fact]
    public void DamageInAnyPlaceSpoilsTheFileAndNothingElse()
    {
        ProtoData[] records = [TestData.Setting("a", "b"), new ProtoSound { id = "s", soundFiles = ["x", "y"], volumeMin = 0.5f }];
        var good = JXProtoSerializer2.Serialize(records);
        var database = TestData.Fill(TestData.Setting("kept", "1"));
        // Every shorter length is tried except 13, where the first record ends: that cut leaves a
        // complete file with one setting.
        for (var length = 1; length < good.Length; length++)
            if (length != 13) Assert.False(database.LoadBytes("cut", good[..length]));
        // The first case claims 4294967295 bytes. The hex text is passed as the message, so a
        // failure names its case.
        foreach (var hostile in (string[])
            [
                "0a ff ff ff ff 0f", // reaches past the end
                "0a 80 80 80 80 80 80 80 80 80 80 01", // a number without an end
                "0a 08 12 06 8a 07 03 12 01 62", // no id
                "0a 03 0a 01 61", // no record
                "0a 03 0a 01 61 0a 03 0a 01 61", // the same id twice
                "0b 0b 0b", // groups that never close
                "08 01", // not a message
                "",
            ])
            Assert.False(database.LoadBytes("hostile", Convert.FromHexString(hostile.Replace(" ", ""))), hostile);
        // A setting is wrapped in field 113 a thousand times. The reader has to refuse such depth,
        // since a stack overflow would end the whole test run.
        var nested = new byte[] { 0x12, 1, 0x62 };
        for (var i = 0; i < 1000; i++)
        {
            var outer = new WireWriter();
            outer.WriteBytes(113, nested);
            nested = outer.ToArray();
        }

        var file = new WireWriter();
        file.WriteMessage(1, entry => { entry.WriteString(1, "deep"); entry.WriteBytes(2, nested); });
        Assert.False(database.LoadBytes("nested", file.ToArray()));
        // Many of the cut files begin with a whole record "a", yet it isn't here: a file that
        // fails adds nothing at all.
        Assert.Equal(["kept"], database.datas!.Keys);
        Assert.All(TakeErrors(), error => Assert.Contains("ProtoDB", error));
    }

    [Fact]
    public void ALaterFileReplacesARecordInItsPlace()
    {
        TestData.Fill(TestData.Setting("a", "1"), TestData.Setting("b", "1"));
        // The second Fill adds to the first. "a" takes the new value but stays ahead of "b", and
        // only the new "c" goes to the end.
        var database = TestData.Fill(TestData.Setting("c", "2"), TestData.Setting("a", "2"));
        Assert.Equal(["a2", "b1", "c2"], database.datas!.Values.Select(record => record.id + ((ProtoSetting)record).stringValue));
    }

    private static Dictionary<string, ProtoData> Read(byte[] bytes) => new JXProtoSerializer2().Deserialize(bytes).datas!;

    /// <summary>
    /// Gives a value for a property's type that differs from the usual default. The order of the
    /// checks matters: byte[] must come before arrays and the text dictionary before generic types,
    /// which are built as pairs from a key and a value.
    /// </summary>
    private static object Sample(Type type, int depth)
    {
        if (type == typeof(string)) return "text ä";
        if (type == typeof(int)) return -7;
        if (type == typeof(long)) return 1L << 40;
        if (type == typeof(float)) return 0.25f;
        if (type == typeof(bool)) return true;
        if (type == typeof(byte[])) return new byte[] { 0, 200 };
        if (type == typeof(Dictionary<string, string>)) return new Dictionary<string, string> { ["k"] = "v" };
        if (type.IsEnum) return Enum.ToObject(type, 99);
        if (type.IsGenericType) return Activator.CreateInstance(type, "key", Sample(type.GetGenericArguments()[1], depth))!;
        if (type.IsArray)
        {
            var list = Array.CreateInstance(type.GetElementType()!, 2);
            // Lists pass the depth on unchanged; only records lower it.
            for (var i = 0; i < 2; i++) list.SetValue(Sample(type.GetElementType()!, depth), i);
            return list;
        }

        var record = RecordSchema.Of(type).Create();
        // The depth ends the descent where records contain records: at 0 the record stays empty.
        if (depth > 0)
            foreach (var field in RecordSchema.Of(type).Fields) field.Set(record, Sample(field.Member.PropertyType, depth - 1));
        return record;
    }
}
