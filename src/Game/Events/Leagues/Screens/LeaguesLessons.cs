using System.Collections;
using static LeaguesEventFeatureManager;
using static Stage.Ui;

/// <summary>Marzel says a sentence about the kites, each once and when it fits, and never before the player's own.</summary>
public sealed class LeaguesLessons(LeaguesEventFeatureManager manager, LeaguesLeaderboard board)
{
    private const int InFront = 20;

    /// <summary>Over the painting's lower edge hangs how long the week goes on.</summary>
    private const float AboveTimer = 24;

    private FTUEState? _told;

    /// <summary>One after the other, as long as there is one.</summary>
    /// <param name="beside">On which he stands.</param>
    public IEnumerator Tell(SceneObject beside)
    {
        yield return Wait.Until(() => board.IsSettled);
        foreach (var step in Enum.GetValues<FTUEState>())
        {
            if (!manager.EventContext.CanSeeFTUE(step)) continue;
            ScrollFor(step, board);
            yield return Wait.Seconds(.5f);
            _told = step;
            var words = Say(step, Understand).Shape(static box => (box.Over, box.Pivot) = (new(.5f, 1, 0, -AboveTimer), Pivot.Bottom)).Build(beside);
            yield return Wait.Until(() => _told == null);
            words.Destroy();
            if (step == FTUEState.IntroLeague && Dialogs.OpenOnce(new LeaguesPointsInfoDialog(manager)) is { } points) yield return points;
        }
    }

    /// <summary>He has read it; so has whoever closes the sheet on which it stands, or it would cover the kites each time.</summary>
    public void Understand()
    {
        if (_told is not { } step) return;
        _told = null;
        if (step == FTUEState.IntroBooster) manager.GrantBooster("2x_booster"); // saved together with having been told
        manager.EventContext.MarkFTUESeen(step);
    }

    private static void ScrollFor(FTUEState step, LeaguesLeaderboard board)
    {
        switch (step)
        {
            case FTUEState.IntroPromotion: board.ScrollToPromotion(); break;
            case FTUEState.IntroDemotion: board.ScrollToDemotion(); break;
            case FTUEState.IntroBooster or FTUEState.BoosterUnlocked: break;
            default: board.ScrollToCurrentPlayer(); break;
        }
    }

    private static Element Say(FTUEState step, Action close) => Row(
            4,
            new Element("Marzel", static box => (box.FixedWidth, box.FixedHeight) = (96, 116)).Add<FigureWidget>(static figure =>
            {
                figure.Figure = "marzel";
                figure.Puppet?.Play("wave");
            }),
            Frame("speech", 16, 14,
                Column(10, Text(QLoc.T("Dialogs", "Leagues_Lesson_" + step), TextStyle.Body.Sized(20)).Sized(226), Button("white", QLoc.T("Dialogs", step switch
                {
                    FTUEState.IntroLeague => "Event_HowItGoes",
                    FTUEState.IntroBooster => "Leagues_TakeGust",
                    _ => "OK",
                }), 130, 46).Named("Understood").OnEnter().OnClick(close))))
        .Named("Lesson").Add<Panel>(static panel => panel.Depth = InFront);
}
