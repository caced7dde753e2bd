using Stage;
using Xunit;

namespace Tests;

/// <summary>What comes to who was away, and what waits some levels ahead.</summary>
public class ParcelTests : SyncTest
{
    private readonly FixedTime _clock = new() { Now = new(2026, 4, 30, 10, 0, 0, TimeSpan.Zero) };

    private static RuxManager Welcome => RuxManager.Instance!;

    private static DailyBonusManagerV3 Step => DailyBonusManagerV3.Instance!;

    private static ProgressiveRewardsManager Gifts => ProgressiveRewardsManager.Instance!;

    private Func<TimeSpan?>? _uptime;

    protected override void Prepare() => (WallClock.Provider, Uptime.Source) = (_clock, _uptime);

    /// <summary>Only a week makes a difference, and only three times.</summary>
    [Fact]
    public void WhoWasAwayForAWeekIsWelcomedBack()
    {
        Begin();
        List<bool> welcomed = [];
        foreach (var days in new[] { 6, 7, 7, 8, 30 })
        {
            Pass(days);
            welcomed.Add(Welcome.IsRuxPeriodActive);
            Pass(4);
        }

        Assert.Equal([false, true, true, true, false], welcomed);
    }

    /// <summary>A parcel a day, and one for a star a day; killed after each, none comes twice. The chests on the doorstep wait meanwhile, and go on.</summary>
    [Fact]
    public void EachDayHasItsParcels()
    {
        Begin();
        Step.ClaimCurrentDay();
        Step.CheckAndSetNeededData();
        Pass(9);
        Assert.False(Step.IsFeatureEligible);
        for (var day = 1; day <= 3; day++)
        {
            Assert.False(Welcome.CanClaimStarReward);
            GameNotifications.RaiseStarsEarned(2, 0, 12);
            Assert.Equal((2, 1, day), (Welcome.ClaimDailyReward().Count, Welcome.ClaimStarReward().Count, Welcome.DailyClaims));
            GameNotifications.RaiseStarsEarned(2, 0, 13);
            Begin();
            Assert.Equal((0, 0), (Welcome.ClaimDailyReward().Count, Welcome.ClaimStarReward().Count));
            if (day < 3) Pass(1);
        }

        Assert.Equal((false, true, false, 1), (Welcome.IsRuxPeriodActive, Step.IsFeatureEligible, Step.isEligibleForRevive, Step.GetCurrentDay()));
        Assert.NotEmpty(Step.ClaimCurrentDay());
    }

    /// <summary>The rake opens at level 7. Before, its gold lies in the parcel, and stands on it.</summary>
    [Theory]
    [InlineData(6, false)]
    [InlineData(7, true)]
    public void AParcelHoldsOnlyWhatCanBeUsed(int level, bool hasRake)
    {
        Start("one", level);
        var parcel = RuxManager.GetDailyRewardsForDay(2);
        Assert.Equal(hasRake, parcel.Exists(static gift => gift.RewardId == "Reward_Inv_Rake"));
        Assert.Equal(!hasRake, parcel.Exists(static gift => gift is { RewardId: GameReward.REWARD_INV_GOLD, Quantity: > 0 }));
    }

    [Fact]
    public void AStarBringsItsParcelOnTheSameDay()
    {
        Begin();
        Pass(9);
        GameNotifications.RaiseStarsEarned(2, 0, 12);
        Assert.True(Welcome.CanClaimStarReward);
        Pass(1);
        Assert.Equal((true, false), (Welcome.CanClaimDailyReward, Welcome.CanClaimStarReward));
    }

    /// <summary>Whose clock was ahead for a while isn't welcomed until it gets there, with the chests shut; nor does a box wait so long.</summary>
    [Fact]
    public void AClockThatWasAheadMakesNoLongWelcome()
    {
        Begin();
        Pass(400);
        Assert.True(Welcome.IsRuxPeriodActive);
        Pass(-400);
        Assert.InRange(Gifts.GetCurrentValidReward()!.ExpireTime - JXTime.CurrentServerTime, 1, 3 * JXTime.SECONDS_IN_A_DAY);
        Pass(4);
        Assert.Equal((false, true), (Welcome.IsRuxPeriodActive, Step.IsFeatureEligible));
    }

    /// <summary>He sets his clock to and fro, and wasn't away at all.</summary>
    [Fact]
    public void AWeekOnTheClockAloneBringsNothing()
    {
        _uptime = static () => TimeSpan.FromHours(1);
        Begin();
        foreach (var days in new[] { 8, -8, 8 })
        {
            Pass(days);
            Assert.False(Welcome.IsRuxPeriodActive);
        }
    }

    /// <summary>
    /// Who gets to the box in time has it once, also if he looks at it for long; the next comes on another day. One that has gone brings nothing.
    /// </summary>
    [Fact]
    public void ABoxWaitsSomeLevelsAhead()
    {
        Begin();
        var gift = Gifts.GetCurrentValidReward()!;
        Assert.Equal((Level + 5, false, 0), (gift.LevelRequirement, Gifts.IsHere, Gifts.GrantCurrentReward().Count));
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(gift.LevelRequirement);
        JXGameManager.SaveUserBlobImmediate(true);
        Begin();
        var before = Gold;
        Gifts.GrantCurrentReward();
        Begin();
        Assert.Equal((30, 0, null), (Gold - before, Gifts.GrantCurrentReward().Count, Gifts.GetCurrentValidReward()));
        Pass(1);
        Assert.Equal("prw_002", Gifts.GetCurrentValidReward()?.Reward.id);
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(30);
        var seen = Gifts.GetCurrentValidReward();
        JXTime.CurrentServerTime += 4 * JXTime.SECONDS_IN_A_DAY;
        Assert.Equal((0, 1, 0), (Gifts.GrantCurrentReward().Count, Gifts.Grant(seen).Count, Gifts.Grant(seen).Count));
    }

    private void Pass(int days)
    {
        JXGameManager.SaveUserBlobImmediate(true);
        _clock.Now = _clock.Now.AddDays(days);
        Begin();
    }

    private void Begin()
    {
        Start("one", 20);
        Await(static () => GlobalHelper.IsOnline && JXTime.Instance is { HasReceivedAnyServerTimeUpdate: true });
        GameNotifications.RaiseRoomScenesLoadCompletePost(); // he comes home
        Host.Run(90);
    }
}
