using System.Collections;

namespace CoreRack;

/// <summary>Torches that are out give back what they have caught.</summary>
public sealed class RackActionDestroyTorches : RackAction
{
    private List<RackPieceTorch> _torchesToDestroy = [];

    public static RackActionDestroyTorches? QueueAction(RackAction? parent, List<RackPieceTorch> torches) =>
        GameSession.Rack.OrNull()?.ActionManager.QueueAction<RackActionDestroyTorches>(parent, torches);

    public override void InitParams(object?[] args) => _torchesToDestroy = args[0] as List<RackPieceTorch> ?? [];

    public override bool CanBeExecuted() => _torchesToDestroy.Count > 0;

    protected override IEnumerator DoAction()
    {
        rack.SeekerManager?.ClearInTurnKilledCells();
        foreach (var torch in _torchesToDestroy) torch.DestroyTorch(this);
        yield return WaitForAboveActionsToComplete();
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(this, true, 0, true));
        OnActionComplete();
    }
}
