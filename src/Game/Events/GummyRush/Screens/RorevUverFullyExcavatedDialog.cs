using System.Collections;
using MarzelMatch.RorevUver;
using static Stage.Ui;

/// <summary>The last spoon is eaten. It leaves by itself; what there is for it comes next.</summary>
public sealed class RorevUverFullyExcavatedDialog : ModalDialog, IHasLayout
{
    private const float LookTime = 10;

    public Element Layout() => Dialog("green", Say("GR_Title"), Column(12, Space(0, 24), EventView.Layout("jelly-lane", 620, 330, .5f, static lane =>
    {
        EventView.Figure(lane, "marzel", 470, 690, 300, "cheer");
        EventView.Part(lane, "jelly-heap-3", 640, 560);
        EventView.Figure(lane, "strawick", 820, 690, 330, "cheer")!.FacesLeft = true;
        EventView.Figure(lane, "pipkin", 660, 712, 170, "cheer", 4);
    }, 1), Text(Say("GR_Free_Title"), TextStyle.Headline), Text(Say("GR_Free_Body"), TextStyle.Lead.Sized(21)).Sized(560),
        Button("green", Say("OK"), 220, 68).Named("Next").OnEnter().Answers("OK", true)), 760);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        JXEngineNotifications.RaiseAudio("JellyPartGone");
        StartRoutine(Leave());
    }

    private IEnumerator Leave()
    {
        yield return Wait.Seconds(LookTime);
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
    }
}
