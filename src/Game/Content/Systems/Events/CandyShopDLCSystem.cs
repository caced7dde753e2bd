/*
 * Fetches the candy shop's content through the shared event logic. While CandyShopEventManager is
 * missing or disabled, only the boot batch, with CandyShopData and CandyShop000, can be filled.
 */
namespace MarzelMatch.DLC.GameDLCSystems;

public sealed class CandyShopDLCSystem(Component coroutineHost) : BaseEventDLCSystem(coroutineHost, kEventSchedulingData, kBaseEventData)
{
    private const string kEventSchedulingData = "CandyShopData";
    private const string kBaseEventData = "CandyShop000";

    public override Type EventManagerType => typeof(CandyShopEventManager);

    protected override string BatchNameSuffix => "CandyShopBatch";

    public override bool StartWithScopePrefix(string groupName) => DLCConsts.StartWithCandyShopScopePrefix(groupName);
}
