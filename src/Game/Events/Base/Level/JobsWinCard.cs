using System.Collections;
using static Stage.Ui;

/// <summary>
/// After a win: of an event's jobs the one that is nearest to its end, and what a clip would bring. Where the jobs lead somewhere, a kind derives its own.
/// </summary>
[TemplateBook]
public class JobsWinCard : EventPostLevelWinWidget
{
    private const float FillTime = .9f;

    private string _icon = "";

    public static void Register() => Templates.Add("UITemplateFolder/JobsWinCard", static root => Column(0).Add<JobsWinCard>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        var look = context.CurrentEventInstance?.UIData;
        _icon = look?.icon ?? "";
        var job = (context as IHasJobs)?.Tasks.Where(static task => task.Gained > 0).MaxBy(static task => task.taskCollectProgress / (float)task.Target);
        IClipOffer? clip = context.WatchToEarn.OrNull() is PostLevelWatchToEarn offer && offer.IsOffered(true) ? offer : null;
        if (job == null && clip == null)
        {
            Close();
            return;
        }

        Build(ClipFor(clip, gained => ShowGoal(context, gained) ?? ShowGain(gained)));
        if ((ShowGoal(context, 0) ?? (job != null ? ShowJob(job, look?.bar ?? "gold") : null)) is { } show) PlayWithSheet(show);
        else Put(_icon, Space(0));
    }

    /// <summary>What the jobs lead to stands there from now on, and moves as the answer says; null when there is nothing to tell of it.</summary>
    /// <param name="gained">For the clip; 0 for the jobs.</param>
    protected virtual IEnumerator? ShowGoal(IEventTypeContext context, int gained) => null;

    private IEnumerator ShowJob(EventJob job, string colour)
    {
        ProgressBar bar = null!;
        float target = job.Target;
        About = () => GenericTaskManager.TextOf(job.Type, job.Target);
        Put(GenericTaskManager.IconOf(job.Type),
            Count(QLoc.T2("Dialogs", "SpinTheWheel_Progress", "num", job.taskCollectProgress, "total", job.Target), colour,
                (job.taskCollectProgress - job.Gained) / target, built => bar = built));
        return Fill();

        IEnumerator Fill()
        {
            yield return bar.FillTo(job.taskCollectProgress / target, FillTime);
            if (job.taskCollectProgress >= job.Target) JXEngineNotifications.RaiseAudio("TaskCardDone");
        }
    }

    private IEnumerator ShowGain(int gained)
    {
        Put(_icon, Figure(More(gained)));
        yield return Picture.Punch(.3f, .5f);
    }
}
