using System.Collections;

namespace CoreRack;

/// <summary>The player doesn't wait until the meter is full: it rains now, and as much less.</summary>
public sealed class RackActionInteractPlump : RackActionPlumpFruit
{
    /// <summary>Only where the level lets him, and while he could move.</summary>
    public static bool TryQueue(Rack? rack)
    {
        if (rack.OrNull() is not { RackDef.WaterInteract: true, CanMove: true } board
            || board.RackIsBusy(0)
            || board.GetPlumpTarget() is not { RefillCount: > 0 })
            return false;
        return board.ActionManager.QueueAction<RackActionInteractPlump>(null) != null;
    }

    protected override IEnumerator DoAction()
    {
        if (CanDoAction() && plumpTarget!.ApplyInteractPlump())
        {
            yield return rack.Plumpers.TriggerPlumping(false);
            plumpTarget.RefillCount = 0;
            rack.Notifications.RaisePlumpUI();
        }

        OnActionComplete();
    }
}
