using static Stage.Ui;

/// <summary>Marzel explains something, one sentence at a time. Tutorials choose the sentences, and tell him by triggers what to do meanwhile.</summary>
[Dialog(ViewModel = typeof(IntroViewModel))]
public class IntroDialog : ModalDialog, IHasLayout
{
    private const string Figure = "Scene/Figure";
    private const string Bubble = "Scene/Speech";
    private const float FigureHeight = 300;

    /// <summary>So far that the lower edge hides him.</summary>
    private const float Below = 380;

    public Animator _anim = null!;
    public IntroViewModel _vm = null!;

    public static void OpenExample() => DoModal<IntroDialog>()?.SetText("Telegram_Body");

    public Element Layout() => new Element("Scene").Loose()
        .Do(scene =>
        {
            scene.AddChild("Figure", static place =>
            {
                place.LocalPosition = new(-210, -UiRoot.UsualHeight / 2 + 50, 0);
                place.Add<FigureWidget>(static figure => (figure.Figure, figure.Pivot, figure.Height) = ("marzel", Pivot.Bottom, FigureHeight));
                place.Add<TitleFigure>();
            });
            Speech("", 460, .12f)
                .Shows(nameof(IntroViewModel.Text))
                .ShownIf(nameof(IntroViewModel.HasText))
                .Named("Speech")
                .Do(static bubble => bubble.LocalPosition = new(90, 70, 0))
                .Build(scene);
            scene.Parent!.Add<Animator>(animator => (_anim, animator.Table) = (animator, Motion));
        });

    /// <summary>"next" before another sentence, "look" to let the camera go, "leave" at the end.</summary>
    private static AnimatorTable Motion => new AnimatorTable(
            new("Away", new Clip("Away", .01f).Move(Figure, (0, 0, -Below)).Scale(Bubble, (0, .01f))),
            new(
                "Coming",
                new Clip("Coming" + JXDialog.ANIMATOR_INTRO_ID, .5f)
                    .Between(Ease.OutBack)
                    .Move(Figure, (0, 0, -Below), (.35f, 0, 0))
                    .Scale(Bubble, (0, .01f), (.3f, .01f), (.5f, 1)),
                "Talking"),
            new("Talking"),
            new("Next", new Clip("Next", .25f).Between(Ease.OutBack).Scale(Bubble, (0, .7f), (.25f, 1)), "Talking"),
            new("Looking", new Clip("Looking", .1f).Call(0, nameof(TriggerCameraEvent)), "Talking"),
            new("Going", new Clip("Going" + JXDialog.ANIMATOR_OUTRO_ID, .3f).Scale(Bubble, (0, 1), (.15f, .01f)).Move(Figure, (0, 0, 0), (.3f, 0, -Below))),
            new("Leaving",
                new Clip("Leaving", .3f).Scale(Bubble, (0, 1), (.15f, .01f)).Move(Figure, (0, 0, 0), (.3f, 0, -Below)).Call(.3f, nameof(CloseDialogEvent))))
        .On(JXDialog.ANIMATOR_INTRO_ID, "Coming").On(JXDialog.ANIMATOR_OUTRO_ID, "Going").On("next", "Next").On("look", "Looking").On("leave", "Leaving");

    public void SetText(string? textKey) => _vm.Text = string.IsNullOrEmpty(textKey) ? "" : QLoc.T2("Dialogs", textKey);

    public void SendTrigger(string? trigger)
    {
        if (!string.IsNullOrEmpty(trigger)) _anim.SetTrigger(trigger);
    }

    public void CloseDialogEvent() => Dialogs.Close(this, immediately: true);

    public void TriggerCameraEvent() => RackNotifications.Shown.RaiseTriggerAnim("camera", "start");

    protected override void OnCreated() => _vm = Get<IntroViewModel>()!;
}
