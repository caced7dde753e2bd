using System.Collections;

namespace CoreRack;

/// <summary>The cannons beside the board fire what the move has charged them with. Nobody moves meanwhile.</summary>
public sealed class RackActionFireRorevUverCannons : RackAction
{
    public static RackAction? QueueAction(Rack rack, RackAction? parentAction) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionFireRorevUverCannons>(parentAction);

    protected override IEnumerator DoAction()
    {
        if (rack.Host.WaitForEndOfTurnAndAttack() is { } attack) yield return attack;
        OnActionComplete();
    }
}
