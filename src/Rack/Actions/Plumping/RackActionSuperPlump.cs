using System.Collections;

namespace CoreRack;

/// <summary>
/// The watering can: all fruit that a goal still needs counts more at once. It costs no move, and what it gave wears off from the next turn on.
/// </summary>
public sealed class RackActionSuperPlump : RackActionPlumpFruit
{
    public static new RackAction? QueueAction(Rack rack, RackAction? parentAction) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionSuperPlump>(parentAction);

    protected override IEnumerator DoAction()
    {
        rack.Bonuses.AwardMultiplierToAllValidFruits(CoreRackSettings.SuperPlumpIncrement);
        rack.Bonuses.clearMultipliersAwardThisTurn();
        yield return rack.Plumpers.TriggerPlumping(true);
        rack.InputSetMode(rack.DefaultInputMode);
        rack.Host.TogglePauseButtonEnabled(true, true);
        OnActionComplete();
    }
}
