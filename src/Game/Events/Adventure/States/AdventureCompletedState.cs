/// <summary>He has walked all paths. The hill stays quiet until the event is over.</summary>
public sealed class AdventureCompletedState : AdventureBaseState
{
    public override void Entering(object? context)
    {
        base.Entering(context);
        Manager.ClearLocalNotifications();
    }

    protected override void OnEnteringState()
    {
        base.OnEnteringState();
        if (IsAtHome && !AdventureEventFeatureManager.InRegion) AdventureEventFeatureManager.OpenCompletedDialog(); // on the hill it follows when that closes
    }

    protected override void OnPeriodicEventUpdate()
    {
        if (Manager.IsOldEvent) Manager.FinalizeEvent();
    }
}
