using static Stage.Ui;

/// <summary>What the garden pass is: nothing is missing without it, and there is twice as much with it.</summary>
public sealed class BattlePassPurchaseDialog(BattlePassContext season) : ModalDialog, IHidesHud, IHasLayout
{
    /// <summary>Its result when the player goes on to pay.</summary>
    public const string Bought = "Buy";

    private const float Width = 470;

    public static BattlePassPurchaseDialog Example => new(BattlePassContext.Example);

    public Element Layout()
    {
        var words = Column(
            10,
            Line(Say("BattlePass_Premium_Headline"), TextStyle.Headline.Sized(27)).Sized(Width),
            Line(Say("BattlePass_Premium_Body")).Sized(Width),
            Space(0, 2),
            Gift("gift", Say("BattlePass_Premium_AtOnce", "num", season.CurrMilestoneTier)), Grand(BattlePassContext.GetGrandRewardTiers().First),
            Grand(BattlePassContext.GetGrandRewardTiers().Second),
            Gift("coins-few", Say("+Amount", "n", BattlePassEventManager.PassPackage?.ProtoPackage.currencyAmounts?.Sum(static one => one.Value) ?? 0)),
            Space(0, 2),
            Button(IAPPackageModel.ButtonColour, IAPPackageModel.ButtonText, 300, 76).Named("Buy").OnClick(Buy),
            Text(Say("TestShop_Note"), TextStyle.Note).Sized(Width));
        return Dialog("gold", Say("BattlePass_Premium_Title"), Column(0, Space(0, 26), Halves(44, Icon(season.PassPicture, 400), words)), 940).CanClose();
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        if (Result != Bought) Track("click_close");
    }

    /// <summary>What hangs there; gold for who has it already.</summary>
    private Element Grand(int tier) =>
        season.GetRewardByTier(tier, true) is not { } reward ? Space(0) : Gift(RewardCards.PictureOf(reward), reward.RewardType switch
        {
            GameRewardType.Theme => Say("BattlePass_ZAZReward2"),
            GameRewardType.Sticker => Say("BattlePass_EOSreward1"),
            _ => Say("+Amount", "n", reward.Quantity),
        }, reward.RewardType == GameRewardType.Theme ? 34 : 46);

    private static Element Gift(string picture, string words, float height = 46) => Row(16, Icon(picture, height).Sized(56, 46), Line(words)).Sized(Width, 50);

    /// <summary>Whoever thinks better of it at the till is back at the flower.</summary>
    private void Buy()
    {
        if (BattlePassEventManager.PassPackage is not { } package) return;
        if (!Packages.IsOnline)
        {
            JXGameStateManager.Instance.OrNull()?.PushGameState<OfflineState>();
            return;
        }

        Track("click_buy");
        Result = Bought;
        Dialogs.Close(this);
        IAPPackageHelper.iapPackageInstance.OrNull()?.DoPuchaseFlowEnd(package.ItemCode, (isBought, _) =>
        {
            if (!isBought && season.manager.OrNull() is BattlePassEventManager kind) kind.ShowEventMainDialog();
        });
    }

    private void Track(string phylum) =>
        StatManager.TrackCount(
            "battlepass", "battlepass_purchase_page", phylum, "", season.Bucket, $"{StatManager.GetMaxLevelReached()}", season.GetMilestoneForStats(), 1);
}
