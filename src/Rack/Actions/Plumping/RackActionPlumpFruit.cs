/*
 * Pays out a goal's filled meter. Setup fixes the target before the routine starts; DoAction then
 * awards multipliers, waits for the rain and lowers the meter, pass after pass while PlumpPending
 * holds. Subclasses bring their own DoAction and share the target.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A goal has filled its meter: rain falls, and some fruit counts more. A meter that was filled twice over brings two rains.</summary>
public class RackActionPlumpFruit : RackAction
{
    protected RackTarget? plumpTarget { get; private set; }

    public static RackAction? QueueAction(Rack rack, RackAction? parentAction) => rack.OrNull()?.ActionManager.QueueAction<RackActionPlumpFruit>(parentAction);

    public bool CanDoAction() => rack.Exists() && plumpTarget != null && !rack.WinLose.IsWinPending();

    protected override void Setup()
    {
        base.Setup();
        plumpTarget = rack.GetPlumpTarget();
    }

    protected override IEnumerator DoAction()
    {
        while (CanDoAction() && plumpTarget!.PlumpPending)
        {
            rack.Host.ResetActionLockupDuration();
            // With nothing awarded the loop ends before any rain, and RefillCount keeps its value.
            if (rack.Bonuses.AwardMultipliers(rack.GetWaterPlumpCount(), rack.GetWaterPlumpIncrementAmount(), rack.RackDef.WaterPlumpPercentGoalFruit) == 0)
                break;
            yield return rack.Plumpers.TriggerPlumping(false);
            // Only one full amount is taken, so a surplus stays: 25 less 10 leaves 15.
            plumpTarget.RefillCount = Math.Max(0, plumpTarget.RefillCount - plumpTarget.RefillTotalAmount);
            rack.Notifications.RaisePlumpUI();
        }

        OnActionComplete();
    }
}
