/*
 * Hands the collected amount to RackActionWizardMedallion, queued as a child, and waits for it to
 * end before completing. If Open reports that the level is won, nothing is queued.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The wizard was called in time: he does some good.</summary>
public sealed class RackActionDropGoodBad : RackActionDrop
{
    private int _balloonDropAmount;

    public static RackAction? QueueAction(Rack rack, RackAction? parent, RackFeatureBalloonDrops.DropInfo info) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionDropGoodBad>(parent, info);

    public override void InitParams(object?[] args)
    {
        // The amount is passed on as it is, without AtLeastOne, so zero stays zero.
        var info = (RackFeatureBalloonDrops.DropInfo)args[0]!;
        (_target, _balloonDropAmount) = (info.target, info.amount);
    }

    protected override IEnumerator DoAction()
    {
        var isOpen = false;
        yield return Open(opened => isOpen = opened);
        if (isOpen) yield return WaitForActionToComplete(RackActionWizardMedallion.QueueAction(rack, this, null, _balloonDropAmount));
        OnActionComplete();
    }
}
