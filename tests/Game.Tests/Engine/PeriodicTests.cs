using Stage;
using Stage.Tests;
using Xunit;

public class PeriodicTests : StageTest
{
    [Fact]
    public void ThirtySecondsHaveTheirTicks()
    {
        var (one, five, ten, thirty) = (0, 0, 0, 0);
        JXEngineNotifications.PeriodicUpdate1sec += () => one++;
        JXEngineNotifications.PeriodicUpdate5sec += () => five++;
        JXEngineNotifications.PeriodicUpdate10sec += () => ten++;
        JXEngineNotifications.PeriodicUpdate30sec += () => thirty++;
        new SceneObject("Managers").Add<PeriodicUpdateManager>();
        Tick();
        Assert.Equal((1, 0), (one, five)); // the first comes at once
        Tick(60 * 29);
        Assert.Equal((30, 6, 3, 1), (one, five, ten, thirty));
    }
}
