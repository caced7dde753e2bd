/// <summary>No event of the kind runs. It looks every half minute.</summary>
public abstract class BaseEvent_NotStartedState<TriggerType, ContextType>
    : BaseEvent_State<TriggerType, ContextType> where TriggerType : struct, Enum where ContextType : class, IEventTypeContext
{
    public override bool IsActiveForMeState => false;
    public override bool IsActiveForAllState => false;
    public override bool IsTutorialCompleteState => false;

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering()
    {
        JXEngineNotifications.PeriodicUpdate30sec += ActivateForAllIfStartable;
        ActivateForAllIfStartable();
    }

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate30sec -= ActivateForAllIfStartable;

    protected virtual void ActivateForAll() => Fire(nameof(ActivateForAll));

    private void ActivateForAllIfStartable()
    {
        if (EventTypeManager.OrNull() is { IsEligibleForAll: true }) ActivateForAll();
    }
}
