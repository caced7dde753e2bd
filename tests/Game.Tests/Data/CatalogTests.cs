/*
 * Checks how regions, levels and chapters are found and numbered, how level scripts are read, and
 * how scripts and avatars are packed and loaded from disk. The constructor fills the database
 * before each test. Tests that ask about places in a region or chapter call LinkedRegions first,
 * since the links between regions and levels are made there. The tests of script text, packing and
 * developer files work on their own values instead.
 */
using Stage.Tests;
using Xunit;

public class CatalogTests : StageTest
{
    /// <summary>
    /// The data holds the awkward cases: R2 lies outside the progression although its level "77"
    /// has a number for a name, R3 has a level without a number, and the future chapter comes
    /// before the current one.
    /// </summary>
    public CatalogTests() => TestData.Fill(
        new ProtoRegion { id = "R1", levels = [Level("1"), Level("2")] },
        new ProtoRegion { id = "R2", omitFromProgression = true, levels = [Level("A1"), Level("B1"), Level("77")] },
        new ProtoRegion { id = "R3", levels = [Level("3"), Level("Bonus")] },
        new ProtoChapter { id = "soon", regionName = "R3", firstLevel = 1, levelCount = 9, isFuture = true },
        new ProtoChapter { id = "first", regionName = "R1", firstLevel = 1, levelCount = 2 });

    [Fact]
    public void RegionsCountFromZeroOrAmongTheProgressionFromOne()
    {
        DevLoadingManager.ReloadInitialize();
        var regions = LinkedRegions();
        Assert.Equal([0, 1, 2], regions.Select(region => DevLoadingManager.GetRegionIndex(region, false)));
        // R2 gets -1 and uses up no number, so R3 is 2 here although its plain index is also 2,
        // counted from zero.
        Assert.Equal([1, -1, 2], regions.Select(region => DevLoadingManager.GetRegionIndex(region, true)));
        // "77" is missing because its region is omitted, "Bonus" because it has no number.
        // AllLevels leaves nothing out: 2 + 3 + 2 = 7.
        Assert.Equal(["1", "2", "3"], DevLoadingManager.GetAllLevels().Select(level => level.name));
        Assert.Equal(7, DevLoadingManager.AllLevels.Count());
        Assert.Equal("R1", JXProtoDatabase.GetDataByTypeAndId<ProtoChapter>("first")!.GetRegion()!.id);
        Assert.Equal("soon", ProtoChapter.GetFutureChapter()!.id);
    }

    [Fact]
    public void ALevelKnowsItsPlace()
    {
        LinkedRegions();
        Assert.Equal("first", DevLoadingManager.GetLevelFromName("2")!.GetChapter()!.id);
        // The chapter "soon" names this level's region and spans nine levels from 1, but it is a
        // future one, so the level has no chapter yet.
        Assert.Null(DevLoadingManager.GetLevelFromNumber(3)!.GetChapter());
        // The number is the position in the region, counted from one: B1 stands second in R2,
        // whatever its name says.
        Assert.Equal(2, DevLoadingManager.GetLevelFromName("B1")!.GetLevelNumberInRegion());
        Assert.Equal("0003", DevLoadingManager.GetLevelFromNumber(3)!.GetNameWithPadding(4));
        Assert.Equal("Bonus", DevLoadingManager.GetLevelFromName("Bonus")!.GetNameWithPadding(4));
    }

    /// <summary>
    /// The last case holds a number too large for an int. The result is then null, and the search
    /// doesn't fall back to the 1 in "a1".
    /// </summary>
    [Theory]
    [InlineData("level_12_b7", 7)]
    [InlineData("level_", null)]
    [InlineData("a1 99999999999", null)]
    public void TheLastNumberOfANameCounts(string text, int? expected) => Assert.Equal(expected, DevLoadingManager.ExtractTrailingInt(text));

