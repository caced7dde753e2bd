using Game.AdStop;
using Orvane.Ads.Engine;
using Stage;
using Xunit;

namespace Tests;

/// <summary>The ad-free pack, switched on as it would be where advertisements come between the levels.</summary>
public class AdStopTests : GameTest
{
    private readonly FixedTime _clock = new();
    private readonly Dictionary<string, string> _settings = new()
    {
        ["adstop_interstitial_enabled"] = "ON",
        ["adstop_interstitial_frequency"] = "2",
        ["adstop_interstitial_duration"] = "3",
        ["adstop_interstitial_ui"] = "look_3",
        ["adstop_pack_store_enabled"] = "ON",
        ["qade_ad_interstitial_master_enabled"] = "1", ["qade_ad_interstitial_master_ad_max_cap"] = "5", ["qade_ad_interstitial_master_ad_ltnp_decile"] = "-1",
    };

    public AdStopTests()
    {
        WallClock.Provider = _clock;
        JXProtoDatabase.GetSettingRedirect = name => _settings.TryGetValue(name, out var value) ? new ProtoSetting { stringValue = value } : null;
    }

    private static AdStopManager Manager => AdStopManager.Instance!;

    private static int Shown => Manager.InterstitialAdsShownInSessionCount;

    [Fact]
    public void EverySecondAdvertisementHasACountdownBeforeIt()
    {
        NativeInterface.Platform = new ClipTests.Partner();
        StartGame();
        Until(static () => AdManager.Instance is { CanLoadAds: true });
        foreach (var hasDialog in (bool[])[true, false, true])
        {
            var (before, start) = (Shown, StageClock.Now);
            AdManager.Instance!.CreateInterstitialAd(AdManager.SurfacingPoint.AfterLevelAttempt);
            Until(static () => AdManager.Instance!.IsInterstitialAdAvailable);
            InterstitialManager.ShowInterstitialDialog(InterstitialType.QadeAd, InterstitialManager.SurfacingPoint.AfterLevelAttempt);
            Assert.Equal(hasDialog, World.Get<AdStopInterstitialDialog>().Exists());
            if (hasDialog)
                Assert.Equal(
                    (2, "It begins in 3 s"), (World.Get<AdStopInterstitialViewModel>()!.ImageIndex, World.Get<AdStopInterstitialViewModel>()!.TimerText));
            Until(() => Shown == before + 1);
            Assert.InRange(StageClock.Now - start, hasDialog ? 3 : 0, hasDialog ? 4.5f : 1);
        }
    }

    [Theory]
    [InlineData("0", 0, true)]
    [InlineData("0", 1, false)]
    [InlineData("-4", 1, true)]
    [InlineData("3", 2, false)]
    [InlineData("3", 3, true)]
    public void TheFrequencySaysBeforeWhichOnes(string frequency, int shown, bool expected)
    {
        _settings["adstop_interstitial_frequency"] = frequency;
        StartGame();
        for (var i = 0; i < shown; i++) GameNotifications.RaiseOnInterstitialAdShown();
        Assert.Equal(expected, Manager.IsEligibleForInterstitial());
    }

    /// <summary>It stands first, costs more after its days, and is gone with the first purchase.</summary>
    [Fact]
    public void TheStoreShowsThePackToWhoHasNeverPaid()
    {
        StartGame();
        Until(static () => IAPPackageHelper.iapPackageInstance!.IsStoreAvailable());
        Assert.Equal(("adstoppack_ltd_a.storeexchange", 0L), (Manager.GetPackToShowInStore(), Manager.AdStopPackShownInStoreFirstTimeStamp));
        Assert.Equal("adstoppack_ltd_a", OpenStore());
        var seen = Manager.AdStopPackShownInStoreFirstTimeStamp;
        _clock.Now += TimeSpan.FromDays(3.1);
        Assert.Equal("adstoppack_pst_a", OpenStore());
        Assert.Equal(seen, Manager.AdStopPackShownInStoreFirstTimeStamp);
        Manager.RestoreFromBlobData((JsonMap)Json.Deserialize(Json.Serialize(Manager.GetBlobDataToSave()))!);
        Assert.True(Manager.IsAdStopPackWentToPstState());

        IAPPackageHelper.iapPackageInstance!.DoPuchaseFlowEnd("adstoppack_pst_a", null);
        Answer<TestShopDialog>(TestShopDialog.Buy);
        Until(static () => World.Get<IAPCompleteViewModel>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        Click("CarryOn");
        Until(static () => World.Get<AdStopConfirmationDialog>().OrNull()?.Get<JXDialog>() is { IsOpenComplete: true });
        World.Get<AdStopConfirmationDialog>()!.OnOkayCTAPress();
        Until(static () => !JXGameStateManager.Instance!.IsTypeInStack<PurchaseFlowState>());
        Assert.False(Manager.IsEligibleForInterstitial());
        Assert.NotEqual("adstoppack_pst_a", OpenStore());
    }

    private static string OpenStore()
    {
        var store = JXUIManager.Instance!.OpenCustomDialog<IAPStoreViewModel>()!;
        Host.Run(60);
        var first = store.AvailableBundlePackages[0].ItemCode;
        JXUIManager.Instance.CloseDialog(store.Object);
        Until(() => !store.Exists());
        return first;
    }
}
