using System.Diagnostics;
using Orvane.Core.Platform;
using Stage;
using Xunit;

namespace Tests;

public class SaveSpeedTests : SavedGameTest
{
    private const int LevelsInAYear = 2000;

    /// <summary>The best of many tries: the first ones still wait for the compiler, and the machine may be busy with something else.</summary>
    [Fact]
    public void AYearOfPlayIsSavedWithoutHoldingUpAFrame()
    {
        Start();
        var random = new Random(1);
        var levels = new JsonMap();
        for (var level = 1; level <= LevelsInAYear; level++)
        {
            levels[$"{level}"] = new JsonMap
            {
                ["highScore"] = random.Next(100_000), ["stars"] = 1 + 2 * random.NextDouble(), ["unlocked"] = true, ["maxComplete"] = 1.0,
                ["levelplaycountnew"] = new JsonMap { [DeviceInfo.DeviceUniqueIdentifier] = random.Next(20) },
            };
            InventoryHelper.Flags!.Add($"flag {level % 300}", 1);
            GameRewardManager.Instance!.GrantRewardImmediate(GameReward.Create(GameReward.REWARD_INV_GOLD, 1, SourceType.Event));
        }

        GameProgressManager.Instance!.RestoreFromBlobData(new() { ["gpmleveldata"] = levels });

        var (atOnce, longestFrame) = (double.MaxValue, double.MaxValue);
        for (var round = 0; round < 60; round++) atOnce = Math.Min(atOnce, Time(Save));
        for (var round = 0; round < 8 || (longestFrame > 10 && round < 60); round++)
        {
            var longest = 0.0;
            while (!Manager.SaveUserBlob(false)) Tick(); // the one before may still be on its way
            var written = File.GetLastWriteTimeUtc(Blob);
            while (File.GetLastWriteTimeUtc(Blob) == written) longest = Math.Max(longest, Time(() => Tick()));
            longestFrame = Math.Min(longestFrame, longest);
        }

        TestContext.Current.TestOutputHelper!.WriteLine($"{new FileInfo(Blob).Length} bytes: at once {atOnce:0.0} ms, longest frame {longestFrame:0.0} ms");
        Assert.InRange(atOnce, 0, 20);
        Assert.InRange(longestFrame, 0, 10);
    }

    private static double Time(Action action)
    {
        var start = Stopwatch.GetTimestamp();
        action();
        return Stopwatch.GetElapsedTime(start).TotalMilliseconds;
    }
}
