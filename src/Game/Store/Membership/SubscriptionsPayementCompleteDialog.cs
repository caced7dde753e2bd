using Game.Subscription.VM;
using MarzelMatch.Subscription.VM;
using static Stage.Ui;

/// <summary>Thanks for the membership, or for another month of it. Its only way out gives what the player has waited for.</summary>
[Dialog(ViewModel = typeof(Subscription_MainDialogViewModel))]
public class SubscriptionsPayementCompleteDialog : ModalDialog, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    private static readonly string[] _reasons = ["Renewal", "Store", "Moves", "Lives"];

    private Subscription_MainDialogViewModel Model => Get<Subscription_MainDialogViewModel>()!;

    public Element Layout()
    {
        var reason = _reasons[Object.Get<Subscription_MainDialogViewModel>()!.PaymentCompleteTextSelector];
        return Notice(
            "rose", Say("Membership_Title"), Icon("house-key", 130),
            Text(Say("Membership_Thanks_" + reason), TextStyle.Lead),
            Row(18).ShowsList<SubscriptionReward_ViewModels>(nameof(Subscription_MainDialogViewModel.Grid1ItemList), static () => Column(
                2,
                Icon("", 54).ShowsPicture(nameof(SubscriptionReward_ViewModels.IconName)),
                Text("", TextStyle.Figure.Sized(22)).Shows(nameof(SubscriptionReward_ViewModels.Amount)))),
            Button("green", Say("Membership_Collect_" + reason), 260, 72)
                .Named("Collect")
                .OnEnter()
                .Calls(nameof(Subscription_MainDialogViewModel.CollectButtonFunctionality)));
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags) => flags.BackButtonEnabled = flags.CloseDialogInEngine = flags.ReportDialogDismissed = false;

    /// <summary>Whatever closed it: a level may be waiting.</summary>
    public override void OnClose()
    {
        base.OnClose();
        Model.CollectButtonFunctionality();
    }
}
