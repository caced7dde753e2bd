using System.Collections;
using static Stage.Ui;

/// <summary>After a win: how far an event's jobs have come, and what a clip would bring. Where the jobs lead somewhere, a kind derives its own.</summary>
[TemplateBook]
public class JobsWinCard : EventPostLevelWinWidget
{
    private const float IconSize = 34;
    private const float FillTime = .9f;

    private readonly List<(ProgressBar Bar, float Goal)> _bars = [];

    public static void Register() => Templates.Add("UITemplateFolder/JobsWinCard", static root => Column(0).Add<JobsWinCard>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        var colour = context.CurrentEventInstance?.UIData?.bar ?? "gold";
        Element[] jobs = [.. (context as IHasJobs)?.Tasks.Where(static task => task.Gained > 0).Select(task => Job(task, colour)) ?? []];
        IClipOffer? clip = context.WatchToEarn.OrNull() is PostLevelWatchToEarn offer && offer.Enabled() ? offer : null;
        if (jobs.Length == 0 && clip == null)
        {
            Close();
            return;
        }

        var goal = MakeGoal(context);
        Build([.. jobs, goal ?? Space(0), clip == null ? Space(0)
            : goal != null ? ClipFor(clip, FillGoal)
            : MakeClip(clip, context.CurrentEventInstance?.UIData?.icon ?? "")]);
        PlayWithSheet(Fill());
    }

    /// <summary>What the jobs lead to; null where that isn't counted.</summary>
    protected virtual Element? MakeGoal(IEventTypeContext context) => null;

    /// <summary>Comes behind the jobs, and once more behind a clip.</summary>
    /// <param name="gained">For the clip; 0 for the jobs.</param>
    protected virtual IEnumerator FillGoal(int gained)
    {
        yield break;
    }

    private Element Job(EventJob task, string colour)
    {
        float target = task.Target;
        return Row(6, Icon(GenericTaskManager.IconOf(task.Type), IconSize), Column(
            1, Text(QLoc.T2("Dialogs", "SpinTheWheel_Progress", "num", task.taskCollectProgress, "total", task.Target), TextStyle.Figure.Sized(18)),
            Bar(colour, (task.taskCollectProgress - task.Gained) / target, Inside - IconSize - 6, 14)
                .With<ProgressBar>(bar => _bars.Add((bar, task.taskCollectProgress / target)))));
    }

    /// <summary>What it has brought stands there afterwards.</summary>
    private Element MakeClip(IClipOffer clip, string icon)
    {
        SceneObject sign = null!;
        return Column(4, Row(0, Icon(icon, IconSize)).Do(built => sign = built), ClipFor(clip, ShowGain));

        IEnumerator ShowGain(int more)
        {
            sign.DestroyChildren();
            Gain(icon, more).Build(sign);
            yield return sign.Punch(.3f, .5f);
        }
    }

    private IEnumerator Fill()
    {
        foreach (var (bar, goal) in _bars) bar.To(goal, FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
        if (_bars.Count > 0) yield return Wait.Seconds(FillTime);
        if (_bars.Exists(static one => one.Goal >= 1)) JXEngineNotifications.RaiseAudio("TaskCardDone");
        yield return FillGoal(0);
    }
}
