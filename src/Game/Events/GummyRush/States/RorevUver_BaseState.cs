/// <summary>What the states of the big jelly share that no other kind of event has.</summary>
public abstract class RorevUver_BaseState : BaseEvent_State<RorevUverEventManager.Trigger, RorevUverContext>
{
    protected RorevUverEventManager Jelly => (RorevUverEventManager)_manager!;

    protected static SquadsManager? Squads => SquadsManager.Instance;

    protected override void DoEnteringFromStorage() => DoEntering();

    /// <summary>The next one begins with nothing of this one.</summary>
    protected void Reset()
    {
        _context!.ResetEventData();
        _context.ResetEventTimeData();
        Fire(RorevUverEventManager.Trigger.ResetEvent);
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
