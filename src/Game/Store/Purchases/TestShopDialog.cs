/*
 * Shows a purchase that costs nothing and hands the player's decision to a callback, once. Layout
 * has to run before Setup, because it fills the label and picture fields that Setup writes to.
 * Setup takes the item and the callback from its arguments; closing then compares the result with
 * "Buy" and reports true or false.
 */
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
    private PictureWidget _picture = null!;

    public Element Layout() => Dialog("teal", Say("TestShop_Title"), Column(
        16, Space(440, 8),
        Text(Say("TestShop_Body"), TextStyle.Figure.Sized(28)),
        Frame("row", 26, 14, Row(
            22, Icon("coins-pouch", 96).With<PictureWidget>(picture => _picture = picture),
            Column(2, Text("", TextStyle.Figure).With<Label>(label => _item = label), Text("", TextStyle.Lead).With<Label>(label => _price = label)))),
        Text(Say("TestShop_Explained")).Sized(440),
        Space(0, 2),
        Row(16,
            Button("white", Say("TestShop_Cancel"), 160, 68).Named("Cancel").Answers("Close"),
            Button("green", Say("TestShop_Buy"), 220, 68).Named(Buy).OnEnter().Answers(Buy))), 600)
        .CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is [PurchasableItem item, ..])
        {
            // An item without a record has no package: its own name is shown then, and the picture
            // stays as it was laid out.
            var package =
                JXInAppPurchaseUtilities.ProtoInAppPurchaseByPurchasableItemId(item.Id) is { } record ? new IAPPackageModel(record, item, false) : null;
            (_item.Text, _price.Text) = (package?.PackageNameLocalized ?? item.Name ?? "", IAPPackageModel.Gift);
            if (package != null) _picture.PictureName = IAPPackageViewModel.PictureFor(package);
        }

        // A missing callback, or one of another type, becomes null, and Decide then does nothing.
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
        // The field is emptied before the call, so only the first answer counts: after a "Buy" on
        // closing, the false from OnDestroyed finds no callback.
        var decide = _decide;
        _decide = null;
        decide?.Invoke(buys);
    }
}
