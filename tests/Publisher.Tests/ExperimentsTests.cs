using Orvane.Publishing;
using Orvane.Core.JsonUtil;
using Xunit;

namespace Tests;

public class ExperimentsTests : PublisherTest
{
    private readonly string _folder = Directory.CreateTempSubdirectory().FullName;

    protected override string? File => Path.Combine(_folder, "publisher.db");

    public override void Dispose()
    {
        base.Dispose();
        Directory.Delete(_folder, true);
        GC.SuppressFinalize(this);
    }

    [Fact]
    public void ALineInATextFileGivesOnePlayerAnotherPrice()
    {
        var (one, oneToken) = Register();
        var (_, otherToken) = Register();
        Assert.Equal("EXPERIMENT_DOES_NOT_EXIST", Ask(oneToken, "prices"));
        System.IO.File.WriteAllText(Path.Combine(_folder, "experiments.txt"), $"""
            # Life is cheap.
            prices: cheap | life = 200 | note = a = b | for = 1 {one}
            prices: usual | life = 900
            """);
        Assert.Equal("cheap: life=200 note=a = b", Ask(oneToken, "prices"));
        Assert.Equal("usual: life=900", Ask(otherToken, "prices"));
        Assert.Equal("off: regional_age_gate_show=false", Ask(oneToken, "regional_age_gate"));
        Assert.Equal(403, base.Ask("POST", "optimize/v3/assignments", new JsonMap { ["qid"] = one }, otherToken).Status);
    }

    /// <summary>Nobody changes a file for what comes round again.</summary>
    [Theory]
    [InlineData("2026-05-04 08:00", "week: start=2026-05-04T08:00:00Z", "season: season=BattlePass066", "off: enabled=0")]
    [InlineData("2026-05-11 07:59", "week: start=2026-05-04T08:00:00Z", "season: season=BattlePass066", "off: enabled=0")]
    [InlineData("2026-06-15 08:00", "week: start=2026-06-15T08:00:00Z", "season: season=BattlePass067", "on: enabled=1")]
    public void WhatIsOnFollowsFromTheDate(string date, params string[] expected)
    {
        Clock = DateTime.Parse(date, System.Globalization.CultureInfo.InvariantCulture, System.Globalization.DateTimeStyles.AssumeUniversal | System.Globalization.DateTimeStyles.AdjustToUniversal);
        var (_, token) = Register();
        Assert.Equal(expected, new[] { "community_event", "battle_pass", "team_contest" }.Select(name => Ask(token, name)));
    }

    [Fact]
    public void ValuesForAllHaveARevision()
    {
        const string path = "qrt-serverless/qrt/game/prod-client/";
        Assert.Equal("{}", Text("1.runtimeConfig.JSON"));
        var revision = Text("liveRev.JSON?t=5");
        System.IO.File.WriteAllText(Path.Combine(_folder, "runtime.txt"), "on = true\nrate = 5\ntext = two words\nlist = [1, 2]\n");
        Assert.NotEqual(revision, Text("liveRev.JSON?t=6"));
        Assert.Equal("""{"on":true,"rate":5,"text":"two words","list":[1,2]}""", Text("2.runtimeConfig.JSON"));

        string Text(string page) => System.Text.Encoding.UTF8.GetString(base.Ask("GET", path + page).Body);
    }

    [Theory]
    [InlineData("hello.json", "{}")]
    [InlineData("..%2Fpublisher.db", null)]
    [InlineData("..%5Cpublisher.db", null)]
    [InlineData("none", null)]
    public void AMessageShowsWhatLiesInItsFolder(string name, string? expected)
    {
        Directory.CreateDirectory(Path.Combine(_folder, "messages"));
        System.IO.File.WriteAllText(Path.Combine(_folder, "messages", "hello.json"), "{}");
        var reply = base.Ask("GET", "prod/streamingjsons/" + name);
        Assert.Equal((expected == null ? 404 : 200, expected ?? "{}"), (reply.Status, System.Text.Encoding.UTF8.GetString(reply.Body)));
    }

    private string Ask(string token, string experiment)
    {
        var body = new JsonMap { ["assignments"] = new JsonList { new JsonMap { ["experiment"] = experiment } } };
        var answer = (JsonMap)((JsonList)Read(base.Ask("POST", "optimize/v3/assignments", body, token))["data"])[0];
        return answer.GetValueOrDefault("error") is JsonMap error
            ? (string)error["code"]
            : $"{answer["variant"]}: {string.Join(' ', ((JsonMap)answer["variables"]).Select(static pair => $"{pair.Key}={pair.Value}"))}";
    }
}
