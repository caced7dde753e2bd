using System.Collections;

namespace CoreRack;

/// <summary>Torches that are out give back what they have caught.</summary>
public sealed class RackActionDestroyTorches(List<RackPieceTorch> torches) : RackAction
{
    public static RackActionDestroyTorches? QueueAction(Rack rack, RackAction? parent, List<RackPieceTorch> torches) =>
        rack.OrNull()?.ActionManager.Queue(new RackActionDestroyTorches(torches), parent);

    public override bool CanBeExecuted() => torches.Count > 0;

    protected override IEnumerator DoAction()
    {
        rack.SeekerManager?.ClearInTurnKilledCells();
        foreach (var torch in torches) torch.DestroyTorch(this);
        yield return WaitForAboveActionsToComplete();
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, true));
        OnActionComplete();
    }
}
