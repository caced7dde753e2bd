using System.Collections;

namespace CoreRack;

/// <summary>Points float up where they were earned.</summary>
public sealed class RackActionShowScore(RackSelection.SelectionType selectionType, Vector2 position, int score, float delay, int foodIndex) : RackAction
{
    public static RackActionShowScore? QueueAction(Rack rack, RackAction? parent, RackSelection.SelectionType selectionType, Vector2 position, int score, float displayDelay, int foodIndex) =>
        rack.OrNull() is { LegendModeActive: false }
            ? rack.ActionManager.Queue(new RackActionShowScore(selectionType, position, score, displayDelay, foodIndex), parent)
            : null;

    internal override void Prepare() => rack._score.TrackDisplayedPoints(score);

    private float Delay => selectionType == RackSelection.SelectionType.None ? delay : CoreRackSettings.GetSetting("Orchel_scoring_mud_score_delay_seconds");

    protected override bool TryDoAtOnce()
    {
        if (Delay > 0) return false;
        Show();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        yield return new WaitForSeconds(Delay);
        Show();
    }

    private void Show()
    {
        rack.Signs.RaisePointsShown(score, position, foodIndex);
        OnActionComplete();
    }
}
