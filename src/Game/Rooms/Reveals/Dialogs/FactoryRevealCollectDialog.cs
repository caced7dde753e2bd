using static Stage.Ui;

/// <summary>A secret is open, and what was in it is the player's.</summary>
[Dialog(ViewModel = typeof(FactoryRevealDialogViewModel))]
public class FactoryRevealCollectDialog : ModalDialog, IHasLayout
{
    public static void OpenExample() => DoModal<FactoryRevealCollectDialog>("suitcase");

    public Element Layout()
    {
        var model = Object.Get<FactoryRevealDialogViewModel>()!;
        return Dialog("gold", "", Column(18,
                Space(460, 16),
                Text("", TextStyle.Body.Sized(24)).Shows(nameof(model.CollectDescription)).Sized(460),
                Row(24).ShowsList<FactoryRevealDialogRewardCell>(nameof(model.Rewards), RevealRewards.Cell),
                Button("green", Say("factoryReveal_take"), 260, 76).OnEnter().Calls(nameof(model.OnCollectRewards)).Answers("Close", true)), 580)
            .Title(title => title.Object.Add<UILabelBinder>(static binder => binder.bindProperties = [new(nameof(FactoryRevealDialogViewModel.CollectTitle))]))
            .Do(RevealRewards.AddFlight);
    }

    /// <summary>Whoever closes it without taking anything gets it all the same.</summary>
    private void OnDialogClosing() => Get<FactoryRevealDialogViewModel>()!.OnCollectRewards();
}
