using static Stage.Ui;

/// <summary>Up to three packages for a short time. It closes by itself when that is over.</summary>
[Dialog]
public class IAPSpecialSaleOfferViewModel : ViewModelBase, IHidesHud, IHasLayout
{
    private bool _timerExpired;
    private PictureWidget _background = null!;

    /// <summary>At the left and right of the sale's words, each with what lies on it.</summary>
    private readonly List<PictureWidget> _icons = [], _overlays = [];

    public List<IAPPackageModel> GetSpecialSaleOffers => IAPSaleHelper.saleInstance.OrNull()?.GetActiveSale_SpotPackages() ?? [];
    public string SalesTitle =>
        IAPSaleHelper.saleInstance.OrNull()?.GetActiveSale_Title() is { Length: > 0 } title ? title : Say("SpecialSaleOffer_DefaultTitle");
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
                Dialogs.Close(this, immediately: true);
            }

            return LocaleFormatter.formatRelativeTimeRoundedToTwoUnits(Math.Max(0, left));
        }
    }

    public Element Layout() => Dialog("gold", Say("SpecialSaleOffer_DefaultTitle"), Column(
            18, Space(500, 8),
            Icon("orchard-card", 120).With<PictureWidget>(picture => _background = picture).Do(static picture => picture.IsActive = false),
            Row(14, Logo(), Text(Say("SpecialSaleOffer_DefaultDesc"), TextStyle.Lead).ShownIf(nameof(ShowMoreButtonVisible), true),
                Timer("").Shows(nameof(SalesTimer)), Logo()),
            Grid(3, 22).ShowsList<IAPPackageViewModel>(nameof(GetSpecialSaleOffers), PackageCards.Bundle),
            Row(22,
                Text(Say("TestShop_Note"), TextStyle.Note),
                Button("white", Say("Store_ShowAll"), 170, 54).Named("ShowMore").Calls(nameof(OnShowMoreButton)).ShownIf(nameof(ShowMoreButtonVisible)))), 1000)
        .Title(static title => title.Object.Add<UILabelBinder>(static binder => binder.bindProperties = [new(nameof(SalesTitle))]))
        .Corner(Close().Calls(nameof(OnCloseButton)));

    public override void Initialize(ViewModelBase? parent, object?[]? models)
    {
        base.Initialize(null, models);
        if (IAPSaleHelper.saleInstance.OrNull() is not { } sales) return;
        sales.GetCurrentSale_Icon(picture =>
        {
            foreach (var icon in _icons.Where(static icon => icon.Exists()))
            {
                SaleSystemHUD.ShowSign(icon, picture);
                icon.Object.IsActive = true;
            }
        });
        sales.GetCurrentSale_Overlay(picture => _overlays.ForEach(overlay => SaleSystemHUD.Lay(overlay, picture)));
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
        Dialogs.Close(this);
    }

    public void OnShowMoreButton()
    {
        Dialogs.Close(this, immediately: true);
        InventoryHelper.PushOutOfCurrencyState(GameProtoDatabase.GetHardCostCurrencyName());
    }

    protected override void OnFirstRun()
    {
        if (!IsInitialized) Initialize(null, null);
    }

    private Element Logo() => SaleSystemHUD.Logo(_icons.Add, _overlays.Add, 44).Do(static logo => logo.IsActive = false);

    private static string Say(string key) => QLoc.T2(IAPPackageModel.LOCALE_FILE, key);
}
