using System.Collections;
using static Stage.Ui;

/// <summary>After a win: how far an event's jobs have come.</summary>
[TemplateBook]
public sealed class JobsWinCard : EventPostLevelWinWidget
{
    private const float IconSize = 34;
    private const float FillTime = .9f;

    private readonly List<(ProgressBar Bar, float Goal)> _bars = [];

    public static void Register() => Templates.Add("UITemplateFolder/JobsWinCard", static root => Column(0).Add<JobsWinCard>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        var colour = context.CurrentEventInstance?.UIData?.bar ?? "gold";
        Element[] jobs = [.. (context as IHasJobs)?.Tasks.Where(static task => task.Gained > 0).Select(task => Job(task, colour)) ?? []];
        if (jobs.Length == 0)
        {
            Close();
            return;
        }

        Build(jobs);
        PlayWithSheet(Fill());
    }

    private Element Job(EventJob task, string colour)
    {
        float target = task.Target;
        return Row(6, Icon(GenericTaskManager.IconOf(task.Type), IconSize), Column(
            1, Text(QLoc.T2("Dialogs", "SpinTheWheel_Progress", "num", task.taskCollectProgress, "total", task.Target), TextStyle.Figure.Sized(18)),
            Bar(colour, (task.taskCollectProgress - task.Gained) / target, Inside - IconSize - 6, 14).With<ProgressBar>(bar => _bars.Add((bar, task.taskCollectProgress / target)))));
    }

    private IEnumerator Fill()
    {
        foreach (var (bar, goal) in _bars) bar.To(goal, FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
        yield return Wait.Seconds(FillTime);
    }
}
