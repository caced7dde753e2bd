using static Stage.Ui;

/// <summary>What the garden pass is: nothing is missing without it, and there is twice as much with it.</summary>
public sealed class BattlePassPurchaseDialog(BattlePassContext season) : ModalDialog, IHasLayout
{
    private const float Width = 470;

    public static BattlePassPurchaseDialog Example => new(BattlePassContext.Example);

    public Element Layout()
    {
        var plant = season.Look?.plant ?? "sunflower";
        var words = Column(10, Line(Say("BattlePass_Premium_Headline"), TextStyle.Headline.Sized(27)).Sized(Width), Line(Say("BattlePass_Premium_Body")).Sized(Width), Space(0, 2),
            Gift("gift", Say("BattlePass_Premium_AtOnce", "num", season.Leaves)), Gift(season.Look?.sticker ?? "sticker-star", Say("BattlePass_Premium_Sticker")),
            Gift("chest-gold", Say("BattlePass_Premium_Grand", "num", BattlePassContext.GrandLeaves.Second)),
            Gift("coins-few", Say("+Amount", "n", BattlePassEventManager.PassPackage?.ProtoPackage.currencyAmounts?.Sum(static one => one.Value) ?? 0)), Space(0, 2),
            Button("green", BattlePassEventManager.PassPackage?.PackagePriceLocalized ?? " ", 300, 76).Named("Buy").OnEnter().OnClick(Buy), Text(Say("TestShop_Note"), TextStyle.Note).Sized(Width));
        return Dialog("gold", Say("BattlePass_Premium_Title"), Column(0, Space(0, 26), Row(44, Icon(plant + "-pass", 400), words)), 940).CanClose();
    }

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        HUDTween.RaiseTween(HUDTweenType.disperse);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        HUDTween.RaiseReset(HUDTweenType.disperse);
    }

    private static Element Gift(string picture, string words) => Row(16, Icon(picture, 46).Sized(56, 46), Line(words)).Sized(Width, 50);

    private void Buy()
    {
        if (BattlePassEventManager.PassPackage is not { } package) return;
        StatManager.TrackCount("battlepass", "battlepass_purchase_page", "click_buy", 1);
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
        if (Packages.IsOnline) IAPPackageHelper.iapPackageInstance.OrNull()?.BuyIAPPackge(package);
        else JXGlobals.GetManager<JXGameStateManager>()?.PushGameState<OfflineState>();
    }
}
