/*
 * Builds the membership dialog, where one layout serves buyers and members: what is bound to
 * IsSubscribed swaps the two purchase buttons for the expiry date. Setup notes from its first
 * argument whether the player came from his own page, and Buy later picks the view model's
 * purchase method by that. The info button opens or closes a bubble through SubscriptionHelper,
 * below the empty stack that Layout has put into TooltipParent.
 */
using MarzelMatch.Subscription;
using MarzelMatch.Subscription.VM;
using static Stage.Ui;

/// <summary>Marzel holds out the key of the house: what it brings, and what it costs; to a friend of the house, until when it is his.</summary>
[Dialog(ViewModel = typeof(Subscription_MainDialogViewModel))]
public class SubscriptionDialog : ModalDialog, IHidesHud, IHasLayout
{
    private bool _isFromPage;

    /// <summary>There the bubble opens.</summary>
    public SceneObject TooltipParent = null!;

    /// <summary>
    /// TooltipParent is filled while this tree is built, so the info button has nothing to open its
    /// bubble on before that.
    /// </summary>
    public Element Layout() => Dialog("rose", Say("Membership_Title"), Column(
            16, Space(0, 10).Wide(static () => WideSheet.IsNarrow ? 560 : 820),
            Halves(26,
                new Element("Marzel", static box => (box.FixedWidth, box.FixedHeight) = (250, 290)).Add<FigureWidget>(static figure =>
                    {
                        figure.Figure = "marzel";
                        figure.Puppet?.Play("wave");
                    })
                    .Over(1, .45f, Icon("house-key", 92), -24).Over(.5f, 0, Stack().Do(parent => TooltipParent = parent), 60, -10),
                Column(10, SubscriptionPanels.Gifts())),
            Row(16,
                Button("white", Say("Membership_NotNow"), 170, 72).Named("NotNow").Answers("Close", countedAs: "click_close")
                    .ShownIf(nameof(Subscription_MainDialogViewModel.IsSubscribed), true),
                Button(IAPPackageModel.ButtonColour, IAPPackageModel.ButtonText, 300, 72).Named("Buy").OnClick(Buy)
                    .ShownIf(nameof(Subscription_MainDialogViewModel.IsSubscribed), true),
                Column(0,
                    Text("", TextStyle.Figure.Sized(28)).Shows(nameof(Subscription_MainDialogViewModel.GetExpiryDate)),
                    Text(Say("Membership_Until"), TextStyle.Lead))
                    .ShownIf(nameof(Subscription_MainDialogViewModel.IsSubscribed)),
                Press("round-white", Icon("info", 30), 50).Named("About").OnClick(OnClickOpenTooltip)),
            Text(Say("TestShop_Note"), TextStyle.Note)), 940)
        .CanClose("Close", "click_close");

    public void OnClickOpenTooltip() => SubscriptionHelper.OnClickOpenTooltip(TooltipParent, SpeechTooltipTemplates.OfIntro);

    /// <summary>From the player's own page.</summary>
    public static void OpenFromPage() => DoModalOnce<SubscriptionDialog>(true);

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        // True only when the first argument is the bool true, as OpenFromPage passes it.
        // SubscriptionManager.OpenIntroDialog passes nothing, so its purchases count as coming
        // from the intro.
        _isFromPage = setupArgs is [true, ..];
        (Kingdom, Family, Genus) =
            ("subscription", SubscriptionManager.Instance.OrNull()?.SubscriptionsBundleName ?? "", GameProgressManager.GetLastUnlockedLevelName());
        SubscriptionHelper.TrackCount("subscription", "view", "dialog");
    }

    private void Buy()
    {
        // Relies on the view model that the Dialog attribute names being on this object; there is
        // no other way to buy from here.
        var model = Get<Subscription_MainDialogViewModel>()!;
        if (_isFromPage) model.OnBuyButtonClickFromProfile();
        else model.OnBuyButtonClickFromIntroDialog();
    }
}
