/*
 * Checks when a card may pop up: its named settings, its level lock and its rest after a showing.
 * The constructor puts a clock that stands still into the shared WallClock and fills the settings,
 * so a test moves time only by changing _clock.
 */
using Stage;
using Stage.Tests;
using Xunit;
using static InterstitialManager;

public class InterstitialTests : StageTest
{
    private readonly FixedTime _clock = new();

    public InterstitialTests()
    {
        WallClock.Provider = _clock;
        TestData.Fill(TestData.Setting("on", "ON"), TestData.Setting("off", "0"), TestData.Setting("three", "3"), TestData.Setting("lock", "7"));
    }

    [Theory]
    [InlineData("", "", "", true)]
    [InlineData("off", "", "", false)]
    [InlineData("on", "three", "", false)] // shown three times already
    [InlineData("on", "nothing", "", false)]
    [InlineData("on", "", "three", false, SurfacingPoint.AfterLevelAttempt)] // nothing won yet
    [InlineData("on", "", "three", true)]
    public void ACardPopsUpWhenAllHolds(string master, string mostViews, string wins, bool expected, SurfacingPoint point = SurfacingPoint.Map)
    {
        // An empty name sets no condition, but a name without a setting blocks the card. The views
        // are fixed at 3, which already reaches the limit "three". Missing wins don't matter on
        // the map.
        var card = new ProtoInterstitial { masterSettingName = master, maxViewCountSettingName = mostViews, consecutiveWinSettingName = wins, viewCount = 3 };
        Assert.Equal(expected, card.CheckRequirements(point));
    }

    [Theory]
    [InlineData("""{"lock":40}""", "lock", 40)]
    [InlineData("""{"lock":20}""", "lock", 7)]
    [InlineData("{}", "other", 20)]
    public void TheRuntimeConfigurationMovesTheLock(string configuration, string key, int expected)
    {
        JXQRuntime.Load(configuration);
        // A configured value equal to the default of 20 counts as not set, so the setting of the
        // same name gives 7.
        Assert.Equal(expected, new ProtoInterstitial { levelLockQRTKey = key, levelLockDefault = 20 }.GetLevelLockOrDefault());
    }

    [Fact]
    public void ACardRestsAfterItsShowing()
    {
        var card = new ProtoInterstitial { cooldownSettingName = "three" };
        card.BeginCooldown();
        // The setting counts hours: one second before three hours the card still rests.
        _clock.Now += TimeSpan.FromSeconds(3 * 3600 - 1);
        Assert.False(card.CheckCooldown());
        _clock.Now += TimeSpan.FromSeconds(1);
        Assert.True(card.CheckCooldown());
        card.BeginCooldown();
        _clock.Now -= TimeSpan.FromDays(365); // it was ahead
        Assert.True(card.CheckCooldown());
    }
}
