/*
 * Waits out the opening of the level, then runs a taffy shower, a collapse and the end of the turn
 * strictly one after another.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A boost that rains taffy on the board when the level begins.</summary>
public sealed class RackFeatureTaffyShower(RackDef rackDef) : RackFeature(rackDef)
{
    private const float LongStart = 6.5f;
    private const float ShortStart = 4.5f;
    private const float BetweenShowers = 2.5f;

    public IEnumerator TriggerPowerup()
    {
        yield return new WaitForSeconds(_rackDef.IsPanelLevel || rack.isDragOnlyLevel() ? LongStart : ShortStart);
        // Behind another shower this one holds back 2.5 seconds more before it is queued.
        if (rack.ActionManager.GetTopMostActiveAction() is RackActionTaffyShower) yield return new WaitForSeconds(BetweenShowers);
        RackAction? action = rack.ActionManager.QueueAction<RackActionTaffyShower>(null);
        while (action is { WasDestroyed: false }) yield return null;
        // Queued only when the shower is gone; an action that is null ends the wait at once.
        action = RackActionCollapse.QueueAction(rack, null, true, 0, true);
        while (action is { WasDestroyed: false }) yield return null;
        rack.EndOfTurn(false, true);
    }
}
