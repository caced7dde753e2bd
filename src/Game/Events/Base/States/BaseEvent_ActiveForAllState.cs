/// <summary>An event runs that the player can't join yet. Each level that opens for him may change that.</summary>
public abstract class BaseEvent_ActiveForAllState<TriggerType, ContextType>
    : BaseEvent_State<TriggerType, ContextType> where TriggerType : struct, Enum where ContextType : class, IEventTypeContext
{
    public override bool IsActiveForMeState => false;
    public override bool IsActiveForAllState => true;
    public override bool IsTutorialCompleteState => false;

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering()
    {
        GameNotifications.LevelUnlocked += OnLevelUnlocked;
        JXEngineNotifications.PeriodicUpdate30sec += CheckEligibility;
        CheckEligibility();
    }

    protected override void DoExiting()
    {
        GameNotifications.LevelUnlocked -= OnLevelUnlocked;
        JXEngineNotifications.PeriodicUpdate30sec -= CheckEligibility;
    }

    protected virtual void CheckEligibility()
    {
        if (EventTypeManager.OrNull() is not { } kind) return;
        if (!kind.IsEligibleForAll) Fire("ResetEvent");
        else if (kind.IsEligibleForMe) Fire("ActivateForMe");
    }

    private void OnLevelUnlocked(string level) => CheckEligibility();
}
