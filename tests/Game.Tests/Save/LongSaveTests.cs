using Orvane.Core.Platform;
using Stage;
using Xunit;

namespace Tests;

public class LongSaveTests : SavedGameTest
{
    private const int LevelsInAYear = 2000;

    /// <summary>However slow the machine is: its clock goes on by some milliseconds whenever somebody looks at it.</summary>
    [Fact]
    public void AYearOfPlayIsSavedInSmallSteps()
    {
        Start();
        var levels = new JsonMap();
        for (var level = 1; level <= LevelsInAYear; level++)
            levels[$"{level}"] = new JsonMap
            {
                ["highScore"] = level * 7919 % 100_000,
                ["stars"] = 3,
                ["unlocked"] = true,
                ["levelplaycountnew"] = new JsonMap { [DeviceInfo.DeviceUniqueIdentifier] = level % 20 }
            };
        GameProgressManager.Instance!.RestoreFromBlobData(new() { ["gpmleveldata"] = levels });
        while (!Manager.SaveUserBlob(false)) Tick(); // the one before may still be on its way
        WallClock.Provider = new SlowMachine();
        var (written, steps) = (File.GetLastWriteTimeUtc(Blob), 0);
        for (; File.GetLastWriteTimeUtc(Blob) == written; steps++)
        {
            Tick();
            JXBlobIO.Finish(); // the disk takes no steps
        }

        Assert.InRange(steps, 10, 10_000);
    }

    private sealed class SlowMachine : TimeProvider
    {
        private DateTimeOffset _now = new(2026, 5, 6, 12, 0, 0, TimeSpan.Zero);

        public override DateTimeOffset GetUtcNow() => _now += TimeSpan.FromMilliseconds(3);
    }
}
