/*
 * Removes the doors of a finished mail goal and then lets the board collapse. RackFeatureMail.Act
 * queues it with the master door of the current panel.
 */
using System.Collections;

namespace CoreRack;

/// <summary>All the post is there: the doors aren't needed any more.</summary>
public sealed class RackActionClearDoors : RackAction
{
    private List<RackPieceDoor?> _doorsToClear = [];

    public static RackActionClearDoors? QueueAction(Rack rack, RackAction? parent, List<RackPieceDoor?> doors) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionClearDoors>(parent, doors);

    public override void InitParams(object?[] args) => _doorsToClear = args[0] as List<RackPieceDoor?> ?? [];

    public override bool CanBeExecuted() => _doorsToClear.Count > 0;

    protected override IEnumerator DoAction()
    {
        rack.SeekerManager?.ClearInTurnKilledCells();
        // Clearing a master marks the doors in its composite as cleared, so slaves and null
        // entries are passed over.
        foreach (var door in _doorsToClear)
            if (door is { IsMaster: true }) door.ClearCompositePiece(this);
        // The collapse is queued only after the clearing is done, so that it finds the emptied
        // cells.
        yield return WaitForAboveActionsToComplete();
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, true));
        OnActionComplete();
    }
}
