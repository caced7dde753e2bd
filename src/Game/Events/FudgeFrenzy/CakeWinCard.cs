/*
 * Shows after a win one bar for each job that gained something, filling from the amount before the
 * win to the amount now. Register builds the empty card, Initialize adds the rows and collects
 * their bars, and Fill moves the bars together and then leaves. With no such job the card closes
 * at once.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>After a win: how far the day's jobs have come. It leaves by itself.</summary>
[TemplateBook]
public sealed class CakeWinCard : EventPostLevelWinWidget
{
    private const float BarWidth = 200;
    private const float FillTime = .9f;
    private const float LookTime = 1.4f;

    private readonly List<(ProgressBar Bar, float Goal)> _bars = [];
    private SceneObject _jobs = null!;

    public static void Register() => Templates.Add("UITemplateFolder/CakeWinCard", static root =>
    {
        var card = root.Add<CakeWinCard>();
        root.Add<Panel>();
        root.Add<ScreenCorner>(static place => place.Corner = new(.5f));
        Frame("panel-medium", 22, 12, Column(8).Do(jobs => card._jobs = jobs)).Build(root);
    });

    public override void Initialize(IEventTypeContext context)
    {
        foreach (var task in (context as FudgeFrenzyContext)?.Tasks.Where(static task => task.Gained > 0) ?? [])
        {
            // A float, so that the divisions below keep their fractions: 30 of 60 with 10 just
            // gained runs from .33 to .5.
            float target = task.Target;
            Row(14, Icon(GenericTaskManager.IconOf(task.Type), 54), Bar("violet", (task.taskCollectProgress - task.Gained) / target, BarWidth, 26)
                .With<ProgressBar>(bar => _bars.Add((bar, task.taskCollectProgress / target))).Over(.5f, .5f, Text(QLoc.T2("Dialogs", "FudgeFrenzy_Progress", "num", task.taskCollectProgress, "total", task.Target), TextStyle.Plate.Sized(17).On("violet")))).Build(_jobs);
        }

        Object.IsActive = _bars.Count > 0;
        if (_bars.Count > 0) StartRoutine(Fill());
        else Close();
    }

    private IEnumerator Fill()
    {
        foreach (var (bar, goal) in _bars) bar.To(goal, FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
        // The bars are only started above, so this waits as long as they take.
        yield return Wait.Seconds(FillTime);
        yield return Leave(LookTime);
    }
}
