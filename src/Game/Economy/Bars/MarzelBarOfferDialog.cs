/*
 * Asks whether to buy a bar or go to the machines, and answers with a Way; the purchase itself is
 * left to the caller, MarzelBarState. Layout catches the buy button and its price label, which
 * Setup then fills, so the layout has to be built first.
 */
using static Stage.Ui;

/// <summary>There is no bar left: one can be bought, and the machines have some.</summary>
public sealed class MarzelBarOfferDialog : ModalDialog, IHidesHud, IAsks<MarzelBarOfferDialog.Way>, IHasLayout
{
    public enum Way
    {
        /// <summary>
        /// The caller acts on the other two only, so this one leads nowhere.
        /// </summary>
        None = 0,
        Purchase = 1,
        Sugar = 2,
    }

    private SceneObject _buy = null!;
    private Label _price = null!;

    public Element Layout() => Notice(
            "rose", Say("MarzelBarOffer_Title"),
            Icon("marzelbar-closed", 210).Do(static bar => bar.Angle = 8),
            Text(Say("MarzelBarOffer_Text")).Sized(440, 64),
            Row(16, Button("white", Say("MarzelBarOffer_Machines"), 180, 72).Answers(Way.Sugar),
                Button("green", Say("Powerup_Buy"), 220, 72, "coin", "0")
                    .Named("Purchase")
                    .Answers(Way.Purchase)
                    .Do(buy => (_buy, _price) = (buy, buy.Find("Price")!.GetBelow<Label>(true)!))))
        .CanClose("Cancel")
        .WithHelp(static () => DoModal<MarzelBarBenefitsDialog>())
        .WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        // Without a manager the price counts as 0, and that hides the button just as a missing
        // price does.
        var price = MarzelBarManager.Instance.OrNull()?.MarzelBarCurrencyPrice ?? 0;
        (_buy.IsActive, _price.Text) = (price > 0, LocaleFormatter.formatNumber(price));
    }
}
