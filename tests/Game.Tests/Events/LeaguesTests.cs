using Orvane.Core.Util;
using Xunit;

namespace Tests;

/// <summary>Kites over the hill, against the game's own publisher, whose calendar the test turns.</summary>
public class LeaguesTests : SyncTest
{
    private const int Week = 604800;

    /// <summary>A Thursday; weeks begin on Monday at eight.</summary>
    private readonly FixedTime _clock = new() { Now = new DateTimeOffset(2026, 5, 7, 12, 0, 0, TimeSpan.Zero) };

    private static LeaguesEventFeatureManager Leagues => LeaguesEventFeatureManager.Instance!;
    private static LeaguesEventContext Context => Leagues.EventContext;
    private static int Gold => InventoryHelper.GetHardCurrencyOwned();

    protected override void Prepare() => WallClock.Provider = _clock;

    [Fact]
    public void AWeekEndsOnceWheneverTheGameDies()
    {
        Join(5000);
        var (gold, sugar) = (Gold, InventoryHelper.GetSugarOwned());
        _clock.Now = new DateTimeOffset(2026, 5, 11, 6, 30, 0, TimeSpan.Zero); // the last hours
        ComeHome();
        Await(static () => Leagues.GetState() is Leagues_WaitingForRewardState);
        _clock.Now = new DateTimeOffset(2026, 5, 11, 8, 0, 1, TimeSpan.Zero);
        for (var death = 0; death < 2; death++)
        {
            ComeHome();
            Await(static () => Leagues.GetState() is Leagues_RewardState && Leagues.GetPastRank() == 0);
            Assert.Equal((30, 5000L, 0), (Leagues.CachedResultData!.Count, Leagues.GetPastScore(), Context.Tier));
        }

        Leagues.GrantRewards();
        Leagues.GrantRewards();
        for (var death = 0; death < 2; death++)
        {
            Assert.Equal((gold + 10, sugar + 10, 1, 0, 0L), (Gold, InventoryHelper.GetSugarOwned(), Context.Tier, Context.Score, Leagues.PendingLeaderboardRewardStartTime));
            ComeHome();
        }
    }

    /// <summary>However the last game ended: nothing is saved before the next one starts.</summary>
    private void ComeHome(int level = 0)
    {
        Start("one", level);
        Await(static () => LeaguesEventFeatureManager.IsOnline);
        TransitionManager.Instance!.TransitionToRoom();
        Await(static () => RoomEntityManager.Intialized);
    }

    /// <summary>The player comes to level 13, is invited, and has gathered something.</summary>
    private void Join(int points)
    {
        ComeHome(13);
        JXEngineNotifications.RaisePeriodicUpdate30Sec();
        Await(static () => Leagues.GetState() is Leagues_ActiveForMeState);
        Context.GrantLeaguePoints(points);
        Assert.Equal(0, Context.Score);
        Leagues.GetState()!.StartEventIfEligible();
        Assert.Equal((points, true), (Context.Score, Leagues.GetState() is Leagues_ActiveState));
        Await(static () => Leagues.LeaderboardHelper.Leaderboard?.Members is { Count: 30 });
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
