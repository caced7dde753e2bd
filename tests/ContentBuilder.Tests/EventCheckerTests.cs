using ContentBuilder;
using ContentBuilder.Data;
using Xunit;

namespace Tests;

public sealed class EventCheckerTests : IDisposable
{
    private const string Records = """
        RorevUver_ScoreData jelly_score
          shardsRewardAmount = 10, 8
        RorevUverBucketedData sizes
          bucketedData: gummy_hp
            500
            700
        EventInstance Jelly9
          scoreDataId = jelly_score
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("events").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [InlineData("Jelly9 = 3 | days = 4 | target = 500 700", true)]
    [InlineData("Jelly9 = 3 | days = 4 | target = 500 900", false)]
    [InlineData("Jelly9 = 3 | days = 4", false)]
    public void TheCalendarSaysHowLargeAnEventForSquadsIs(string line, bool isRight)
    {
        foreach (var (name, text) in (ReadOnlySpan<(string, string)>)[("company/events.txt", line), ("data/jelly.txt", Records)])
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(_folder, name))!);
            File.WriteAllText(Path.Combine(_folder, name), text);
        }

        var build = () => DataBuilder.Build(Path.Combine(_folder, "data"), _folder);
        if (isRight) build();
        else
            Assert.Contains(
                "jelly.txt(7): error CONTENT: its line in company/events.txt must say | target = 500 700", Assert.Throws<ContentException>(build).Message);
    }
}
