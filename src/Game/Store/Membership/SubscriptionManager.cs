/*
 * Holds whether the player is a member, until when, and which of today's gifts are used, for the
 * dialogs to read and mark. OnCreated queues StartupInitializer, which only hooks GameDidLoad;
 * OnGameLoad then reads the settings, listens to the store's events, notes the price and starts
 * Reclaim. Until OnGameLoad has run, the bundle names are empty and FindRewardBundle returns null.
 * The membership state travels through GetBlobDataToSave and RestoreFromBlobData, while moves,
 * hours and bundle names are read from the settings at each load and are not saved.
 */
using System.Collections;
using System.Globalization;
using Orvane.Payments.IAP;

namespace MarzelMatch.Subscription;

/// <summary>
/// Who is a friend of the house, and what he has had of it today. The publisher decides that: the game asks when something was bought, when it starts, and
/// when the time that was paid for is over. As long as nobody answers, everything stays as it is.
/// </summary>
public partial class SubscriptionManager : Manager<SubscriptionManager>, IUserBlobCallbacks2
{
    /// <summary>
    /// Appended to the bundle name from the settings to form the name under which FindRewardBundle
    /// looks the package up.
    /// </summary>
    public const string Pack = "_pack";

    private const string PackageId = "marzelmatch";
    /// <summary>
    /// The +0000 is plain text and converts nothing, so a date has to be in UTC before it is
    /// formatted with this; Text sees to that. The colons are escaped so that no culture can put
    /// its own time separator there.
    /// </summary>
    private const string DateFormat = @"yyyy-MM-ddTHH\:mm\:ss+0000";

    private static readonly string[] _products = [PackageId + ".vevivor_odar_membership", PackageId + ".vevivor_odar_member", PackageId + ".vevivor_odar"];

    private int _numMoves;
    private float _infiniteLifeTime;
    private string _subscriptionsBundleName = "";
    private string _subscriptionRewardBundleName = "";
    private int _daysAfterWhichItIsReclaim = 240;

    private bool _shouldShowRenewDialog;
    private bool _subscribed;
    /// <summary>
    /// A day number, not a time stamp. With 20000 here, the next gifts are due when DayClock
    /// reaches 20001 times the seconds of a day, which is how the dialog computes its countdown.
    /// </summary>
    private int _subsDate;

    /// <summary>What he has had: 1 for the moves, 2 for the time with unlimited lives.</summary>
    private readonly DailyCount _had = new();
    private bool _subscribedAtLeastOnce;
    private bool _hasSeenIntroDialog;
    private SubscriptionInfo? _subscription;

    public static bool IsOnline => GlobalHelper.IsOnline;

    public bool Subscribed => _subscribed;

    /// <summary>The last day that has begun, counted from 1970.</summary>
    public int SubsDate => _subsDate;

    public int NumMoves => _numMoves;

    /// <summary>In hours.</summary>
    public float InfiniteLifeTime => _infiniteLifeTime;

    public bool HasSeenIntroDialog => _hasSeenIntroDialog;
    public bool SubscribedAtLeastOnce => _subscribedAtLeastOnce;

    /// <summary>What the shop sells.</summary>
    public string SubscriptionsBundleName => _subscriptionsBundleName;

    /// <summary>Today's moves are used up.</summary>
    public bool ExtraMoveReward { get; set; }

    /// <summary>Today's time with unlimited lives is used up.</summary>
    public bool InfiniteLifeReward { get; set; }

    /// <summary>
    /// Set by the dialog's buttons before they ask for the purchase, so that the place it was
    /// started from is already known when the terms are asked for.
    /// </summary>
    public bool BuyingFromOom { get; set; }
    public bool BuyingFromOol { get; set; }

    /// <summary>The end of a level waits for what is being bought in the store.</summary>
    public bool PurchaseInProgress { get; set; }

    public bool UseUTCtime { get; private set; }
    public long ExpiryDate { get; private set; }
    public bool ShouldShowFailedDialog { get; private set; }
    public string PriceShownToUser { get; private set; } = "";
    public long RenewalMonthCount { get; private set; }

    /// <summary>So many months came at once: as many packages.</summary>
    public int RenewalsCountSinceLastRenewal { get; private set; } = 1;

    public PaymentMadeFromScreen PaymentFromScreen { get; private set; }

