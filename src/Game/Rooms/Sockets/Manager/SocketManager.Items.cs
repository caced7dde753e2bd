/*
 * Keeps apart what the player owns and what stands in a spot. GrantSocketItem adds to the
 * inventory, while SetSocketDataItem writes the thing into the spot, records it, tells listeners,
 * looks for new unlocks and saves. Placing doesn't check ownership, so callers grant first where
 * that matters. The set of delayed spots lets a spot be filled in the data while listeners still
 * treat it as unfilled, until RemoveDelayedSocketFilledState is called.
 */
using System.Globalization;

/// <summary>The things that stand in the rooms, and those that the player owns.</summary>
public partial class SocketManager
{
    /// <summary>
    /// Ids of spots that are filled but don't show it yet; null until the first one is added.
    /// </summary>
    private HashSet<string>? _delayedFilledStateSockets;

    /// <summary>
    /// An empty id or a missing inventory counts as not owned, since a null count is not greater
    /// than 0.
    /// </summary>
    public static bool IsSocketItemOwned(string? socketItemId) =>
        !string.IsNullOrEmpty(socketItemId) && InventoryHelper.SocketItems?.GetCount(socketItemId) > 0;

    public ProtoSocket? GetSocketForItem(string? socketItemId) => _socketData.Values.FirstOrDefault(socket => socket.HasSocketItem(socketItemId));

    public int GetItemUsedCount(string? socketItemId) => string.IsNullOrEmpty(socketItemId) ? 0 : InventoryHelper.SocketItemUsed?.GetCount(socketItemId) ?? 0;

    /// <summary>Gives the player a thing. A trophy is announced once he is in a room.</summary>
    public bool GrantSocketItem(string? socketItemId, KeystoneReason keystoneReason, string? customReason = null, bool skipKeystoneDialog = false)
    {
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(socketItemId) is not { } item)
        {
            JXDebugLog.SplunkLog("GrantSocketItem Fail. Unable to find protoData. socketItemId=" + (socketItemId ?? "null"));
            return false;
        }

        // The trophy is noted under its id, so granting the same one again before the dialog
        // replaces the reason.
        if (item.keystoneItem && !skipKeystoneDialog)
        {
            _newKeystoneItems[item.id] = keystoneReason;
            CheckAndShowKeystoneDialog();
        }

