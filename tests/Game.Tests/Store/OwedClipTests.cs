using Xunit;

namespace Tests;

/// <summary>The game ends right behind a clip.</summary>
public class OwedClipTests : SyncTest
{
    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void AClipIsPaidOnce(bool isPaid)
    {
        Start("one", 20);
        Await(static () => GlobalHelper.IsOnline);
        GoHome();
        var offer = WatchToEarnDailyRewardManager.Instance!;
        Await(() => offer.Enabled(true, false));
        var gold = Gold;
        JXGameStateManager.Instance!.PushGameState<DailyRewardState>();
        Await(() => isPaid ? Gold > gold : offer.GetWatchCountToday() == 1);
        if (isPaid) Host.Run(1);
        JXBlobIO.Finish();
        Start("one");
        Await(static () => GlobalHelper.IsOnline);
        var owed = WatchToEarnDailyRewardManager.Instance!.GetBlobDataToSave()!;
        Assert.Equal(isPaid ? (2, false) : (0, true), (Gold - gold, Json.Serialize(owed)!.Contains("unpaid_count")));
    }
}
