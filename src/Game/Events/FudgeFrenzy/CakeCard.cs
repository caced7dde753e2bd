using static Stage.Ui;

/// <summary>Which of the day's jobs has come on in this level, and counts only when it is won.</summary>
[TemplateBook]
public sealed class CakeCard : EventWidget
{
    private SceneObject _jobs = null!;
    private Label _words = null!;

    public static void Register() => Templates.Add("UITemplateFolder/CakeCard", static root =>
    {
        var card = root.Add<CakeCard>();
        EventCards.Entry(12, 10,
            Column(6, Text("", TextStyle.Body.Sized(17)).With<Label>(words => card._words = words).Sized(114), Column(4).Do(jobs => card._jobs = jobs)))
            .Fill(root);
    });

    protected override Label Words => _words;

    protected override void Show()
    {
        _words.Text = Kind.GetWords(Moment);
        foreach (var task in (Kind.Context as FudgeFrenzyContext)?.Tasks ?? [])
            if (task.InLevelEventItemAmount > 0 && !GenericTaskManager.IsRestricted(task.Type))
                Row(8, Icon(GenericTaskManager.IconOf(task.Type), 38), Text($"+{task.InLevelEventItemAmount}", TextStyle.Figure.Sized(20))).Build(_jobs);
    }
}
