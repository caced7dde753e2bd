/// <summary>
/// Pays sweets for the watch-to-earn offer, with amount and cooldown from CandyShop_TimedW2EData;
/// both are 0 if the data is missing or of another type. Pay does nothing without a stall, and adds
/// the sweets before it logs the wallet.
/// </summary>
public sealed class CandyShop_TimerWatchToEarn : BaseEvent_TimerWatchToEarn
{
    public override int Amount => TimedW2EData?.CandyAmount ?? 0;

    protected override EventTypeManager? Manager => Stall;
    protected override long Cooldown => TimedW2EData?.Cooldown ?? 0;

    private static CandyShopEventManager? Stall => EventManager.GetEventManagerStatic<CandyShopEventManager>();
    private CandyShop_TimedW2EData? TimedW2EData => _w2eData as CandyShop_TimedW2EData;

    protected override void Pay()
    {
        if (Stall.OrNull() is not { EventContext: var stall }) return;
        stall.OnCandyAdded(Amount);
        StatManager.TrackCount("dialog", "candyman_shop", "w2e", "reward", "", "", $"{stall.CandyWalletCount}", Amount);
        StatManager.TrackCount("game_stats", "candybite_wallet", "w2e", "", "", "", $"{stall.CandyWalletCount}", Amount);
    }
}
