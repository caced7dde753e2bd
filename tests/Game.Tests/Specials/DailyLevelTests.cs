using System.Numerics;
using Stage;
using Xunit;

namespace CoreRack.Tests;

public class DailyLevelTests : PlayTest
{
    private const string Board = "bgorv orvbg bgrov rrgvb gobgo"; // a line of red comes together at the lower left

    [Theory]
    [InlineData(1, 2, 2, 2)]
    [InlineData(1, 3, 0, 3)]
    [InlineData(100, 0, 0, 0)]
    [InlineData(100, 1, 6, 6)]
    public void FruitBringsBadgesUntilThereAreEnough(int chance, int minimum, int maximum, int expected)
    {
        var rack = Play(
            Board,
            $"isDailyLevel = true\ndailyLevelBadgeDropChance = {chance}\ndailyLevelMinimumBadgesOnScreen = {minimum}\ndailyLevelMaximumBadgesOnScreen = {maximum}\nlose = Moves 9");
        Assert.Equal(expected, CountBadges(rack));
    }

    /// <summary>What was too much for the first reward counts for the second, which is farther away.</summary>
    [Fact]
    public void AFullMeterBringsOneRewardAtTheEndOfTheTurn()
    {
        new SceneObject("Day").Add<DailyLevelManager>();
        var rack = Play(
            Board, "isDailyLevel = true\ndailyLevelBadgeDropChance = 1\ndailyLevelMinimumBadgesOnScreen = 25\ndailyLevelMilestoneGoal = 2\nlose = Moves 9");
        var (daily, rewards) = (rack.RackDef.GetFeature<RackFeatureDailyLevel>()!, 0);
        GameNotifications.OnDailyLevelMilestoneRewardStarted += () => rewards++;
        Assert.Equal(25, CountBadges(rack));
        Swap(new(2, 2), new(2, 1));
        Assert.Equal((1, 1, 3), (rewards, daily.MoveMetMilestone, DailyLevelManager.Instance!.LevelGoalCollected));
        Assert.Equal(1, DailyLevelManager.Instance.MilestoneProgress);
    }

    /// <summary>Nothing comes for sugar, and the meter goes on all the same.</summary>
    [Fact]
    public void APageWithoutARewardIsFollowedByTheNext()
    {
        new SceneObject("Day").Add<DailyLevelManager>();
        var rack = Play(
            Board,
            "isDailyLevel = true\nisDailyLevelSugarGoal = true\ndailyLevelMilestoneGoal = 2\nlose = Moves 9\nwin = Collect\n"
                + "target.red.color = r\ntarget.red.goal = 30\ntarget.red.type = FlyTo\ntarget.red.flyToUI = CollectorMaster1");
        var pages = 0;
        GameNotifications.OnDailyLevelMilestoneReset += () => pages++;
        rack.RackDef.GetFeature<RackFeatureDailyLevel>()!.SetupMilestoneTargets();
        rack.Targets![0].Collect(3);
        rack.Notifications.RaiseGoalCollected(rack.Targets[0]);
        Swap(new(2, 2), new(2, 1));
        Assert.Equal((1, 1), (pages, DailyLevelManager.Instance!.MilestoneProgress));
    }

    private static int CountBadges(Rack rack) => rack.PieceManager.RackPiecesList.Count(static piece => piece?.GetAddon<RackAddon2DSpriteBadge>() != null);
}
