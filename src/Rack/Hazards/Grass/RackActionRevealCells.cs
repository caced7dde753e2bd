using System.Collections;

namespace CoreRack;

/// <summary>The grass is mown, and the board grows into what lay under it.</summary>
public sealed class RackActionRevealCells : RackAction
{
    /// <summary>What is to be seen of it can't hold up the game for longer.</summary>
    private const float LongestAnimation = 8;

    public static RackActionRevealCells? QueueAction(Rack rack, RackAction? parent) => rack.OrNull()?.ActionManager.QueueAction<RackActionRevealCells>(parent);

    protected override IEnumerator DoAction()
    {
        RackActionRemoveRemainingPieces.QueueAction(rack, null, RackFeatureRevealCells.GetTarget(rack)?.FoodIndex ?? -1);
        yield return WaitForAboveActionsToComplete();
        rack.Signs.RaiseMown(true);
        rack.Notifications.RaiseOnRevealSmoke();
        try
        {
            for (var time = 0f; !IsRevealAnimationComplete() && time < LongestAnimation && !rack.WinLose.IsOver; time += Time.deltaTime) yield return null;
        }
        finally
        {
            rack.Signs.RaiseMown(false);
        }

        if (!rack.WinLose.IsOver)
        {
            Reveal();
            if (!rack.IsSimulating) yield return new WaitForSeconds(CoreRackSettings.GetSetting("RevealCellsCascade_Delay"));
            rack.RebuildCascadeFlow(true);
            rack.CollapseCountThisTurn = 0;
            RackActionCollapse.QueueAction(rack, this, true, 0, true);
            yield return WaitForAboveActionsToComplete();
            if (rack.QueueNewMatches()) yield return WaitForAboveActionsToComplete();
        }

        OnActionComplete(); // the turn, which waits for it, sees to the rest
    }

    private bool IsRevealAnimationComplete() => rack.IsSimulating || rack.ActivateReveal;

    private void Reveal()
    {
        rack.Signs.RaiseGrassGone();
        rack.RackDef.GetFeature<RackFeatureRevealCells>()?.DoRevealCells();
        rack.Notifications.RaiseRevealCells();
    }
}
