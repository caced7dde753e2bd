/// <summary>
/// It is over, and the player hasn't had his share. The first of the squad who comes has the publisher settle it; whatever fails is tried again.
/// </summary>
public sealed class RorevUver_RewardState : RorevUver_BaseState
{
    private bool _isAnnounced;

    /// <summary>The squad is still to hear of his last throws. They count, too.</summary>
    private bool _isTelling;

    public override bool IsActiveForMeState => false;
    public override bool IsActiveForAllState => false;

    /// <summary>Whoever doesn't want to wait until it is shown to him finds it there.</summary>
    public override bool HasActiveHudWidget => Jelly.IsResultKnown;

    protected override void DoEntering()
    {
        (_isAnnounced, _isTelling) = (false, false);
        JXEngineNotifications.PeriodicUpdate30sec += CallEndEventAPI;
        SquadsManager.OnGuildBlobValueSet += OnSquadRead;
        GameNotifications.OnRoomReady += CallEndEventAPI;
        Jelly.SetupLocalNotifications();
        CallEndEventAPI();
    }

    protected override void DoExiting()
    {
        JXEngineNotifications.PeriodicUpdate30sec -= CallEndEventAPI;
        SquadsManager.OnGuildBlobValueSet -= OnSquadRead;
        GameNotifications.OnRoomReady -= CallEndEventAPI;
    }

    private void CallEndEventAPI()
    {
        if (Jelly.IsResultKnown || !GlobalHelper.IsOnline || Squads.OrNull() is not { PlayerGuildId: >= 0 } squads) return;
        if (squads.PlayerGuildId != _context!.SquadId)
        {
            Jelly.OnRaidSettled(RaidResult.None);
            return;
        }

        if (squads.GuildBlob != null && !IsOver)
        {
            Reset(); // only a clock that was ahead had ended it
            return;
        }

        if (!_isAnnounced && GlobalHelper.IsInRoomState())
        {
            _isAnnounced = true;
            ErrorMessage.ShowWithKey("GR_RewardsFinalizing");
        }

        _isTelling = squads.PatchRushScores();
        if (!_isTelling) squads.EndRorevUverEvent(_context.EventStartTimestamp, Jelly.OnRaidSettled);
    }

    private void OnSquadRead()
    {
        if (_isTelling) CallEndEventAPI();
    }
}
