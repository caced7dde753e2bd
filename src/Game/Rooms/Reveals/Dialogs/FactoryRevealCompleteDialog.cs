using static Stage.Ui;

/// <summary>All levels of a secret are won: the key to it flies to the thing in the room.</summary>
[Dialog(ViewModel = typeof(FactoryRevealDialogViewModel))]
public class FactoryRevealCompleteDialog : ModalDialog, IHidesHud, IHasLayout
{
    public static void OpenExample() => DoModal<FactoryRevealCompleteDialog>("suitcase");

    public Element Layout()
    {
        var model = Object.Get<FactoryRevealDialogViewModel>()!;
        return Dialog("rose", "", Column(16,
                Space(420, 16),
                Icon("", 170).ShowsPicture(nameof(model.CompleteItemIcon)).Do(item => model.CompleteItem = item),
                Text("", TextStyle.Body.Sized(24)).Shows(nameof(model.CompleteDescription)).Sized(420),
                Button("green", Say("factoryReveal_open"), 260, 76).OnEnter().Answers("Close", true)), 540)
            .Title(title =>
                title.Object.Add<UILabelBinder>(static binder => binder.bindProperties = [new(nameof(FactoryRevealDialogViewModel.CompleteTitle))]));
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is [string]) Get<FactoryRevealDialogViewModel>()!.Initialize(null, setupArgs);
    }
}
