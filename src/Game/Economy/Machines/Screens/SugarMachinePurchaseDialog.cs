using static Stage.Ui;

/// <summary>Sugar is missing: it can be had for gold.</summary>
[Dialog(Results = ["Buy", "Close"])]
public sealed class SugarMachinePurchaseDialog : ModalDialog, IHasLayout
{
    private Label CostAmount = null!;

    public Element Layout() => Notice("rose", Say("SugarMachine_MoreSugar"), Icon("sugar", 110), Text(Say("SugarMachine_BuyRest")).Sized(440, 64),
            Button("green", Say("Powerup_Buy"), 260, 72, "coin", "0").OnEnter().Answers("Buy").Do(button => CostAmount = button.Find("Price")!.GetBelow<Label>(true)!))
        .CanClose().WithPurse(CurrencyWidget.Purse<CurrencyWidget>(GameProtoDatabase.GetHardCostCurrencyName(), "coin"));

    /// <summary>The argument is the price.</summary>
    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        CostAmount.Text = LocaleFormatter.formatNumber(setupArgs is [int price, ..] ? price : 0);
    }
}
