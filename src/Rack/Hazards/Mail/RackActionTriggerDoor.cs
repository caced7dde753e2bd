/*
 * Brings mail onto the board through an open door, closes the door again and collapses the board.
 * RackFeatureMail.Act queues it for the master door, which carries the amount to add.
 */
using System.Collections;

namespace CoreRack;

/// <summary>Post comes through the door and takes the places of fruit.</summary>
public sealed class RackActionTriggerDoor : RackAction
{
    private RackPieceDoor? _doorPiece;

    public static RackActionTriggerDoor? QueueAction(RackAction? parent, RackPieceDoor door) =>
        door._rack.OrNull()?.ActionManager.QueueAction<RackActionTriggerDoor>(parent, door);

    public override void InitParams(object?[] args) => _doorPiece = args[0] as RackPieceDoor;

    /// <summary>
    /// Checks the pending win again, as this can change between queueing and running.
    /// </summary>
    public override bool CanBeExecuted() => _doorPiece != null && !rack.WinLose.IsWinPending();

    protected override IEnumerator DoAction()
    {
        yield return WaitForAboveActionsToComplete();
        // Landing places are gathered after the earlier actions have finished, so they match the
        // board as it is now.
        var mail = new AddFruitInfo(rack, rack.GetTarget("mail"), "mail", _doorPiece!.AmountToAdd, -1, RackFeatureMail.ValidReplacePoints(rack) ?? []);
        yield return WaitForActionToComplete(RackActionAddFruit.QueueAction(rack, this, mail));
        // Without this the door would stay open, and Act would trigger it again on its next run.
        _doorPiece.ResetDoor();
        yield return WaitForAboveActionsToComplete();
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, true));
        OnActionComplete();
    }
}
