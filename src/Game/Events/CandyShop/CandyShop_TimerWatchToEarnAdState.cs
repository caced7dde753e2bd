/// <summary>
/// Ties the ad state to the stall's watch-to-earn offer, looked up at each use; without one, Pay
/// grants nothing.
/// </summary>
public sealed class CandyShop_TimerWatchToEarnAdState : BaseEvent_WatchToEarnAdState
{
    protected override BaseEvent_WatchToEarn? _eventW2E => Offer;

    private static CandyShop_TimerWatchToEarn? Offer => EventManager.GetEventManagerStatic<CandyShopEventManager>()?.EventContext.TimerWatchToEarn.OrNull();

    protected override void Pay() => Offer.OrNull()?.GrantReward();
}
