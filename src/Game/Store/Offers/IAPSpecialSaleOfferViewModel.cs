using static Stage.Ui;

/// <summary>Up to three packages for a short time. It closes by itself when that is over.</summary>
[Dialog]
public class IAPSpecialSaleOfferViewModel : ViewModelBase, IHasLayout
{
    private bool _timerExpired;
    private PictureWidget _background = null!;

    public List<IAPPackageModel> GetSpecialSaleOffers => IAPSaleHelper.saleInstance.OrNull()?.GetActiveSale_SpotPackages() ?? [];
    public string SalesTitle => IAPSaleHelper.saleInstance.OrNull()?.GetActiveSale_Title() is { Length: > 0 } title ? title : Say("SpecialSaleOffer_DefaultTitle");
    public bool ShowMoreButtonVisible => IAPSaleHelper.saleInstance.OrNull() is { CurrentSaleState: SaleStateEnum.saleTakeOver };

    [Observe(ObserveFrequency.Second)]
    public string SalesTimer
    {
        get
        {
            var left = IAPSaleHelper.saleInstance.OrNull()?.GetActiveSale_TimeLeft(false) ?? 0;
            if (left < 1 && IsInitialized && !_timerExpired)
            {
                _timerExpired = true;
                StatManager.TrackCount("dialog", "special_offer", "timer_close", "", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
                JXUIManager.Instance.OrNull()?.CloseDialog(Object, false, true);
            }

            return LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Math.Max(0, left));
        }
    }

    public Element Layout() => Dialog("gold", Say("SpecialSaleOffer_DefaultTitle"), Column(
            18, Space(500, 8),
            Icon("orchard-card", 120).With<PictureWidget>(picture => _background = picture).Do(static picture => picture.IsActive = false),
            Row(14, Text(Say("SpecialSaleOffer_DefaultDesc"), TextStyle.Lead), Timer("").Shows(nameof(SalesTimer))),
            Grid(3, 22).ShowsList<IAPPackageViewModel>(nameof(GetSpecialSaleOffers), PackageCards.Bundle),
            Row(22, Text(Say("TestShop_Note"), TextStyle.Note), Button("white", Say("Store_ShowAll"), 170, 54).Named("ShowMore").Calls(nameof(OnShowMoreButton)).ShownIf(nameof(ShowMoreButtonVisible)))), 1000)
        .Title(static title => title.Object.Add<UILabelBinder>(static binder => binder.bindProperties = [new(nameof(SalesTitle))])).Corner(Close().Calls(nameof(OnCloseButton)));

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        HUDTween.RaiseTween(HUDTweenType.disperse);
        base.Initialize(null, models);
        if (IAPSaleHelper.saleInstance.OrNull() is not { } sales) return;
        sales.GetCurrentSale_Image(picture =>
        {
            if (picture == null || !_background.Exists()) return;
            _background.Picture = picture;
            _background.Object.IsActive = true;
        });
        sales.StatTracking("dialog", "special_offer", "view", "view");
    }

    public void OnCloseButton()
    {
        IAPSaleHelper.saleInstance.OrNull()?.StatTracking("dialog", "special_offer", "special_offer", "click_close");
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
    }

    public void OnShowMoreButton()
    {
        JXUIManager.Instance.OrNull()?.CloseDialog(Object, false, true);
        InventoryHelper.PushOutOfCurrencyState(GameProtoDatabase.GetHardCostCurrencyName());
    }

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
    }

    protected override void OnDestroyed()
    {
        if (IsInitialized) HUDTween.RaiseReset(HUDTweenType.disperse);
        base.OnDestroyed();
    }

    private static string Say(string key) => QLoc.T2(IAPPackageModel.LOCALE_FILE, key);
}
