using Orvane.Core.JsonUtil;
using Xunit;

namespace Tests;

public class SupportTests : PublisherTest
{
    private const string Letters = "support/v1/app/7/letters";

    [Fact]
    public void ALetterIsKeptForWhoWroteItAndCanBeAnswered()
    {
        var (id, token) = Register();
        var (_, stranger) = Register();
        Assert.Equal(200, Ask("POST", Letters, Letter("The wardrobe looks at me."), token).Status);
        Publisher.Database.Run("UPDATE support SET answer = 'Look back.' WHERE player = $0", id);
        Assert.Equal("The wardrobe looks at me. / Look back.", Written(token));
        Assert.Equal("", Written(stranger));
        Assert.Equal(403, Ask("GET", Letters).Status);
        Assert.Equal("12", Publisher.Database.Value<string>("SELECT json_extract(about, '$.\"Game Level\"') FROM support"));
    }

    [Theory]
    [InlineData("", 400)]
    [InlineData(" ", 400)]
    [InlineData("word", 200)]
    public void NobodyFillsThePublisherWithLetters(string text, int status)
    {
        var (_, token) = Register();
        Assert.Equal(status, Ask("POST", Letters, Letter(text), token).Status);
        Assert.Equal(400, Ask("POST", Letters, Letter(new string('x', 2001)), token).Status);
        for (var i = 0; i < 50; i++) Ask("POST", Letters, Letter("again"), token);
        Assert.Equal(429, Ask("POST", Letters, Letter("again"), token).Status);
        Clock += TimeSpan.FromDays(1);
        Assert.Equal(200, Ask("POST", Letters, Letter("again"), token).Status);
    }

    private static JsonMap Letter(string text) => new() { ["text"] = text, ["about"] = new JsonMap { ["Game Level"] = "12" } };

    private string Written(string token) =>
        string.Join(", ",
            ((JsonList)Read(Ask("GET", Letters, null, token))["data"]).Cast<JsonMap>().Select(static letter => $"{letter["text"]} / {letter["answer"]}"));
}
