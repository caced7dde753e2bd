using Stage;
using Xunit;

namespace Tests;

/// <summary>What the maker's games give the player, and that he gets it once.</summary>
public class CrossGameTests : SavedGameTest
{
    private static string Owned => string.Join(' ', [InventoryHelper.GetHardCurrencyOwned(), .. JXProtoDatabase.GetDataByType<ProtoPowerup>(true)!.Keys.Select(static id => GamePowerupManager.Instance!.GetPowerupCount(id))]);

    [Fact]
    public void WhoeverIsKilledWhileTheWheelTurnsHasHisPrizeOnce()
    {
        Start();
        Save();
        var (first, saved, halves) = (Owned, File.ReadAllText(Blob), 0);
        JXEngineNotifications.ResourceChanged += (_, _, _, _, _) => halves += File.ReadAllText(Blob) == saved ? 0 : 1;
        Assert.NotNull(CrossGameManager.GetWheel().StartGrantReward());
        Assert.Equal(0, halves);
        var owned = Owned;
        Assert.NotEqual(first, owned);
        for (var start = 0; start < 2; start++)
        {
            Start();
            Assert.Equal(owned, Owned);
            Assert.Null(CrossGameManager.GetWheel().StartGrantReward());
            Assert.InRange(CrossGameManager.Instance!.GetTimeUntilNextSpin(), 1, CrossGameManager.SECONDS_INTERVAL_FOR_EXPIRY);
        }

        OrvaneUtil.AdvanceCurrentTimeOffset(1, 0, 0, 0);
        Assert.Equal(0, CrossGameManager.Instance!.GetTimeUntilNextSpin());
        Assert.NotNull(CrossGameManager.GetWheel().StartGrantReward());
    }

    [Fact]
    public void EachPrizeOnTheWheelCanBeWonAndIsGiven()
    {
        Start();
        var wheel = CrossGameManager.GetWheel();
        Assert.Equal((12, 12, true), (wheel.RewardItems.Count, wheel.RewardItems.Distinct().Count(), wheel.IsWheelSpinnable()));
        foreach (var prize in wheel.RewardItems)
        {
            var before = Owned;
            Assert.True(prize.GrantLocalReward());
            Assert.NotEqual((prize.ItemId, before), (prize.ItemId, Owned));
            Assert.DoesNotContain("SDB_", prize.LocalizedName);
        }

        var drawn = Enumerable.Range(0, 400).Select(static _ => CrossGameManager.GetWheel() is var one ? one.RewardItems.IndexOf(one.OfflineWinningItem!) : -1).ToHashSet();
        Assert.DoesNotContain(-1, drawn);
        Assert.True(drawn.Count > 8);
        Assert.False(new BriselReward("another", "", "gold", 5).GrantLocalReward());
        Assert.False(new BriselReward(CrossGameManager.APP_KEY, "", "moon", 5).GrantLocalReward());
    }
}
