using System.Collections;
using static Stage.Ui;

/// <summary>After a win the spoons go into the kettle. The card leaves by itself; whoever wants to bring more for a clip has a little longer.</summary>
[TemplateBook]
public sealed class CommunityEventPostLevelWinWidget : EventPostLevelWinWidget
{
    public const string Path = "Events/Community/Won";

    private const float FillTime = .8f;
    private const float LookTime = 1.2f;

    private CommunityEventContext? _context;
    private Label _words = null!;
    private ProgressBar _bar = null!;
    private EventClip? _clip;

    /// <summary>Nobody is taken out of a clip.</summary>
    public override float LongestWait => float.PositiveInfinity;

    public static void Register() => Templates.Add(Path, static root =>
    {
        root.Add<CommunityEventPostLevelWinWidget>();
        root.Add<Panel>();
        root.Add<ScreenCorner>(static place => (place.Corner, place.Offset) = (new(.5f, 0), new(0, 92)));
    });

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not CommunityEventContext { InLevelEventItemAmount: > 0 and var points, CurrentQuestTargetScore: > 0 } kettle)
        {
            Close();
            return;
        }

        _context = kettle;
        var offer = kettle.WatchToEarn.OrNull() is CommunityEvent_WatchToEarn clip && clip.Enabled() ? clip : null;
        Frame("panel-medium", 22, 12, Row(
            16, Icon("event-jam", 62), Column(6, Text(QLoc.T2("Dialogs", "CommunityEvent_Toaster", "num", points)).With<Label>(words => _words = words), Bar("red", Part(points), 230).With<ProgressBar>(bar => _bar = bar)),
            offer.Exists() ? EventClip.Layout(offer, true).With<EventClip>(button => _clip = button) : Space(0))).Build(Object);
        StartRoutine(Fill(points));
    }

    public override void Close()
    {
        base.Close();
        _context?.InLevelEventItemAmount = 0;
    }

    private float Part(int without) => (_context!.GetTeamContributionForCurrentQuest() - without) / (float)_context.CurrentQuestTargetScore;

    private IEnumerator Fill(int points)
    {
        yield return Wait.Seconds(.3f);
        JXEngineNotifications.RaiseAudio("SpoonAdded");
        yield return Run();
        if (_clip.OrNull() is { } clip)
        {
            yield return clip.Offer(Object.Get<Panel>()!);
            if (clip.Gained > 0)
            {
                _words.Text = QLoc.T2("Dialogs", "CommunityEvent_Toaster", "num", points + clip.Gained);
                yield return Run();
            }
        }

        for (var end = StageClock.Now + LookTime; StageClock.Now < end && !Input.Mouse.WasPressed && !Input.WasPressed(Key.Enter);) yield return null;
        Close();
    }

    private Tween Run() => _bar.To(Part(0), FillTime, static bar => bar.Value, static (bar, value) => bar.Value = value);
}
