/// <summary>There is no adventure for him. As soon as there is one, it begins from the start.</summary>
public sealed class AdventureInactiveState : AdventureBaseState
{
    public override void Entering(object? context)
    {
        Manager.ClearLocalNotifications();
        base.Entering(context);
    }

    protected override void OnEnteringState()
    {
        base.OnEnteringState();
        CheckStartEvent();
    }

    protected override void OnPeriodicEventUpdate() => CheckStartEvent();

    private static void CheckStartEvent()
    {
        if (!Manager.IsFullFeatureEligible) return;
        Manager.ResetEventProgress();
        Manager.RebuildAdventure();
        if (Manager.GetAllPaths() == null) return; // one that can't be read doesn't begin; the log says why
        Manager.TakeUpWays();
        Manager.ForceTrigger(StateTrigger.Active);
        if (Manager.HasCompletedAllPaths) Manager.ForceTrigger(StateTrigger.Completed);
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
