using System.Collections;
using static Stage.Ui;

/// <summary>After a win the spoons go into the kettle.</summary>
[TemplateBook]
public sealed class CommunityEventPostLevelWinWidget : EventPostLevelWinWidget
{
    public const string Path = "Events/Community/Won";

    private const float FillTime = .8f;

    private CommunityEventContext? _context;
    private ProgressBar _bar = null!;

    public static void Register() => Templates.Add(Path, static root => Column(0).Add<CommunityEventPostLevelWinWidget>().Fill(root));

    public override void Initialize(IEventTypeContext context)
    {
        if (context is not CommunityEventContext { InLevelEventItemAmount: > 0 and var points, CurrentQuestTargetScore: > 0 } kettle)
        {
            Close();
            return;
        }

        _context = kettle;
        Label count = null!;
        Build(ClipFor(kettle.WatchToEarn.OrNull() is CommunityEvent_WatchToEarn clip && clip.IsOffered(true) ? clip : null, more =>
        {
            count.Text = More(points + more);
            return Fill();
        }));
        Put("event-jam", Gain(points, "red", Part(points), bar => _bar = bar, label => count = label));
        About = () => kettle.Manager.WhatIsMissing;
        PlayWithSheet(Fill());
    }

    public override void Close()
    {
        base.Close();
        _context?.InLevelEventItemAmount = 0;
    }

    private float Part(int without) => (_context!.GetTeamContributionForCurrentQuest() - without) / (float)_context.CurrentQuestTargetScore;

    private IEnumerator Fill()
    {
        JXEngineNotifications.RaiseAudio("SpoonAdded");
        yield return _bar.FillTo(Part(0), FillTime);
    }
}
