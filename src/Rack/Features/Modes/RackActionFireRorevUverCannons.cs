using System.Collections;

namespace CoreRack;

/// <summary>The cannons beside the board fire what the move has charged them with. Nobody moves meanwhile.</summary>
public sealed class RackActionFireRorevUverCannons : RackAction
{
    public static RackAction? QueueAction(Rack rack, RackAction? parentAction) => rack.OrNull()?.ActionManager.QueueAction<RackActionFireRorevUverCannons>(parentAction);

    protected override IEnumerator DoAction()
    {
        if (RorevUverEventManager.ActiveContext?.GameHudController.OrNull() is { } cannons) yield return cannons.WaitForEndOfTurnAndAttackCr();
        OnActionComplete();
    }
}
