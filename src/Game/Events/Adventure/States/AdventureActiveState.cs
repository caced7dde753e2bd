/// <summary>He chooses a path and plays its levels.</summary>
public sealed class AdventureActiveState : AdventureBaseState
{
    public override void EnteringFromStorage(object? context)
    {
        AdventureEventFeatureManager.onGameDidLoad += Manager.SetupLocalNotifications;
        base.EnteringFromStorage(context);
    }

    public override void Entering(object? context)
    {
        base.Entering(context);
        Manager.SetupLocalNotifications();
    }

    public override void Exiting(object? context)
    {
        // The game may have another one by now.
        if (context is AdventureContext { FeatureManager: var own }) AdventureEventFeatureManager.onGameDidLoad -= own.SetupLocalNotifications;
        base.Exiting(context);
    }

    protected override void OnEnteringState()
    {
        base.OnEnteringState();
        Manager.KeepTimes();
        CheckEventExpired();
    }

    protected override void OnPeriodicEventUpdate() => CheckEventExpired();

    protected override void OnLevelWon() => Manager.AdvanceLevel();

    private static void CheckEventExpired()
    {
        if (!Manager.IsOldEvent) return;
        Manager.ForceTrigger(StateTrigger.Expired);
        JXGameManager.RequestSaveUserBlob();
    }
}