    [Fact]
    public void AScriptTellsTheMapWhatKindOfLevelItIs()
    {
        // The lines differ in small ways on purpose: " sugarLevel" has a blank before it and
        // doesn't count, while "xhardLevel" counts as hard, and a difficulty of 12 is read as 1.
        const string script = "input = swipe\nxhardLevel = true\n sugarLevel = true\nLevelDifficulty = 12\ntilesFor 5";
        Assert.False(ProtoArcadeLevel.IsDragLevel(script)); // not on the first line
        Assert.True(ProtoArcadeLevel.IsDragLevel("\n" + script));
        Assert.True(ProtoArcadeLevel.IsHardLevel(script));
        Assert.False(ProtoArcadeLevel.IsSugarLevel(script));
        Assert.True(ProtoArcadeLevel.IsLumaraLevel(script));
        Assert.False(ProtoArcadeLevel.IsLumaraLevel(""));
        Assert.Equal(1, ProtoArcadeLevel.GetLevelDifficulty(script));
        Assert.True(ProtoArcadeLevel.IsVersusLevel(script));
    }

    [Fact]
    public void ADamagedScriptIsReportedAndGivesNothing()
    {
        // The umlaut shows that text beyond ASCII survives the packing.
        Assert.Equal("row = Ä", DevLoadingManager.Decompress(DevLoadingManager.Compress("row = Ä")));
        // Three bytes that are no packed text give null and exactly one reported error, not an
        // exception.
        Assert.Null(DevLoadingManager.Decompress([1, 2, 3]));
        Assert.Single(TakeErrors());
    }

    [Fact]
    public void ADeveloperTriesCharactersAndRulesFromFiles()
    {
        var folder = Directory.CreateTempSubdirectory("dev").FullName;
        File.WriteAllText(Path.Combine(folder, "good.json"), """{ "a": [1, 2] }""");
        File.WriteAllText(Path.Combine(folder, "bad.json"), "{ a");
        File.WriteAllText(Path.Combine(folder, "rules.txt"), "x = 1");
        var (level, rules) = (Level("1"), new ProtoLevelCascadeRules());
        // The paths come without an extension: avatars are looked for as .json, rules as .txt. The
        // good file must be loaded first, because the asserts then show that a damaged or missing
        // one leaves the earlier bytes in place.
        level.LoadAvatarBytes(Path.Combine(folder, "good"));
        level.LoadAvatarBytes(Path.Combine(folder, "bad"));
        level.LoadAvatarBytes(Path.Combine(folder, "none"));
        rules.LoadScriptBytes(Path.Combine(folder, "rules"));
        rules.LoadScriptBytes(Path.Combine(folder, "none"));
        Directory.Delete(folder, true);
        // The blanks of the file are gone, so the JSON is written anew before it is packed.
        Assert.Equal("""{"a":[1,2]}""", DevLoadingManager.Decompress(level.avatarBytes!));
        Assert.Equal("x = 1", DevLoadingManager.Decompress(rules.scriptBytes!));
    }

    [Fact]
    public void TheHighestLevelIsKnown()
    {
        // Two records share the highest level 7, and the first of them wins.
        TestData.Fill(new ProtoLevel { id = "a", level = 2 }, new ProtoLevel { id = "b", level = 7 }, new ProtoLevel { id = "c", level = 7 });
        Assert.Equal(("b", 3), (JXProtoDatabase.GetMaxLevel()!.id, ProtoLevel.getLevels()!.Length));
    }

    private static ProtoArcadeLevel Level(string name) => new() { name = name, scriptName = "script_" + name };

    /// <summary>The regions link their levels once all files are in; here they came one by one.</summary>
    private static ProtoRegion[] LinkedRegions()
    {
        // The regions come from the shared database, so it must be filled before this is called.
        var regions = DevLoadingManager.getRegions()!;
        foreach (var region in regions) region.PostLoadFixup(JXProtoDatabase.instance!);
        return regions;
    }
}
