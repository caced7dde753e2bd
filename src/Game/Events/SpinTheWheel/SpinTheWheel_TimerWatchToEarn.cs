public sealed class SpinTheWheel_TimerWatchToEarn : BaseEvent_TimerWatchToEarn
{
    public override int Amount => TimedW2EData?.EnergyGumsAmount ?? 0;

    protected override EventTypeManager? Manager => Wheel;
    protected override long Cooldown => TimedW2EData?.w2eTimerCooldown ?? 0;

    private static SpinTheWheelEventManager? Wheel => EventManager.GetEventManagerStatic<SpinTheWheelEventManager>();
    private SpinTheWheel_TimedW2EData? TimedW2EData => _w2eData as SpinTheWheel_TimedW2EData;

    protected override void Pay()
    {
        if (Wheel.OrNull() is not { EventContext: var wheel }) return;
        wheel.OnEnergyGumsAdded(Amount);
        var tickets = $"{wheel.EnergyGumWalletCount}";
        StatManager.TrackCount("game_stats", "energy_gum_wallet", "w2e", "", "", "", tickets, Amount);
        StatManager.TrackCount("dialog", "spin_the_wheel", "w2e", "reward", "", "", tickets, Amount);
        if (GameSession.Rack.Exists())
            StatManager.TrackCount(
                "spin_the_wheel", GameplayStats.GetCurrentLevelName(), "energygum_post_level_w2e", "", "", GameplayStats.GetPlayedCountText(), tickets, Amount);
    }
}
