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
}
