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

    private const string Wheel = """
        SpinTheWheel_SpinData spins
          costsToSpin = 30, 40, 50, 60, 70, 80, 90, 100, 110, 120
          costScalingFactorPercent = 25
        SpinTheWheel_RewardData wheel
          tiers: selectionCount | dropRates | rewardInfos
            1 | 1, 1, 1, 1, 1, 1, 1, 1, 1 | gold 300
            3 | 6, 6, 6, 6, 6, 6, 6, 6, 6 | gold 1, gold 2, gold 3
            3 | 3, 3, 3, 3, 3, 3, 3, 3, 3 | gold 4, gold 5, gold 6
            3 | 2, 2, 2, 2, 2, 2, 2, 2, 2 | gold 7, gold 8, gold 9, gold 10
        GameReward gold
        """;

    private readonly string _folder = Directory.CreateTempSubdirectory("events").FullName;

    public void Dispose() => Directory.Delete(_folder, true);

    [Theory]
    [InlineData("Jelly9 = 3 | days = 4 | target = 500 700", true)]
    [InlineData("Jelly9 = 3 | days = 4 | target = 500 900", false)]
    [InlineData("Jelly9 = 3 | days = 4", false)]
    public void TheCalendarSaysHowLargeAnEventForSquadsIs(string line, bool isRight)
    {
        var build = Write(("company/events.txt", line), ("data/jelly.txt", Records));
        if (isRight) build();
        else
            Assert.Contains(
                "jelly.txt(7): error CONTENT: its line in company/events.txt must say | target = 500 700", Assert.Throws<ContentException>(build).Message);
    }

    /// <summary>What it lacks would be 0 in the game.</summary>
    [Theory]
    [InlineData("gold 300", "gold 300", "")]
    [InlineData(", 120", "", "wheel.txt(1): error CONTENT: costsToSpin must say what each of 10 turns costs")]
    [InlineData("= 25", "= 0", "wheel.txt(1): error CONTENT: costScalingFactorPercent must be more than 0")]
    [InlineData("gold 300", "gold 300, gold 2", "wheel.txt(4): error CONTENT: the first of its tiers is the biggest prize: that must be one")]
    [InlineData(", gold 6", "", "wheel.txt(4): error CONTENT: a tier can't have more on the wheel than it has rewards")]
    [InlineData("2, 2 |", "2 |", "wheel.txt(4): error CONTENT: each tier needs dropRates for 9 turns")]
    [InlineData("3 | 2", "4 | 2", "wheel.txt(4): error CONTENT: its tiers put 10 prizes beside the biggest: 9 are due")]
    public void AWheelIsWhole(string part, string other, string problem)
    {
        var build = Write(("data/wheel.txt", Wheel.Replace(part, other, StringComparison.Ordinal)));
        if (problem == "") build();
        else Assert.Contains(problem, Assert.Throws<ContentException>(build).Message);
    }

    private Action Write(params ReadOnlySpan<(string, string)> files)
    {
        foreach (var (name, text) in files)
        {
            Directory.CreateDirectory(Path.GetDirectoryName(Path.Combine(_folder, name))!);
            File.WriteAllText(Path.Combine(_folder, name), text);
        }

        return () => DataBuilder.Build(Path.Combine(_folder, "data"), _folder);
    }
}
