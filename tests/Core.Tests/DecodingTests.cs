using Orvane.Core.JsonUtil;
using Orvane.Core.OstelUtil;
using Orvane.Core.Util;
using Xunit;

namespace Tests;

/// <summary>JSON of a known shape as what is wanted.</summary>
public class DecodingTests
{
    [Fact]
    public void AKnownShapeBecomesTypedAndAnotherOneIsRefused()
    {
        Assert.Equal(["a", "b"], MarshalUtils.DecodeArrayOfStrings("""["a","b"]"""));
        Assert.Equal("2", MarshalUtils.DecodeMapOfStrings("""{"a":"2"}""")["a"]);
        Assert.Equal(["x"], MarshalUtils.DecodeObjectToDictionaryOfListOfString(Json.Deserialize("""{"a":["x"]}"""))["a"]);
        Assert.Equal(2, MarshalUtils.DecodeObjectToStringIntDictionary(Json.Deserialize("""{"a":2}"""))["a"]);
        Assert.Throws<InvalidCastException>(static () => MarshalUtils.DecodeArrayOfStrings("""{"a":"2"}"""));
        Assert.Throws<InvalidCastException>(static () => MarshalUtils.DecodeObjectToStringIntDictionary(Json.Deserialize("""{"a":"2"}""")));
    }

    [Fact]
    public void RecordsFillThemselvesAllOrNone()
    {
        Assert.Equal([1, 2], DataModelHelpers.ListFromJsonOrDefault<Cup>([1L, 2L])!.Select(static cup => cup.Size));
        Assert.Null(DataModelHelpers.ListFromJsonOrDefault<Cup>([1L, "two"]));
        Assert.Equal(3L, DataModelHelpers.ConvertDictionaryValuesToLong(new() { ["a"] = 3 })!["a"]);
    }

    [Fact]
    public void CollectionsAreComparedAndWrittenByWhatTheyHold()
    {
        Dictionary<string, int> cups = new() { ["tea"] = 2, ["cocoa"] = 1 };
        Assert.True(DataObject.DictionaryEqual(cups, new Dictionary<string, int> { ["cocoa"] = 1, ["tea"] = 2 }));
        Assert.False(DataObject.DictionaryEqual(cups, new Dictionary<string, int> { ["cocoa"] = 1, ["milk"] = 2 }));
        Assert.True(DataObject.SequenceEqual(["A"], ["a"], static (a, b) => a.Equals(b, StringComparison.OrdinalIgnoreCase)));
        Assert.Equal("{tea: 2, cocoa: 1}", PrintUtil.CollectionToString(cups));
        Assert.Equal("[a, null, [1.5]]", PrintUtil.CollectionToString(new object?[] { "a", null, new[] { 1.5 } }));
    }

    [Theory]
    [InlineData(1, 1, 2)]
    [InlineData(int.MinValue, 1, 1)]
    [InlineData(-7, 32, -7)]
    public void BitsThatFallOutComeBack(int value, int count, int expected) => Assert.Equal(expected, DataObject.RotateBits(value, count));

    [Fact]
    public void TypesAreFoundByWhatTheyAre()
    {
        var modules = OstelAssemblies.GetScriptAssemblies();
        Assert.Equal([typeof(Cup)], TypeScanner.FindInheritedTypes(modules, typeof(ILoadJson)));
        Assert.Equal(typeof(DataObject), TypeScanner.FindTypeByName(modules, nameof(DataObject)));
        Assert.Null(TypeScanner.FindTypeByName(modules, "dataobject"));
    }

    private sealed class Cup : ILoadJson
    {
        public long Size { get; private set; }

        public bool LoadJson(object? value)
        {
            if (value is not long size) return false;
            Size = size;
            return true;
        }
    }
}
