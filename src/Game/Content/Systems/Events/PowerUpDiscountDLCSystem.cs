/*
 * Serves the power-up discount apart from DiscountEventDLCSystem, with its own manager, prefix
 * check and boot groups. A game state counts only if its manager is a PowerUpDiscountEventManager
 * or derives from it.
 */
using Game.PowerUpDiscount;

namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class PowerUpDiscountDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "PowerUpDiscountData";
    private const string kBaseEventData = "PowerUpDiscount000";

    public override Type EventManagerType => typeof(PowerUpDiscountEventManager);

    protected override string BatchNameSuffix => "PowerUpDiscountBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithPowerUpDiscountScopePrefix(groupName);
}
