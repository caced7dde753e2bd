using Stage;
using Xunit;

namespace Tests;

/// <summary>The question about tracking and the clip before it, switched on as it would be where there are advertisers.</summary>
public class AdTrackingTests : GameTest
{
    private readonly Dictionary<string, string> _settings = new()
    {
        ["idfa_w2e_enabled"] = "1", ["marzelmatch_idfa_level_lock"] = "0", ["idfa_playerCount"] = "12,000", ["w2e_master_DailyReward_Level_Lock"] = "0",
    };

    public AdTrackingTests() =>
        JXProtoDatabase.GetSettingRedirect = name => _settings.TryGetValue(name, out var value) ? new ProtoSetting { stringValue = value } : null;

    private static AdTrackerManager Manager => AdTrackerManager.Instance!;

    private static JXGameStateManager States => JXGameStateManager.Instance!;

    /// <summary>One a day; without a clip the card shows nothing, and the try counts.</summary>
    [Fact]
    public void TheClipPaysOnce()
    {
        StartGame();
        ShowCard();
        Assert.Equal((false, 1), (World.Get<IdfaWatchToEarnDialog>().Exists(), Manager.CurrentW2EMotdAttemptCount));
        Until(static () => RewardedAdManager.Instance.OrNull()?.QadeAdsAvailable() == true, 7200);
        ShowCard();
        Until(static () => World.Get<IdfaWatchToEarnDialog>()?.Get<JXDialog>() is { IsOpenComplete: true });
        var gold = InventoryHelper.GetHardCurrencyOwned();
        Click("Watch");
        World.Get<IdfaWatchToEarnDialog>()!.OnClickWatchToEarn(); // while the clip plays
        Answer<WatchToEarnCongratsDialog>("OK");
        Until(static () => States.CurrentState is not IdfaWatchToEarnAdState);
        Assert.Equal((5, true, false), (InventoryHelper.GetHardCurrencyOwned() - gold, Manager.HasSeenW2EMotd, World.Get<IdfaWatchToEarnDialog>().Exists()));
        Assert.False(Manager.AreAdsAvailable());
    }

    /// <summary>After so many answers the game itself asks no more.</summary>
    [Fact]
    public void EachAnswerCountsUntilThereWereEnough()
    {
        StartGame();
        Until(static () => Packages.IsOnline);
        var before = States.CurrentState;
        foreach (var (answer, count) in ((string, int)[])[("accept", 1), ("Close", 2)])
        {
            Manager.ShowPromptAfterW2E();
            Answer<AdTrackerSoftPrompt>(answer);
            Until(() => States.CurrentState == before);
            Assert.Equal(count, Manager.SoftPromptSeenCount);
        }

        Manager.ShowPromptAfterW2E();
        Assert.Equal(before, States.CurrentState);
    }

    /// <summary>Another machine's count travels along unchanged, and this one begins with its own.</summary>
    [Fact]
    public void EachMachineHasItsOwnCount()
    {
        StartGame();
        var other = new JsonMap { ["softPromptSeenCount"] = 3L, ["softPromptLastSeenTimestamp"] = 77L };
        for (var i = 0; i < 2; i++) Manager.RestoreFromBlobData(new JsonMap { ["elsewhere"] = other, ["seenW2eMotd"] = true, ["motdAttemptCount"] = 4L });
        var saved = (JsonMap)Json.Deserialize(Json.Serialize(Manager.GetBlobDataToSave()))!;
        Assert.Equal((0, 4, 4), (Manager.SoftPromptSeenCount, Manager.CurrentW2EMotdAttemptCount, saved.Count));
        Assert.Equal(Json.Serialize(other), Json.Serialize(saved["elsewhere"]));
    }

    private static void ShowCard()
    {
        InterstitialManager.ShowInterstitialDialog(InterstitialType.IDFAW2E, InterstitialManager.SurfacingPoint.Map);
        Host.Run(5);
    }
}
