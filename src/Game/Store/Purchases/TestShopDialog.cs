using Orvane.Payments.IAP;
using static Stage.Ui;

/// <summary>Says that nothing is charged, and asks whether the player buys all the same. Its answer is "Buy", or nothing.</summary>
[Dialog(Results = [Buy])]
public class TestShopDialog : ModalDialog, IHasLayout
{
    public const string Buy = "Buy";

    private Action<bool>? _decide;
    private Label _item = null!;
    private Label _price = null!;

    public Element Layout() => Dialog("gold", Say("TestShop_Title"), Column(
        14, Space(480, 8),
        Text("", TextStyle.Lead).With<Label>(label => _item = label),
        Text("", TextStyle.Figure.Sized(44)).With<Label>(label => _price = label),
        Text(Say("TestShop_Body")),
        Space(0, 2),
        Button("green", Say("TestShop_Buy"), 260, 72).Named(Buy).OnEnter().Answers(Buy)), 600).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is [PurchasableItem item, ..]) (_item.Text, _price.Text) = (item.Name ?? "", item.DisplayPrice ?? "");
        _decide = setupArgs.ElementAtOrDefault(1) as Action<bool>;
    }

    public override void OnClose()
    {
        base.OnClose();
        Decide(Result == Buy);
    }

    /// <summary>Whatever took it away, the purchase must not wait for ever.</summary>
    protected override void OnDestroyed() => Decide(false);

    private void Decide(bool buys)
    {
        var decide = _decide;
        _decide = null;
        decide?.Invoke(buys);
    }
}
