/// <summary>Plays the clip of an event's <see cref="BaseEvent_TimerWatchToEarn"/>. Each kind derives its own.</summary>
public abstract class TimerWatchToEarnAdState<TKind> : BaseEvent_WatchToEarnAdState where TKind : EventTypeManager
{
    protected override BaseEvent_WatchToEarn? _eventW2E => EventManager.GetEventManagerStatic<TKind>().OrNull()?.Context?.WatchToEarn;

    protected override void Pay()
    {
        if (_eventW2E.OrNull() is BaseEvent_TimerWatchToEarn offer) offer.GrantReward();
    }
}
