/// <summary>Which of its faces the spot shows.</summary>
public partial class SocketObject
{
    /// <summary>
    /// Without a manager the spot counts as locked, because a missing state isn't Unlocked either.
    /// </summary>
    public bool CheckLocked() =>
        IsForMaintenance && !IsRepaired(SocketId) || SocketManager.Instance.OrNull()?.GetSocketLockState(SocketId) != SocketManager.LockState.Unlocked;

    /// <summary>It is open, but the player hasn't been shown that yet.</summary>
    public bool IsForcedLockedByFlag()
    {
        // Once the flag is set, or the spot is filled, nothing is held back any more.
        if (ProtoSocketData is not { } socket || IsFilled || InventoryHelper.GetFlag(socket.GetUnlockVisibleFlagId()) > 0) return false;
        return !socket.InState(ProtoSocket.ESocketState.Purchased, false)
            || socket is { skipPurchase: true, noArt: false } && socket.InState(ProtoSocket.ESocketState.Purchased, true);
    }

    /// <summary>From now on the player sees that this spot is open, and the rest of its group with it.</summary>
    public void InitializeUnlockState()
    {
        // Only for an unlocked spot that has a parent. One that starts a zone must have its flag
        // already, so it isn't opened from here the first time.
        if (ProtoSocketData is not { parentSocketId.Length: > 0 } socket || !socket.InState(ProtoSocket.ESocketState.Unlocked, false)
            || IsZoneStartSocket && InventoryHelper.GetFlag(socket.GetUnlockVisibleFlagId()) == 0) return;
        foreach (var member in socket.DependentSocketGroupMemberList ?? [])
        {
            // Passes over members that are still locked, already active or already shown as open.
            if (!member.InState(ProtoSocket.ESocketState.Unlocked, false) || member.InState(ProtoSocket.ESocketState.Active, false)
                || InventoryHelper.GetFlag(member.GetUnlockVisibleFlagId()) != 0) continue;
            // Set before the event, so that whoever hears it finds the member open.
            InventoryHelper.SetFlag(member.GetUnlockVisibleFlagId(), 1);
            SocketManager.Instance.OrNull()?.RaiseSocketChanged(member.id);
        }

        InventoryHelper.SetFlag(socket.GetUnlockVisibleFlagId(), 1);
        UpdateVisibleState(false);
    }

    /// <summary>Looks again at all that decides. While the room is being built nothing changes; when it stands, this is called once more.</summary>
    public void UpdateVisibleState(bool forceLockedStateUpdate)
    {
        if (ProtoSocketData is not { } socket || IsAwayForMaintenance(socket)) return;
        // Read before IsLocked is renewed, since the markers emerge differently from a locked
        // spot.
        var wasLocked = IsLocked;
        IsLocked = CheckLocked();
        IsFilled = socket.CheckActive(false);
        var previous = VisibleState;
        // IsLocked and IsFilled are up to date even when this returns; only the visible state
        // waits.
        if (RoomManager.Instance.OrNull() is not { SceneLoadComplete: true } || IsMomentPlaying(previous)) return;
        VisibleState = FindVisibleState(socket);
        // Force matters only for a locked spot, whose markers are started again though its state
        // is the same.
        if (VisibleState != previous || forceLockedStateUpdate && VisibleState == EVisibleState.Locked) StartMarkers(previous, wasLocked);
        // The price was within reach and no longer is, which the manager is told.
        if (previous is EVisibleState.Unlocked_CanAfford or EVisibleState.Unlocked_NewlyAffordable && VisibleState == EVisibleState.Unlocked_CannotAfford
            && SocketManager.Instance.OrNull() is { } manager) manager.DecrementedStar = true;
    }

    /// <summary>A newly affordable spot keeps its face until its moment is over.</summary>
    private bool IsMomentPlaying(EVisibleState previous)
    {
        if (previous != EVisibleState.Unlocked_NewlyAffordable) return false;
        if (_newlyAffordableState is { IsActive: true } moment)
        {
            // The moment is still to come: true ends the update, and the spot keeps its face.
            if (!moment.ShouldPlay) return true;
            // With no script in charge, this opens the first wait in UpdateNewlyAffordableVisual.
            if (SocketManager.Instance.OrNull() is { ScriptedNewlyAffordableSocketEnabled: false } manager)
                manager.ScriptedNewlyAffordableSocketState = EVisibleState.Unlocked_CannotAfford;
            moment.IsPlaying = true;
            StartMarkers(EVisibleState.Unlocked_NewlyAffordable, true);
            return true;
        }

        // The moment is over, so the caller goes on to find the state anew. It has kept the old
        // state in a local, and so still sees the change.
        VisibleState = EVisibleState.Locked;
        _newlyAffordableState = null;
        return false;
    }

    /// <summary>
    /// The order decides: a lock outweighs a thing or a preview, and these outweigh ownership. A
    /// spot that is owned but empty is Purchased, and only one that isn't owned is judged by its
    /// price.
    /// </summary>
    private EVisibleState FindVisibleState(ProtoSocket socket)
    {
        if (IsLocked || IsForcedLockedByFlag()) return EVisibleState.Locked;
        if (IsFilled || IsPreviewing) return IsEndOfContent ? EVisibleState.EndOfContent : EVisibleState.Filled;
        if (socket.IsOwned) return EVisibleState.Purchased;
        return CanAfford ? EVisibleState.Unlocked_CanAfford : EVisibleState.Unlocked_CannotAfford;
    }
}
