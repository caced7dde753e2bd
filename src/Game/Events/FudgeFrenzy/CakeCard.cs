using static Stage.Ui;

/// <summary>Which of the day's jobs has come on in this level, and counts only when it is won. Beside an offer of more moves, pictures say enough.</summary>
[TemplateBook]
public sealed class CakeCard : EventWidget
{
    private PictureWidget _icon = null!;
    private SceneObject _jobs = null!;
    private Label _words = null!;

    public static void Register() => Templates.Add("UITemplateFolder/CakeCard", static root =>
    {
        var card = root.Add<CakeCard>();
        EventCards.Entry(12, 8, Column(
            4,
            Icon("", 48).With<PictureWidget>(icon => card._icon = icon),
            Text("", TextStyle.Body.Sized(17)).With<Label>(words => card._words = words).Sized(114),
            Column(4).Do(jobs => card._jobs = jobs)))
            .Fill(root);
    });

    protected override Label Words => _words;

    protected override void Show()
    {
        _icon.PictureName = Kind.Icon;
        _words.Text = Kind.GetWords(Moment);
        _words.Object.Parent!.IsActive = Moment != EventMoment.DesperateBuy;
        foreach (var task in (Kind.Context as FudgeFrenzyContext)?.Tasks ?? [])
            if (task.InLevelEventItemAmount > 0 && !GenericTaskManager.IsRestricted(task.Type))
                Row(8, Icon(GenericTaskManager.IconOf(task.Type), 38), Text($"+{task.InLevelEventItemAmount}", TextStyle.Figure.Sized(20))).Build(_jobs);
    }
}
