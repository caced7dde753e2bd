using System.Collections;
using static Stage.Ui;

/// <summary>After a win: how far an event's jobs have come. It leaves by itself.</summary>
[TemplateBook]
public sealed class JobsWinCard : EventPostLevelWinWidget
{
    private const float BarWidth = 200;
    private const float FillTime = .9f;
    private const float LookTime = 1.4f;

    private readonly List<(ProgressBar Bar, float Goal)> _bars = [];
    private SceneObject _jobs = null!;

    public static void Register() => Templates.Add("UITemplateFolder/JobsWinCard", static root =>
    {
        var card = root.Add<JobsWinCard>();
        root.Add<Panel>();
        root.Add<ScreenCorner>(static place => place.Corner = new(.5f));
        Frame("panel-medium", 22, 12, Column(8).Do(jobs => card._jobs = jobs)).Build(root);
    });

    public override void Initialize(IEventTypeContext context)
    {
        var colour = context.CurrentEventInstance?.UIData?.bar ?? "gold";
        foreach (var task in (context as IHasJobs)?.Tasks.Where(static task => task.Gained > 0) ?? [])
        {
            float target = task.Target;
            Row(14, Icon(GenericTaskManager.IconOf(task.Type), 54), Bar(colour, (task.taskCollectProgress - task.Gained) / target, BarWidth, 26)
                .With<ProgressBar>(bar => _bars.Add((bar, task.taskCollectProgress / target))).Over(.5f, .5f, Text(QLoc.T2("Dialogs", "Event_Gathered", "num", task.taskCollectProgress, "total", task.Target), TextStyle.Plate.Sized(17).On(colour)))).Build(_jobs);
        }

        Object.IsActive = _bars.Count > 0;
        if (_bars.Count > 0) StartRoutine(Fill());
        else Close();
    }

    private IEnumerator Fill()
    {
        foreach (var (bar, goal) in _bars) bar.To(goal, FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
        yield return Wait.Seconds(FillTime);
        yield return Leave(LookTime);
    }
}