        if (JXInventoryManager.Instance.OrNull() is not { } inventories) return false;
        inventories.Add("socketItems", item.id, 1, string.IsNullOrEmpty(customReason) ? Reason(item.socketId ?? " ", item.id, null) : customReason);
        return true;
    }

    /// <summary>Puts a thing in its place. The first time, a tutorial may show it; until it has, the spot keeps its old look.</summary>
    public void SetSocketDataItem(ProtoSocket? protoSocket, string? socketItemId, string? customReason = null, bool skipSocketChangeEvent = false,
        bool skipFtue = false,
        bool forceUpdate = false)
    {
        // Placing what already stands there does nothing, so no second use is recorded and no
        // event raised, unless forceUpdate asks for it.
        if (protoSocket == null || protoSocket.HasSocketItem(socketItemId) && !forceUpdate) return;
        if (JXProtoDatabase.GetDataByTypeAndId<ProtoSocketItem>(socketItemId) is not { } item) return;
        protoSocket.SocketItem = item;
        var reason = string.IsNullOrEmpty(customReason) ? PlacementReason(item.id, item.socketId, null) : customReason;
        JXInventoryManager.Instance.OrNull()?.Add("socketItemUsed", "socket_item", 1, reason, true);
        StatManager.TrackCount("gameplay", "factory", "marzel_spots", "update", item.id, LastLevelNumber(), 1);
        protoSocket.CheckActive(false);
        if (!skipSocketChangeEvent) GetSocketObjectById(protoSocket.id)?.SetCameraFocusToCompleteOffset();
        var ftueId = "";
        // With skipFtue the tutorial isn't looked up, so the spot shows its new look at once.
        var isFirst = !skipFtue && GetSocketProgressionFtue(protoSocket, false, out ftueId);
        // Must come before the change is raised: listeners such as SocketButterfly ask for the
        // delayed state while they handle it, and would otherwise start too early.
        if (isFirst) SetDelayedSocketFilledState(protoSocket.id);
        if (!skipSocketChangeEvent) RaiseSocketChanged(protoSocket.id);
        CheckForNewUnlocks();
        JXGameManager.SaveUserBlobImmediate(!skipFtue);
        // If a tutorial does start, the delay stays until someone calls
        // RemoveDelayedSocketFilledState. If none starts, lifting it here raises the change again,
        // and listeners that held back now react.
        if (isFirst && !PlayFtue(ftueId, true)) RemoveDelayedSocketFilledState(protoSocket.id); // no tutorial will show it
    }

    /// <summary>
    /// An id that finds no spot is passed on as null, and nothing happens.
    /// </summary>
    public void SetSocketDataItem(string? socketId, string? socketItemId, string? customReason = null, bool skipSocketChangeEvent = false,
        bool skipFtue = false,
        bool forceUpdate = false) => SetSocketDataItem(GetSocketData(socketId), socketItemId, customReason, skipSocketChangeEvent, skipFtue, forceUpdate);

    /// <summary>
    /// Raises no change event, so a caller that needs the room to react has to raise it.
    /// </summary>
    public void RemoveSocketDataItem(ProtoSocket? socket)
    {
        if (socket == null) return;
        socket.SocketItem = null;
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Gives a spot its own trophy back in place of that thing.</summary>
    public void SwapOutSocketItem(ProtoSocketItem? socketItem, ProtoSocket? socket = null, bool checkOwned = true)
    {
        if (socketItem == null) return;
        socket ??= GetSocketForItem(socketItem.id);
        // Takes the first trophy in the spot's list that is owned, unless checkOwned is off, and
        // that is not a golden ticket item. Without one the spot stays as it is.
        if (socket?.SocketItemsList?.Find(item =>
            item.keystoneItem && (!checkOwned || IsSocketItemOwned(item.id)) && !GoldenTicketManager.IsSocketItemGTLEItem(item.id))
            is not { } own) return;
        // Forced, so it goes through even when that trophy already stands there, and without a
        // tutorial, so the look isn't held back.
        SetSocketDataItem(socket, own.id, PlacementReason(own.id, socketItem.socketId, "trophy_swap"), skipFtue: true, forceUpdate: true);
    }

    /// <summary>From now on the spot keeps its old look, until somebody shows what stands there.</summary>
    public void SetDelayedSocketFilledState(string socketId)
    {
        // Add is false for an id already in the set, so the event comes once for each delay.
        if ((_delayedFilledStateSockets ??= []).Add(socketId)) RaiseDelaySocketFilledStateChanged(socketId, true);
    }

    public void RemoveDelayedSocketFilledState(string socketId, bool socketNotify = true)
    {
        if (_delayedFilledStateSockets == null) return;
        // The id leaves the set before any event is raised, so listeners that ask again find the
        // spot no longer delayed.
        if (_delayedFilledStateSockets.Remove(socketId)) RaiseDelaySocketFilledStateChanged(socketId, false);
        RaiseSocketChanged(socketId);
    }

    public bool HasDelayedSocketFilledState(string? socketId) => socketId != null && _delayedFilledStateSockets?.Contains(socketId) == true;

    /// <summary>
    /// Numbers the placement by the uses counted so far plus one: a thing with no recorded use gets
    /// "1".
    /// </summary>
    private string PlacementReason(string itemId, string? socketId, string? family) => StatManager.econReasonField(
        "game_grant", itemId, socketId, family, (GetItemUsedCount(itemId) + 1).ToString(CultureInfo.InvariantCulture), "1");
}
