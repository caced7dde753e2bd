using static Stage.Ui;

/// <summary>
/// How many bars the player has, and the way to open them, or to get one. Unlike other purses it looks into the wallet: what was ever given isn't what is left.
/// </summary>
public sealed class MarzelBarHud : CurrencyWidget
{
    private SceneObject? _open;
    private SceneObject? _more;

    public static Element Layout(bool hasMore = false) => Purse<MarzelBarHud>(
        MarzelBarManager.MARZEL_BAR_ITEM_NAME, MarzelBarManager.MARZEL_BAR_ICON_NAME, hasMore ? 140 : 120, hasMore)
        .With<MarzelBarHud>(static purse => purse.skipTween = true);

    public static Element WithButtons(Action open)
    {
        MarzelBarHud hud = null!;
        open = (Action)CountPress + open;
        return Row(6, Layout(true).OnClick(open).Do(purse => (hud = purse.Get<MarzelBarHud>()!)._more = purse.Find("More")),
            Button("white", QLoc.T("Dialogs", "MarzelBar_Open"), 100, 44).Named("OpenBars").OnClick(open).Do(button => hud._open = button))
            .Shape(static box => box.Pivot = Pivot.Left);
    }

    public override void SetAmount(int amount)
    {
        var owned = InventoryHelper.GetMarzelBarOwned();
        base.SetAmount(owned);
        if (_open.Exists()) _open.IsActive = owned > 0;
        if (_more.Exists()) _more.IsActive = owned == 0;
    }

    private static void CountPress() => StatManager.TrackCount("ui_nav", "map", "daily_bonus", "click", "", $"{StatManager.GetMaxLevelReached()}", 1);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        SetAmount(0);
    }
}
