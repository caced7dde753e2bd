using static Stage.Ui;

/// <summary>A secret whose levels are still to be won. It stands in the dialog of the level bar, in place of what a level asks for.</summary>
[Dialog(ViewModel = typeof(FactoryRevealDialogViewModel))]
public class FactoryRevealDialog : ModalDialog, IHidesHud, IHasLayout, IHardwareBackButtonHandler
{
    private const float Place = 92;

    /// <summary>Above the row of its levels.</summary>
    public static void BuildInto(SceneObject row, string revealId) => Templates.Build("Reveal", root =>
    {
        root.LocalPosition = new(0, Place, 0);
        root.Add<Panel>();
        var model = root.Add<FactoryRevealDialogViewModel>();
        root.Add<FactoryRevealDialog>();
        Sheet(model).Build(root);
    }, row).Get<FactoryRevealDialogViewModel>()!.Initialize(null, [revealId]);

    public static void OpenExample() => DoModal<FactoryRevealDialog>("suitcase");

    public Element Layout() => Sheet(Object.Get<FactoryRevealDialogViewModel>()!);

    /// <summary>Not while a lesson leads the way.</summary>
    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        if (FTUEManager.IsFTUEActive) flags.CloseDialogInEngine = false;
    }

    private static Element Sheet(FactoryRevealDialogViewModel model) => Frame("panel-large", 40, 26, Row(26,
            Icon("", 150).ShowsPicture(nameof(model.CompleteItemIcon)),
            Column(10,
                Space(360, 24),
                Text("", TextStyle.Body.Sized(24))
                    .Do(static text =>
                        text.Add<UILocLabelBinder>(static binder =>
                            (binder.locPackage, binder.useKeyProperty, binder.locKeyProperty) = ("Dialogs", true, nameof(model.Description))))
                    .Sized(360),
                Text("", TextStyle.Lead).Shows(nameof(model.ItemCount)),
                Row(16).ShowsList<FactoryRevealDialogRewardCell>(nameof(model.Rewards), RevealRewards.Cell),
                Button("green", QLoc.T("Dialogs", "Play"), 230, 76).Named("Play").OnEnter().Calls(nameof(model.OnPlayLevel)))))
        .Named("Sheet").Add<HitArea>()
        .Over(.5f, 0, Ribbon("rose", "", 56).Shows(nameof(model.Title)), 0, 10);
}
