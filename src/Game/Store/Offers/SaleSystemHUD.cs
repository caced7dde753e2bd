using static Stage.Ui;

/// <summary>The way to the sale that runs, with the time that is left. It is there only while one runs.</summary>
public class SaleSystemHUD : Component
{
    private const string Gift = "Gift";

    private SceneObject _button = null!;
    private Label Title = null!;
    private PictureWidget Icon = null!;
    private PictureWidget DynamicIcon = null!;
    private bool _hasAskedForIcon;

    private static bool IsRunningNow => IAPSaleHelper.IsSalesSpecialOffer_Enabled(false) || IAPSaleHelper.IsSalesStoreTakeOver_Enabled(false);

    public static Element Layout() => new Element("Sale", static box => (box.FixedWidth, box.FixedHeight) = (84, 96))
        .Add<SaleSystemHUD>()
        .With<SaleSystemHUD>(static hud =>
            hud._button = Press("square-white", Logo(icon => hud.Icon = icon, overlay => hud.DynamicIcon = overlay, 56), 72)
                .Named("SaleButton")
                .OnClick(hud.OnClick)
                .Over(.5f, 1, Chip("white", " ").With<Label>(title => hud.Title = title), 0, 2).Build(hud.Object.AddChild("Place")));

    /// <summary>The sale's sign. Something may lie on it for a while, such as snow.</summary>
    public static Element Logo(Action<PictureWidget> icon, Action<PictureWidget> overlay, float size) => Ui.Icon("rosette-rose", size).With(icon)
        .Over(.5f, .41f, Ui.Icon("gift", size * .5f).Named(Gift))
        .Over(.5f, .5f, Ui.Icon("rosette-rose", size).With(overlay).Do(static picture => picture.IsActive = false));

    /// <summary>A sale without a sign of its own has the usual one.</summary>
    public static void ShowSign(PictureWidget icon, Picture? picture)
    {
        if (picture == null || !icon.Exists()) return;
        icon.Picture = picture;
        icon.Object.Child(Gift)!.IsActive = false;
    }

    /// <summary>Without a picture nothing lies on the sign.</summary>
    public static void Lay(PictureWidget overlay, Picture? picture)
    {
        if (!overlay.Exists()) return;
        if (picture != null) overlay.Picture = picture;
        overlay.Object.IsActive = picture != null;
    }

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
        Title.Text = Packages.IsOnline ? JXTime.SecondsAsFormattedString(left, 1) : QLoc.T("Dialogs", "DailyBonus_HudOffline");
        if (_hasAskedForIcon || !IAPSaleHelper.CheckJXInAppPurchaseManager()) return; // before the shop is open, no sale has a picture
        _hasAskedForIcon = true;
        if (IAPSaleHelper.saleInstance.OrNull() is not { } sales) return;
        sales.GetCurrentSale_Overlay(picture => Lay(DynamicIcon, picture));
        sales.GetCurrentSale_Icon(picture => ShowSign(Icon, picture));
    }
}