    /// <summary>
    /// A member keeps the feature even when the experiment is switched off. Anybody else needs the
    /// experiment and, besides that, either an earlier purchase or enough levels.
    /// </summary>
    public bool IsSubscriptionFeatureActiveForMe => _subscribed || (InMasterExperiment && (IsPayer || IsUnlockedByLevel));
    public static bool InMasterExperiment => JXProtoDatabase.GetSetting("subscription_feature_master_enabled") > 0;
    public static bool IsPayer => PlayerPurchaseTracker.Instance.OrNull()?.IsPayer() == true;
    /// <summary>
    /// The comparison is strict: with a setting of 20, level 20 is not enough and level 21 is.
    /// Without a progress manager the left side is null, and the comparison gives false.
    /// </summary>
    public static bool IsUnlockedByLevel =>
        GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum() > JXProtoDatabase.GetSetting("subscription_feature_unlock_level");

    /// <summary>By the clock that turns the page for the members; 0 while nobody knows the time.</summary>
    public long DayClock => JXTime.CurrentServerTime == 0 ? 0 : UseUTCtime ? JXTime.CurrentServerTimeWithOffset : JXTime.ServerTimePSTTimezone;

    /// <summary>
    /// Compares whole product ids, prefix included; null is in no entry and gives false.
    /// </summary>
    public static bool IsSubscriptionPack(string? productId) => _products.Contains(productId);

    /// <summary>None until the shop has said what it costs.</summary>
    public IAPPackageModel? FindRewardBundle() =>
        _subscriptionsBundleName == ""
            ? null
            : IAPPackageHelper.iapPackageInstance.OrNull()?.GetUserPurchasableItemByName(_subscriptionRewardBundleName, false);

    /// <summary>
    /// Each key here is read again under the same name in RestoreFromBlobData. Change both
    /// together, or the value falls back to its default at the next restore.
    /// </summary>
    public BlobSaveDictionary GetBlobDataToSave() => new()
    {
        { "sub", _subscribed },
        { "emr", ExtraMoveReward },
        { "ilr", InfiniteLifeReward },
        { "ed", ExpiryDate },
        { "sd", _subsDate },
        { "had", _had.ToString() },
        { "hsid", _hasSeenIntroDialog },
        { "sao", _subscribedAtLeastOnce },
        { "ssrd", _shouldShowRenewDialog },
        { "ssfd", ShouldShowFailedDialog },
        { "info", Write(_subscription) },
        { "rmc", RenewalMonthCount },
        { "mtp", _monthsToPay },
    };

    /// <summary>
    /// A key that is missing gives false, 0 or an empty text, so a blob from before a field existed
    /// still loads. Fields are overwritten and not merged, so what was in memory is lost.
    /// </summary>
    public void RestoreFromBlobData(JsonMap data)
    {
        _subscribed = Read("sub");
        (ExtraMoveReward, InfiniteLifeReward) = (Read("emr"), Read("ilr"));
        ExpiryDate = OrvaneUtil.GetOrDefault(data, "ed", 0L);
        _subsDate = OrvaneUtil.GetOrDefault(data, "sd", 0);
        _had.Restore(OrvaneUtil.GetOrDefault(data, "had", ""));
        (_hasSeenIntroDialog, _subscribedAtLeastOnce) = (Read("hsid"), Read("sao"));
        (_shouldShowRenewDialog, ShouldShowFailedDialog) = (Read("ssrd"), Read("ssfd"));
        // Write stores an empty map when there is no subscription, so an empty map has to become
        // null again here and not an info without content.
        _subscription = data.GetValueOrDefault("info") is JsonMap { Count: > 0 } info ? SubscriptionInfo.FromDictionary(info) : null;
        RenewalMonthCount = OrvaneUtil.GetOrDefault(data, "rmc", 0L);
        // Caps the saved number at MostMonthsAtOnce, so a larger one in the blob cannot bring more
        // months than that.
        _monthsToPay = Math.Min(OrvaneUtil.GetOrDefault(data, "mtp", 0), MostMonthsAtOnce);

        bool Read(string key) => OrvaneUtil.GetOrDefault(data, key, false);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        // Nothing is read from the settings yet; the initializer only hooks the event that does it
        // later.
        JXStartupManager.AddInitializer(StartupInitializer, typeof(JXInAppPurchaseManager));
    }

    protected override void OnDestroyed()
    {
        // These events outlive the manager and would go on calling it. GameDidLoad is taken off
        // here because Listen does not handle it.
        JXEngineNotifications.GameDidLoad -= OnGameLoad;
        Listen(false);
    }

