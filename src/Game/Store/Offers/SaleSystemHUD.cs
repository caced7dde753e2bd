using static Stage.Ui;

/// <summary>The way to the sale that runs, with the time that is left. It is there only while one runs.</summary>
public class SaleSystemHUD : Component
{
    private SceneObject _button = null!;
    private Label Title = null!;
    private PictureWidget Icon = null!;
    private bool _hasAskedForIcon;

    private static bool IsRunningNow => IAPSaleHelper.IsSalesSpecialOffer_Enabled(false) || IAPSaleHelper.IsSalesStoreTakeOver_Enabled(false);

    public static Element Layout() => new Element("Sale", static box => (box.FixedWidth, box.FixedHeight) = (84, 96)).Add<SaleSystemHUD>().With<SaleSystemHUD>(static hud =>
        hud._button = Press("square-white", Ui.Icon("rosette-rose", 56).With<PictureWidget>(icon => hud.Icon = icon), 72).Named("SaleButton").OnClick(hud.OnClick)
            .Over(.5f, 1, Chip("white", " ").With<Label>(title => hud.Title = title), 0, 2).Build(hud.Object.AddChild("Place")));

    public void OnClick()
    {
        if (!GameHelper.OnPurchaseOrSpend("Sale", "", -1) || IAPSaleHelper.saleInstance.OrNull() is not { } sales) return;
        sales.OpenIAPSpecialSaleOfferDialog();
        sales.StatTracking("ui_nav", "sale_icon", "sale_icon", "click");
    }

    protected override void OnFirstRun() => CallEvery(0, 1, DoUpdate);

    private void DoUpdate()
    {
        var left = IsRunningNow ? IAPSaleHelper.saleInstance.OrNull()?.GetActiveSale_TimeLeft(true) ?? 0 : 0;
        _button.IsActive = left > 0;
        if (left <= 0) return;
        Title.Text = JXTime.SecondsAsFormattedString(left, 1);
        if (_hasAskedForIcon || !IAPSaleHelper.CheckJXInAppPurchaseManager()) return; // before the shop is open, no sale has a picture
        _hasAskedForIcon = true;
        IAPSaleHelper.saleInstance.OrNull()?.GetCurrentSale_Icon(picture =>
        {
            if (picture != null && Icon.Exists()) Icon.Picture = picture;
        });
    }
}
