/// <summary>He chooses a path and plays its levels.</summary>
public sealed class AdventureActiveState : AdventureBaseState
{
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
