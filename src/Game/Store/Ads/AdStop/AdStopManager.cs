using System.Collections;

namespace Game.AdStop;

/// <summary>
/// For who is tired of advertisements between the levels: whoever has ever bought something sees none, and the ad-free pack is made for that. A dialog
/// before some of them tells of it, and the store shows it first. Its price is lower for so many days after the player saw it there.
/// </summary>
public class AdStopManager : Manager<AdStopManager>, IUserBlobCallbacks2
{
    private const string Settings = "adstop_interstitial_";
    private const string StoreSettings = "adstop_pack_";
    private const string LimitedPack = "adstoppack_ltd_a.storeexchange";
    private const string LastingPack = "adstoppack_pst_a.storeexchange";
    private const string FirstSeen = "pack_firsttime_instore";

    /// <summary>Since the program started.</summary>
    public int InterstitialAdsShownInSessionCount { get; private set; }

    /// <summary>0 until he has seen it there.</summary>
    public long AdStopPackShownInStoreFirstTimeStamp { get; private set; }

    public static bool IsAdStopInterstitialEnabled => JXProtoDatabase.GetSetting(Settings + "enabled") == "ON";
    public static int AdStopInterstitialFrequency => OneUnless(JXProtoDatabase.GetSetting(Settings + "frequency"), 0);

    /// <summary>In seconds.</summary>
    public static int AdStopInterstitialDuration => OneUnless(JXProtoDatabase.GetSetting(Settings + "duration"), 0);

    /// <summary>Which picture: the number at the end of "variant_2".</summary>
    public static int AdStopInterstitialUI => OneUnless(StringUtil.ParseInt(((string)JXProtoDatabase.GetSetting(Settings + "ui") ?? "").Split('_')[^1], 0), 2);

    public static bool IsPackInStoreEnabled => JXProtoDatabase.GetSetting(StoreSettings + "store_enabled") == "ON";
    public static int PackLimitedDurationInDays => OneUnless(JXProtoDatabase.GetSetting(StoreSettings + "ltd_duration_days"), 0);

    public static bool IsEligibleForPackInStore() => IsPackInStoreEnabled && IsEligibleAccordingToPaymentThresholds();

    public static bool IsEligibleAccordingToPaymentThresholds() => PlayerPurchaseTracker.Instance.OrNull()?.IsPayer() == false;

    /// <summary>Before the first advertisement, and then before every third, or as often as the frequency says.</summary>
    public bool IsEligibleForInterstitial()
    {
        var (shown, frequency) = (InterstitialAdsShownInSessionCount, AdStopInterstitialFrequency);
        return IsAdStopInterstitialEnabled && (frequency == 0 ? shown == 0 : shown % frequency == 0) && IsEligibleAccordingToPaymentThresholds();
    }

    /// <param name="closed">Comes in any case.</param>
    public void ShowInterstitialDialog(Action? closed) => StartRoutine(Show(closed));

    public void MarkAdStopPackShownInStore()
    {
        if (AdStopPackShownInStoreFirstTimeStamp != 0) return;
        AdStopPackShownInStoreFirstTimeStamp = JXTime.CurrentUnix();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>The exchange that stands for it.</summary>
    public string GetPackToShowInStore() => IsAdStopPackWentToPstState() ? LastingPack : LimitedPack;

    public bool IsAdStopPackWentToPstState() => AdStopPackShownInStoreFirstTimeStamp != 0
        && JXTime.CurrentUnix() >= AdStopPackShownInStoreFirstTimeStamp + (long)PackLimitedDurationInDays * JXTime.SECONDS_IN_A_DAY;

    public BlobSaveDictionary GetBlobDataToSave() => new() { { FirstSeen, AdStopPackShownInStoreFirstTimeStamp } };

    public void RestoreFromBlobData(JsonMap data) => AdStopPackShownInStoreFirstTimeStamp = OrvaneUtil.GetOrDefault(data, FirstSeen, 0L);

    protected override void OnCreated()
    {
        base.OnCreated();
        GameNotifications.OnInterstitialAdShown += OnInterstitialAdShown;
    }

    protected override void OnDestroyed() => GameNotifications.OnInterstitialAdShown -= OnInterstitialAdShown;

    private static int OneUnless(int value, int least) => value < least ? 1 : value;

    private static IEnumerator Show(Action? closed)
    {
        yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<AdStopInterstitialDialog>(), CloseDialog: true);
        closed?.Invoke();
    }

    private void OnInterstitialAdShown() => InterstitialAdsShownInSessionCount++;
}
