/*
 * Checks how one field of a record is changed through a path such as "110~3~1~0", and how
 * experiments use this on records in the database. The path tests work on the sample records
 * below, which RecordOf picks by the start of the path; xUnit makes a new instance for each case,
 * so no change reaches the next. The experiment test goes through GameExperimentOverrideManager,
 * which must also put the first values back.
 */
using Stage.Tests;
using Xunit;

public class OverrideTests : StageTest
{
    private readonly ProtoSound _sound = new() { soundFiles = ["a", "b"], group = ProtoSoundGroup.fanfare };
    /// <summary>
    /// Two entries, so that index 1 exists and differs from the first.
    /// </summary>
    private readonly ProtoInventoryItem _item = new() { purchaseCosts = [new("gold", 1), new("stars", 2)] };
    private readonly ProtoQuest _quest = new() { tasks = [new()] };
    private readonly ProtoSimplePeriodicLeaderboard _board = new();

    /// <summary>
    /// In "110~3~1~0" the 110 is the kind, 3 the list of costs, 1 its second entry and 0 that
    /// entry's key; a final 1, or nothing, means its amount. Texts are converted to the field's
    /// type.
    /// </summary>
    [Theory]
    [InlineData("105~4", "0.75", 0.75f)]
    [InlineData("105~3~7~9", " TRUE ", true)] // what follows a single value is ignored
    [InlineData("105~7", 2.5f, 2)]
    [InlineData("105~2~1", "c", "c")]
    [InlineData("105~24", null, "")]
    [InlineData("105~5", ProtoSoundGroup.fx, ProtoSoundGroup.fx)]
    [InlineData("110~3~1~0", "gold", "gold")]
    [InlineData("110~3~1", "25", 25)]
    [InlineData("110~3~1~1", "25", 25)]
    [InlineData("115~12~0~6", "3", 3)]
    [InlineData("620~621~622~201", "t", "t")]
    [InlineData("622~2", "60", 60)]
    [InlineData("105~99", "1", null)] // unknown fields, kinds and expressions are left alone
    [InlineData("999~2", "1", null)]
    [InlineData("115~3", "1", null)]
    public void APathLeadsToOneField(string path, object? value, object? expected)
    {
        var record = RecordOf(path);
        JXProtoSerializer2Overrides.OverrideValue(record, path, value);
        // For a path that leads nowhere, neither call throws, and reading gives null.
        Assert.Equal(expected, JXProtoSerializer2Overrides.GetValue(record, path));
    }

    [Theory]
    [InlineData("105~2", "x", typeof(FormatException))] // a list without an index
    [InlineData("105~2~5", "x", typeof(IndexOutOfRangeException))]
    [InlineData("105~3", "ON", typeof(FormatException))]
    [InlineData("105~5", "1", typeof(InvalidCastException))]
    [InlineData("105~7", "1.5", typeof(FormatException))]
    [InlineData("110~3~1~0", 5, typeof(InvalidCastException))]
    [InlineData("749~202", "1", typeof(InvalidCastException))] // another branch of the family
    public void AValueThatDoesNotFitChangesNothing(string path, object value, Type error)
    {
        var record = RecordOf(path);
        // The record is compared as bytes, so a change to any written field before the exception
        // would show.
        var before = JXProtoSerializer2.Serialize([record]);
        Assert.Throws(error, () => JXProtoSerializer2Overrides.OverrideValue(record, path, value));
        Assert.Equal(before, JXProtoSerializer2.Serialize([record]));
    }

    [Fact]
    public void NoExperimentChangesAnotherExperiment()
    {
        var entry = new ProtoDataOverride { experimentName = "e" };
        JXProtoSerializer2Overrides.OverrideValue(entry, "318~2", "x");
        // The path points into the override entry itself; writing there does nothing and reading
        // gives null. On a record of another kind, reading the same path throws.
        Assert.Null(JXProtoSerializer2Overrides.GetValue(entry, "318~2"));
        Assert.Equal("e", entry.experimentName);
        Assert.Throws<InvalidCastException>(() => JXProtoSerializer2Overrides.GetValue(_sound, "318~2"));
    }

    [Theory]
    [InlineData(OverrideType.OverrideIdWithValue, "5", "8", "8 3")]
    [InlineData(OverrideType.OverrideTypeWithValue, "5", "8", "8 8")]
    [InlineData(OverrideType.MultiplyIdByModifier, "2", "3", "6 3")] // of what it was at first
    [InlineData(OverrideType.MultiplyTypeByModifier, "2", "3", "6 9")]
    public void AnExperimentLeavesNothingBehind(OverrideType kind, string first, string then, string expected)
    {
        // "c" is of another kind, which an override for a whole type has to pass by.
        TestData.Fill(new ProtoSound { id = "a", priority = 2 }, new ProtoSound { id = "b", priority = 3 }, new ProtoLevel { id = "c" });
        var entry = new ProtoDataOverride { protoObjectId = "a", overrideFieldIndex = "105~8", overrideType = kind };
        GameExperimentOverrideManager.OnOverrideValue(entry, first);
        // The second value replaces the first and doesn't build on it: 2 times 3 is 6, not 2 times
        // 2 times 3. For the whole type, "b" becomes 3 times 3.
        GameExperimentOverrideManager.OnOverrideValue(entry, then);
        Assert.Equal(expected, Priorities());
        // Null ends the experiment and brings back the priorities 2 and 3.
        GameExperimentOverrideManager.OnOverrideValue(entry, null);
        Assert.Equal("2 3", Priorities());

        static string Priorities() => string.Join(' ', new[] { "a", "b" }.Select(id => JXProtoDatabase.GetDataByTypeAndId<ProtoSound>(id)!.priority));
    }

    /// <summary>
    /// The third digit parts 110 from 115. The unknown kind 999 gets the sound, and the rest, such
    /// as 620 or 749, the leaderboard.
    /// </summary>
    private ProtoData RecordOf(string path) => path[..2] switch
    {
        "11" => path[2] == '0' ? _item : _quest,
        "10" or "99" => _sound,
        _ => _board,
    };
}
