using System.Globalization;
using static Stage.Ui;

/// <summary>
/// A contest for the seat beside Lumara: somebody else sits there now. Set up with the minutes for which it was the player's, and the gold that he
/// gets for them.
/// </summary>
public sealed class WizardDethroneDialog : ModalDialog, IHasLayout
{
    public Label Description = null!;
    public Label GoldLabel = null!;

    private int _reignMinutes;
    private int _goldAmount;

    public static void OpenExample() => DoModal<WizardDethroneDialog>(20, 5);

    public Element Layout() => Notice(
        "teal",
        Say("WizardEvent_Dethroned_Title"),
        Icon("RackItem_wizard", 150),
        Text("", TextStyle.Lead).With<Label>(words => Description = words).Sized(420),
        Row(8, Icon("coin", 48), Text("", TextStyle.Figure).With<Label>(gold => GoldLabel = gold)), Button("green", Say("OK"), 200, 70).OnEnter().Closes());

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is [int minutes, int gold, ..]) (_reignMinutes, _goldAmount) = (minutes, gold);
        Description.Text = QLoc.T2("Dialogs", "WizardEvent_Dethroned_Description", "num", _reignMinutes, "amount", _goldAmount);
        GoldLabel.Text = string.Create(CultureInfo.InvariantCulture, $"x{_goldAmount}");
    }
}
