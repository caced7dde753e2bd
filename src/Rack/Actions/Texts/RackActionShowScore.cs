/*
 * Shows earned points through the rack's signs, either directly from the static QueueAction or
 * later as a queued action that waits out its delay. The points are tracked as displayed when the
 * request is made, before they appear.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Points float up where they were earned.</summary>
public sealed class RackActionShowScore(Vector2 position, int score, float delay, int foodIndex) : RackAction
{
    /// <summary>What shows at once needs no action: it gives null.</summary>
    public static RackActionShowScore? QueueAction(
        Rack rack, RackAction? parent, RackSelection.SelectionType selectionType, Vector2 position, int score, float displayDelay, int foodIndex)
    {
        if (rack.OrNull() is not { LegendModeActive: false }) return null;
        rack._score.TrackDisplayedPoints(score);
        // The caller's delay counts only for selection type None; the other types take theirs from
        // the settings.
        var delay = selectionType == RackSelection.SelectionType.None ? displayDelay : CoreRackSettings.GetSetting("Orchel_scoring_mud_score_delay_seconds");
        // Only a delay of zero or less, with a manager that runs at once, skips the queue. A delay
        // of 0.3 is queued even then.
        if (delay > 0 || !rack.ActionManager.RunsAtOnce) return rack.ActionManager.Queue(new RackActionShowScore(position, score, delay, foodIndex), parent);
        rack.Signs.RaisePointsShown(score, position, foodIndex);
        return null;
    }

    protected override IEnumerator DoAction()
    {
        if (delay > 0) yield return new WaitForSeconds(delay);
        rack.Signs.RaisePointsShown(score, position, foodIndex);
        OnActionComplete();
    }
}
