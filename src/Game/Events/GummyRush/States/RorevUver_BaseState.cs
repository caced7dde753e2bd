/// <summary>What the states of the big jelly share that no other kind of event has.</summary>
public abstract class RorevUver_BaseState : BaseEvent_State<RorevUverEventManager.Trigger, RorevUverContext>
{
    protected RorevUverEventManager Jelly => (RorevUverEventManager)_manager!;

    protected static SquadsManager? Squads => SquadsManager.Instance;

    /// <summary>Its time is up, or the squad has eaten it.</summary>
    protected bool IsOver => _context!.SecondsLeft <= 0 || Squads.OrNull() is { GuildBlob: not null } squads && squads.PlayerGuildId == _context.SquadId
        && (squads.IsRushFinalized || _context.GummyHP > 0 && RorevUverContext.TotalScore >= _context.GummyHP);

    protected override void DoEnteringFromStorage() => DoEntering();

    /// <summary>The next one begins with nothing of this one.</summary>
    protected void Reset()
    {
        _context!.Leave();
        Fire(RorevUverEventManager.Trigger.ResetEvent);
        JXGameManager.SaveUserBlobImmediate(true);
    }
}
