using Orvane.Payments.IAP;
using Stage;
using Xunit;

namespace Tests;

/// <summary>
/// What a sheet says depends on how far the player is. So all are opened in games that stand at different places; a text or a picture that is missing
/// there is an error.
/// </summary>
public class EverySheetTests : HomeTest
{
    [Theory]
    [InlineData("on the first evening", 3, 4)]
    [InlineData("in all events", 12, 30)]
    [InlineData("after all events", 12, 30)]
    [InlineData("past the last level, as a member with letters", 30, 61)]
    public void NoSignIsEmpty(string when, int things, int level)
    {
        GoHome(things, SocketManager.SOCKET_ZONE_1);
        GameProgressManager.Instance!.DebugUnlockLevelsUpTo(level);
        if (when.EndsWith("events", StringComparison.Ordinal))
        {
            EventSteps.Begin([.. JXProtoDatabase.GetDataByType<ProtoEventInstance>(false)!.Keys]);
            foreach (var kind in EventManager.Instance!.GetAllEventManagers()) kind.GetState()?.StartEventIfEligible();
            Host.Run(60);
            if (when.StartsWith("after", StringComparison.Ordinal)) EventSteps.Begin("over");
            Host.Run(60);
        }

        if (when.StartsWith("past", StringComparison.Ordinal))
        {
            MarzelMatch.Subscription.SubscriptionManager.Instance!.SetSubscription(
                SubscriptionInfo.FromDictionary(new JsonMap { [SubscriptionInfoConstants.EXPIRES_AT_KEY] = DateTime.UtcNow.AddYears(9).ToString("O") }));
            Assert.True(MarzelMatch.Subscription.SubscriptionManager.Instance.Subscribed);
            foreach (var type in Enum.GetValues<InboxItemType>()) InboxManager.Instance!.AddInboxItem("7", type, 2);
        }

        List<string> faults = [.. TakeErrors()];
        foreach (var name in EveryDialogTests.All.Select(static row => row.Data))
        {
            DialogTemplates.Open(name);
            Host.Run(30);
            foreach (var dialog in JXUIManager.Instance!.GetOpenDialogs()) JXUIManager.Instance.CloseDialog(dialog.Object);
            Host.Run(20);
            faults.AddRange(TakeErrors().Select(error => $"{name}: {error}"));
        }

        Assert.Empty(faults);
    }

    /// <summary>
    /// Whoever wants to look at a sheet opens it by its name, in the console or the gallery. One that shows what its opener tells it has an example.
    /// </summary>
    [Fact]
    public void NoneIsEmptyForWhoOnlyLooks()
    {
        GoHome(12, "socketZone_02");
        FullestHomeTests.Fill();
        List<string> empty = [];
        foreach (var name in EveryDialogTests.All.Select(static row => row.Data))
        {
            CloseSheets();
            var sheet = DialogTemplates.Open(name);
            Host.Run(90);
            if (sheet.Exists() && SeenFaults.IsEmpty(sheet)) empty.Add(name); // one that has nothing to tell now has closed itself
        }

        string[] inLevels = ["GamePauseDialog", "PostLevelOutOfMovesDialog", "PostLevelWinDialog"];
        string[] pictures = ["FudgeFrenzyLayerDialog", "SimpleVideoDialog"];
        string[] afterNews = ["DLCDialogViewModel", "ZuzuvevedezUrizivLeaderboardViewModel"]; // of the content, of the contest's crew
        Assert.Equal("", string.Join(' ', empty.Except([.. inLevels, .. pictures, .. afterNews])));
    }
}
