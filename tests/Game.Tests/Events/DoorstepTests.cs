using Stage;
using Xunit;

namespace Tests;

/// <summary>A chest every morning, with the publisher's clock.</summary>
public class DoorstepTests : SyncTest
{
    private readonly FixedTime _clock = new() { Now = new(2026, 4, 30, 10, 0, 0, TimeSpan.Zero) };

    private static DailyBonusManagerV3 Step => DailyBonusManagerV3.Instance!;

    private static int Gold => InventoryHelper.GetHardCurrencyOwned();

    protected override void Prepare() => WallClock.Provider = _clock;

    /// <summary>Four weeks without a gap, killed after each chest: each is opened once, each seventh brings a piece, and the fourth piece a whole painting.</summary>
    [Fact]
    public void SevenMorningsMakeAWeekAndFourWeeksAPainting()
    {
        Begin();
        var chests = 0;
        for (var day = 0; day < 28; day++)
        {
            Assert.True(Step.ShouldShowDailyBonusV3());
            if (Step.ClaimCurrentDay().Count > 0) chests++;
            Begin();
            Assert.Equal((day % 7, false), (Step.LastDayStreakWasIncreased, Step.ShouldShowDailyBonusV3()));
            Assert.Empty(Step.ClaimCurrentDay());
            Assert.Equal((day + 1) / 7, Step.PaintingPiecesCollected);
            Pass(1);
        }

        var gold = Gold;
        Assert.Equal(2, Step.ClaimPaintingAndRewards().Count);
        Begin();
        Assert.Empty(Step.ClaimPaintingAndRewards());
        Assert.Equal((28, 1, 0, gold + 60), (chests, Step.PaintingNumber, Step.PaintingPiecesCollected, Gold));
    }

    /// <summary>For gold a broken week goes on with the chest that was missed; without, it begins anew. Either way today's chest can be opened, once.</summary>
    [Theory]
    [InlineData(true, 3)]
    [InlineData(false, 0)]
    public void WhoMissesMorningsMayGoOn(bool pays, int today)
    {
        Begin();
        for (var day = 0; day < 3; day++, Pass(1)) Step.ClaimCurrentDay();
        Pass(10);
        Assert.True(Step.isEligibleForRevive);
        Assert.Empty(Step.ClaimCurrentDay()); // first comes the question
        Assert.Equal(50, Step.GetCurrentReviveCoinCost);
        InventoryHelper.AddItem("currency", "gold", 50);
        var gold = Gold;
        if (pays) Assert.True(Step.HandleReviveCoinPurchase());
        else Step.HandleReviveCancel();
        Begin();
        Assert.Equal((today, false, gold - (pays ? 50 : 0)), (Step.GetCurrentDay(), Step.isEligibleForRevive, Gold));
        Assert.NotEmpty(Step.ClaimCurrentDay());
        Assert.Empty(Step.ClaimCurrentDay());
    }

    private void Pass(int days)
    {
        _clock.Now = _clock.Now.AddDays(days);
        Begin();
    }

    private void Begin()
    {
        Start("one", 20);
        Await(static () => GlobalHelper.IsOnline && JXTime.Instance is { HasReceivedAnyServerTimeUpdate: true });
        Step.CheckAndSetNeededData();
    }
}
