/*
 * Offers the missing sugar for the gold price given to the constructor and merely answers: the buy
 * button yields true, while neither gold nor sugar changes hands in this class.
 */
using static Stage.Ui;

/// <summary>Sugar is missing: it can be had for gold.</summary>
public sealed class SugarMachinePurchaseDialog(int price) : ModalDialog, IAsks<bool>, IHasLayout
{
    public static SugarMachinePurchaseDialog Example => new(25);

    public Element Layout() => Notice("rose", Say("SugarMachine_MoreSugar"), Icon("sugar", 110), Text(Say("SugarMachine_BuyRest")).Sized(440, 64),
            Button("green", Say("Powerup_Buy"), 260, 72, "coin", LocaleFormatter.formatNumber(price)).Answers(true))
        .CanClose().WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));
}
