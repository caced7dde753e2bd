using System.Collections;
using System.Text;
using Xunit;

namespace Tests;

public class JsonTests
{
    [Theory]
    [InlineData("""{"b":1,"a":[1.5,true,false,null,"x"],"c":{}}""", null)]
    [InlineData("""[1,-9223372036854775808,9223372036854775807]""", null)]
    [InlineData("""["\u00e9\"\\\/\b\f\n\r\t\u0001"]""", """["é\"\\/\b\f\n\r\t\u0001"]""")]
    [InlineData(" { \"a\" : 1 , \"a\" : 2 } ", """{"a":2}""")] // the later value stays
    [InlineData("[2.0,1e3,9223372036854775808]", "[2,1000,9.223372036854776E+18]")]
    [InlineData("[0.1,123456.789012345678,-0.5]", "[0.1,123456.78901234567,-0.5]")]
    [InlineData("\"\"", "\"\"")]
    public void TextSurvivesReadingAndWriting(string text, string? expected)
    {
        Assert.Equal(expected ?? text, Json.Serialize(Json.Deserialize(text)));
    }

    [Theory]
    [InlineData("")]
    [InlineData("{")]
    [InlineData("[1,]")]
    [InlineData("{\"a\" 1}")]
    [InlineData("[1] 2")]
    [InlineData("\"open")]
    [InlineData("\"\\u12\"")]
    [InlineData("01")]
    [InlineData("-")]
    [InlineData("1.")]
    [InlineData("nul")]
    public void MalformedTextGivesNothing(string text)
    {
        Assert.Null(Json.Deserialize(text));
        Assert.Null(Json.Deserialize(new string('[', 100_000)));
    }

    [Fact]
    public void EveryValueHasItsText()
    {
        var value = new SortedList { ["b"] = DayOfWeek.Friday, ["a"] = new object?[] { 'x', 1.5m, (byte)2, 0.1f, double.NaN, null, new Version(1, 2) } };
        Assert.Equal("""{"a":["x",1.5,2,0.1,null,null,"1.2"],"b":"Friday"}""", Json.Serialize(value));
        Assert.Equal("{\n  \"a\": [\n    1\n  ],\n  \"b\": {}\n}", Json.SerializeHumanReadable(Json.Deserialize("""{"a":[1],"b":{}}""")));

        var endless = new JsonList();
        endless.Add(endless);
        Assert.Null(Json.Serialize(endless));
    }

    /// <summary>Also where a letter of two halves lies across two parts.</summary>
    [Theory]
    [InlineData(0)]
    [InlineData(1)]
    public void BytesHoldTheSameText(int before)
    {
        var value = new JsonMap
        {
            ["a"] = new string('x', before) + string.Concat(Enumerable.Repeat("\U0001f994", 50_000)),
            ["b"] = Enumerable.Range(0, 10_000),
            ["c"] = new string('"', 20_000)
        };
        var bytes = new MemoryStream();
        Assert.True(Json.Write(value, bytes));
        Assert.Equal(Json.Serialize(value), Encoding.UTF8.GetString(bytes.ToArray()));
    }

    [Fact]
    public void SlicedWritingGivesTheSameText()
    {
        var map = new JsonMap { ["a"] = new JsonList { 1L, "x", new JsonMap(), new JsonList { 2L } }, ["b"] = null! };
        var text = new StringBuilder();
        var steps = new JsonCoroutine.Serializer(map, text).Serialize();
        while (steps.MoveNext()) Assert.Null(steps.Current);
        Assert.Equal(Json.Serialize(map), text.ToString());

        steps = new JsonCoroutine.Serializer(Failing()).Serialize();
        Assert.True(steps.MoveNext());
        Assert.Equal("changed", Assert.IsType<InvalidOperationException>(steps.Current).Message);
        Assert.False(steps.MoveNext());

        static IEnumerable<int> Failing()
        {
            yield return 1;
            throw new InvalidOperationException("changed");
        }
    }

    [Fact]
    public void TheReaderWalksThroughAText()
    {
        var reader = new JsonReader("""x{"id": 7, "skip": {"a": [1, {}]}, "tags": ["a\u0062", null], "no": null, "on": true}""", 1);
        Assert.True(reader.ReadObjectStart());
        Assert.True(reader.ReadKey()! == "id");
        var copy = new JsonReader(reader);
        Assert.Equal(7, reader.ReadInt());
        Assert.Equal(7L, copy.ReadLong()); // moves alone
        Assert.Equal("skip", reader.ReadKey()!.Value.ToString());
        reader.IgnoreObject();
        reader.ReadKey();
        Assert.Equal(["ab", null], JsonReaderUtils.ParseList(reader, r => r.ReadString()?.ToString())!);
        reader.ReadKey();
        Assert.False(reader.ReadObjectStart());
        reader.ReadKey();
        Assert.True(reader.ReadBool());
        Assert.Null(reader.ReadKey());
        Assert.Equal("Cannot get token", Assert.Throws<ParseException>(() => reader.ReadKey()).Message);
        Assert.Equal(1.0, Assert.IsType<double>(new JsonReader("1").ReadObject()));
    }

    [Theory]
    [InlineData("012", "Leading 0 is detected while parsing an int value")]
    [InlineData("1.5", "Unexpected character after int number")]
    [InlineData("3000000000", "The number exceeds the range of int type")]
    [InlineData("\"1\"", "Unexpected token '\"' expected 'a number'")]
    public void TheReaderSaysWhatIsWrong(string text, string expected)
    {
        Assert.Equal(expected, Assert.Throws<ParseException>(() => new JsonReader(text).ReadInt()).Message);
    }

    [Fact]
    public void PatchesSurviveWritingAndReading()
    {
        const string patch = """[{"op":"add","path":"/a","value":{"b":[1]}},{"op":"move","from":"/a","path":"/c"},{"op":"remove","path":"/c"}]""";
        Assert.Equal(patch, JsonPatchOperationUtil.ToJson(JsonPatchOperationUtil.Parse(patch)).ToString());
        Assert.Equal("null", JsonPatchOperationUtil.ToJson(null).ToString());
        Assert.ThrowsAny<Exception>(() => JsonPatchOperationUtil.Parse("{}"));

        var members = new JsonFragment();
        members.Put("a", 1);
        members.Put("b", "x");
        var whole = new JsonFragment();
        whole.ObjectBegin();
        whole.Write(members); // without their braces they go into an open object
        whole.PutNull("c");
        whole.ObjectEnd();
        Assert.Equal("""{"a":1,"b":"x","c":null}""", whole.ToString());
    }
}