    /// <summary>
    /// Writes the dates as UTC text and the rest as it is, under the keys of
    /// SubscriptionInfoConstants. Null becomes an empty map, which RestoreFromBlobData turns back
    /// into null.
    /// </summary>
    private static BlobSaveDictionary Write(SubscriptionInfo? info) => info is null ? [] : new()
    {
        { SubscriptionInfoConstants.CREATED_AT_KEY, Text(info.CreatedAt) },
        { SubscriptionInfoConstants.EXPIRES_AT_KEY, Text(info.ExpiresAt) },
        { SubscriptionInfoConstants.RENEWED_AT_KEY, Text(info.RenewedAt) },
        { SubscriptionInfoConstants.STARTED_AT_KEY, Text(info.StartedAt) },
        { SubscriptionInfoConstants.UPDATED_AT_KEY, Text(info.UpdatedAt) },
        { SubscriptionInfoConstants.APP_ID_KEY, info.GameSkuId },
        { SubscriptionInfoConstants.ORIGINAL_TRANSACTION_IDENTIFIER_KEY, info.OriginalTransactionIdentifier },
        { SubscriptionInfoConstants.PLAYER_ID_KEY, info.PlayerId },
        { SubscriptionInfoConstants.QID_KEY, info.Qid },
        { SubscriptionInfoConstants.PRODUCT_ID_KEY, info.ProductId },
        { SubscriptionInfoConstants.VENDOR_ID_KEY, info.VendorId },
    };

    /// <summary>
    /// At two hours ahead of UTC, 14:05:09 local time becomes 12:05:09+0000. A date without a kind
    /// is taken as local time by ToUniversalTime.
    /// </summary>
    private static string Text(DateTime date) => date.ToUniversalTime().ToString(DateFormat, CultureInfo.InvariantCulture);

    private IEnumerator StartupInitializer()
    {
        JXEngineNotifications.GameDidLoad += OnGameLoad;
        yield break;
    }

    private void OnGameLoad()
    {
        // The settings come first because the steps below use them: the package name is built from
        // the bundle name, and the price is looked up by that package name.
        _numMoves = JXProtoDatabase.GetSetting("subscription_num_of_moves");
        _infiniteLifeTime = JXProtoDatabase.GetSetting("subscription_infinite_life_time");
        _subscriptionsBundleName = (string?)JXProtoDatabase.GetSetting("subscription_bundle_name") ?? "";
        _subscriptionRewardBundleName = _subscriptionsBundleName + Pack;
        _daysAfterWhichItIsReclaim = JXProtoDatabase.GetSetting("subscription_sec_after_which_reclaim");
        UseUTCtime = JXProtoDatabase.GetSetting("use_UTC_time");
        // The game can load more than once; taking the handlers off first keeps each event from
        // calling its handler twice.
        Listen(false);
        Listen(true);
        // A snapshot that stays empty when the shop has no package yet. The dialogs send it along
        // when they count clicks on the buy button.
        PriceShownToUser = FindRewardBundle()?.PackagePriceLocalized ?? "";
        StartRoutine(Reclaim());
    }

    /// <summary>
    /// Takes the handlers off in either case and adds them again only for true. Removing a handler
    /// that was not added does nothing, so this may be called in any state. A handler added below
    /// also needs its line above, or it stays behind after OnDestroyed.
    /// </summary>
    private void Listen(bool isListening)
    {
        JXEngineNotifications.PeriodicUpdate1sec -= OnTimerUpdate;
        JXInAppPurchaseManager.PurchaseCompleted -= OnPurchaseCompleted;
        JXInAppPurchaseManager.PurchaseRestored -= OnPurchaseReclaimedManually;
        JXInAppPurchaseManager.PurchaseFailed -= FailedPurchase;
        JXInAppPurchaseManager.PurchaseCancelled -= PurchaseCancelled;
        JXInAppPurchaseManager.PurchasePending -= OnPurchaseComesLater;
        JXInAppPurchaseManager.PurchasePendingApprovalOccurred -= OnPurchaseComesLater;
        JXInAppPurchaseManager.PurchaseWarningOccurred -= OnPurchaseComesLater;
        GameNotifications.DesperateBuyDialogOpenedEvent -= OnDesperateBuy;
        SubscriptionReceived -= OnSubscriptionInfoReceived;
        if (!isListening) return;
        JXEngineNotifications.PeriodicUpdate1sec += OnTimerUpdate;
        JXInAppPurchaseManager.PurchaseCompleted += OnPurchaseCompleted;
        JXInAppPurchaseManager.PurchaseRestored += OnPurchaseReclaimedManually;
        JXInAppPurchaseManager.PurchaseFailed += FailedPurchase;
        JXInAppPurchaseManager.PurchaseCancelled += PurchaseCancelled;
        JXInAppPurchaseManager.PurchasePending += OnPurchaseComesLater;
        JXInAppPurchaseManager.PurchasePendingApprovalOccurred += OnPurchaseComesLater;
        JXInAppPurchaseManager.PurchaseWarningOccurred += OnPurchaseComesLater;
        GameNotifications.DesperateBuyDialogOpenedEvent += OnDesperateBuy;
    }
}
