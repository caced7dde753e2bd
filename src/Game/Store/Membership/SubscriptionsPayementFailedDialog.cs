using MarzelMatch.Subscription.VM;
using static Stage.Ui;

/// <summary>The membership is over, or didn't begin. It can be had again.</summary>
[Dialog(ViewModel = typeof(Subscription_MainDialogViewModel))]
public class SubscriptionsPayementFailedDialog : ModalDialog, IHidesHud, IHasLayout
{
    public Element Layout() => Notice(
            "rose", Say("Membership_Failed_Title"), Icon("house-key", 120), Text(Say("Membership_Failed_Body"), TextStyle.Lead),
            Row(16, Button("white", Say("Membership_NotNow"), 170, 72).Named("NotNow").Answers("Close").OnClick(GoBack),
                Button(IAPPackageModel.ButtonColour, IAPPackageModel.ButtonText, 280, 72).Named("Buy")
                    .Calls(nameof(Subscription_MainDialogViewModel.OnBuyButtonFromPaymentFailed))),
            Text(Say("TestShop_Note"), TextStyle.Note))
        .Corner(Close().Answers("Close", true).OnClick(GoBack));

    /// <summary>Out of a level, if there is one.</summary>
    private static void GoBack()
    {
        if (TransitionManager.Instance.OrNull() is not { IsGameState: true } transitions) return;
        transitions.LoadLevels = true;
        transitions.ToggleBetweenGameAndOtherStates(null);
    }
}
