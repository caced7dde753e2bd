/// <summary>It runs until its time is up, even in the middle of a level. Withdrawn by the publisher, it stays until the level ends.</summary>
public class PlainEvent_ActiveState : BaseEvent_State<EventTrigger, EventTypeContext>
{
    public override bool IsActiveForMeState => true;
    public override bool IsActiveForAllState => true;
    public bool IsOver => _context is not { SecondsLeft: > 0 };
    public override bool HasActiveHudWidget => !IsOver;
    public override bool HasActiveDesperateBuyWidget => !IsOver;

    public override bool HasActivePreLevelDialogBadge(string levelname) =>
        !IsOver && DevLoadingManager.GetLevelFromName(levelname) is { Kind.TakesHelpers: true };

    protected override void DoEnteringFromStorage() => DoEntering();

    protected override void DoEntering()
    {
        _context!.MarkJoined();
        JXEngineNotifications.PeriodicUpdate1sec += EndWhenOver;
    }

    protected override void DoExiting() => JXEngineNotifications.PeriodicUpdate1sec -= EndWhenOver;

    private void EndWhenOver()
    {
        if (IsOver) (_manager as IPlainEvent)?.End();
        else if (GameSession.Rack.Exists() || _context!.IsCurrentEventAvailableForMe(true, JXTime.CurrentServerTime == 0)) return;
        Fire(EventTrigger.ResetEvent);
    }
}
