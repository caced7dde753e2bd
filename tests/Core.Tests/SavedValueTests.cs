using Xunit;

namespace Tests;

public class SavedValueTests
{
    private static readonly Dictionary<string, object?> Saved = (JsonMap)Json.Deserialize(
        """{"long":5000000000,"int":7,"half":2.5,"more":3.5,"text":"12","yes":"True","flag":true,"null":null,"map":{"a":1},"list":[1,"2",3.0],"none":{},"maps":[{"a":1},{}]}""")!;

    [Theory]
    [InlineData("int", 7)]
    [InlineData("half", 2)] // halves go to the even one
    [InlineData("more", 4)]
    [InlineData("text", 12)]
    [InlineData("flag", 1)]
    [InlineData("long", -1)] // doesn't fit
    [InlineData("yes", -1)]
    [InlineData("null", -1)]
    [InlineData("map", -1)]
    [InlineData("missing", -1)]
    public void WhatConvertsIsReadAndTheRestIsTheDefault(string key, int expected)
    {
        Assert.Equal(expected, OrvaneUtil.GetOrDefault(Saved, key, -1));
        Assert.Equal(expected, CollectionsUtil.GetInt(Saved, key, -1));
        Assert.Equal(expected == -1 ? null : expected, OrvaneUtil.GetNullableInt32(Saved, key));
    }

    [Fact]
    public void EveryKindHasItsReader()
    {
        Assert.Equal(5000000000, OrvaneUtil.GetOrDefault(Saved, "long", 0L));
        Assert.Equal(2.5f, OrvaneUtil.GetOrDefault(Saved, "half", 0f));
        Assert.Equal("2.5", OrvaneUtil.GetOrDefault(Saved, "half", ""));
        Assert.Equal("none", OrvaneUtil.GetOrDefault(Saved, "map", "none"));
        Assert.True(OrvaneUtil.GetOrDefault(Saved, "yes", false));
        Assert.True(OrvaneUtil.GetOrDefault(Saved, "int", false));
        Assert.Equal(12, OrvaneUtil.GetOrParseLongOrThrow(Saved, "text"));
        Assert.Equal(12, CollectionsUtil.GetOrDefault<int?>(Saved, "text", null));
        Assert.Equal(3, OrvaneUtil.GetOrDefault(new Dictionary<string, int> { ["a"] = 3 }, "a", 0));
        Assert.Equal(1, CollectionsUtil.GetDictionaryOrDefault<int>(Saved, "map")["a"]);
    }

    [Fact]
    public void ContainersForgiveWhatOldSavesHold()
    {
        Assert.Null(OrvaneUtil.GetDictionary(Saved, "missing"));
        Assert.Null(OrvaneUtil.GetDictionary(Saved, "null"));
        Assert.Empty(OrvaneUtil.GetDictionary(Saved, "list")!);
        Assert.Null(CollectionsUtil.GetDictionary(Saved, "list"));
        Assert.Equal([1L, 2L, 3L], OrvaneUtil.GetList<long>(Saved, "list")!);
        Assert.Equal(["1", "2", "3"], OrvaneUtil.GetList<string>(Saved, "list")!);
        Assert.Equal(2, OrvaneUtil.GetList<JsonMap>(Saved, "maps")!.Count);
        Assert.Empty(OrvaneUtil.GetList<long>(Saved, "none")!);
        Assert.Null(OrvaneUtil.GetList<long>(Saved, "missing"));
        Assert.Empty(OrvaneUtil.GetList<long>(Saved, "text")!);
        Assert.Empty(OrvaneUtil.GetList<JsonMap>(Saved, "list")!); // items of the wrong kind are skipped
        Assert.Empty(CollectionsUtil.GetListOrDefault<JsonMap>(Saved, "list"));
    }

    [Fact]
    public void TheDemandingReadersSayWhatIsWrong()
    {
        Assert.Equal(12, CollectionsUtil.GetIntOrThrow(Saved, "text"));
        Assert.Equal(
            "The given dictionary does not have an entry for x",
            Assert.ThrowsAny<Exception>(() => CollectionsUtil.GetStringOrThrow(Saved, "x")).Message);
        Assert.Equal("The value for null in the dictionary was null.", Assert.ThrowsAny<Exception>(() => CollectionsUtil.GetIntOrThrow(Saved, "null")).Message);
        Assert.Equal(
            "The value for yes is not of type System.Int64: True, actual type: System.String",
            Assert.ThrowsAny<Exception>(() => CollectionsUtil.GetLongOrThrow(Saved, "yes")).Message);
    }
}
