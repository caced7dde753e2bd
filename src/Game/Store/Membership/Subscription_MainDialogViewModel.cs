using System.Globalization;

namespace MarzelMatch.Subscription.VM;

/// <summary>The membership wherever it is shown: what it costs, what it brings, and what is left of it today.</summary>
public partial class Subscription_MainDialogViewModel : ViewModelBase
{
    private const string Texts = "Dialogs";

    /// <summary>Shows how many moves there are.</summary>
    public PictureWidget? movesPlaceholder;

    /// <summary>The same in the store.</summary>
    public PictureWidget? coinStoreMovesPlaceHolder;

    /// <summary>He was a member before.</summary>
    public bool SetActivateOrReactivate => Manager.OrNull()?.SubscribedAtLeastOnce == true;

    public string SubscriptionValue => JXProtoDatabase.GetSetting("subscription_value") ?? "";
    public string SubscriptionsPrice => GetSubsBundle() is { } bundle ? AMonth(bundle.PackagePriceLocalized) : "";
    public string OrignalPrice => GetSubsBundle() is { } bundle ? AMonth(bundle.OriginalValue) : "";
    public bool OrignalPriceStatus => GetSubsBundle() is not { PercentOffInt: 0 };
    public string PercentageOff => GetSubsBundle()?.PercentOffInt.ToString(CultureInfo.InvariantCulture) ?? "";
    public bool FiftyPercerntOffOrnNot => GetSubsBundle() is not { PercentOffInt: 50 };

    /// <summary>What came with the last months, with the picture of each thing.</summary>
    public List<KeyValuePair<string, int>> Grid1ItemList => GetSubsBundle() is { } bundle
        ? [.. bundle.ItemsAndCounts.Select(item => KeyValuePair.Create(item.Key, item.Value * (Manager.OrNull()?.RenewalsCountSinceLastRenewal ?? 1)))] : [];

    public bool IsSubscribed => Manager.OrNull()?.Subscribed == true;

    // 0 for who is no member, 1 for who can still have it today, 2 for who has had it
    public int DesperateBuyDialogStatus => Manager.OrNull() is not { Subscribed: true } member ? 0 : member.ExtraMoveReward ? 2 : 1;
    public int OOLBuyDialogStatus => Manager.OrNull() is not { Subscribed: true } member ? 0 : member.InfiniteLifeReward ? 2 : 1;

    public bool DesperateBuySubsActive => SubscriptionManager.IsOnline && Manager.OrNull() is { IsSubscriptionFeatureActiveForMe: true }
        && GameSession.Rack.OrNull()?.RackDef.Kind.OffersMembership != false;

    public int PaymentCompleteTextSelector => (int)(Manager.OrNull()?.PaymentFromScreen ?? PaymentMadeFromScreen.Renewal);

    public string GetExpiryDate => LocaleFormatter.formatDate(JXTime.ToLocalDateTime(Manager.OrNull()?.ExpiryDate ?? 0));

    /// <summary>Until moves and lives are there again.</summary>
    public string GetNextPowerupTime =>
        Manager.OrNull() is { } manager ? JXTime.SecondsAsFormattedString((manager.SubsDate + 1L) * JXTime.SECONDS_IN_A_DAY - manager.DayClock) : "";

    private static SubscriptionManager? Manager => SubscriptionManager.Instance;

    public static IAPPackageModel? GetSubsBundle() => Manager.OrNull()?.FindRewardBundle();

    public void OnTimerUpdate()
    {
        NotifyPropertyChanged(nameof(GetNextPowerupTime));
        NotifyPropertyChanged(nameof(OOLBuyDialogStatus));
        NotifyPropertyChanged(nameof(DesperateBuyDialogStatus));
    }

    protected override void OnCreated() => Initialize(null, null);

    protected override void OnFirstRun()
    {
        ShowMoves(movesPlaceholder);
        ShowMoves(coinStoreMovesPlaceHolder);
        foreach (var name in (string[])[
            nameof(PaymentCompleteTextSelector), nameof(SubscriptionsPrice), nameof(IsSubscribed), nameof(OrignalPrice), nameof(FiftyPercerntOffOrnNot)])
            NotifyPropertyChanged(name);
        JXEngineNotifications.PeriodicUpdate1sec += OnTimerUpdate;
    }

    protected override void OnDestroyed()
    {
        JXEngineNotifications.PeriodicUpdate1sec -= OnTimerUpdate;
        base.OnDestroyed();
    }

    private static string AMonth(string price) => price + " " + QLoc.T2(Texts, "Month");

    /// <summary>Up to five are painted; more keep the badge without a number.</summary>
    private static void ShowMoves(PictureWidget? badge)
    {
        if (badge.Exists() && Manager.OrNull()?.NumMoves is >= 1 and <= 5)
            badge.PictureName = string.Create(CultureInfo.InvariantCulture, $"moves-{Manager!.NumMoves}");
    }
}
