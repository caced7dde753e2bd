using System.Collections;
using MarzelMatch.DLC;

/// <summary>The ways from zone to zone.</summary>
public partial class RoomManager
{
    /// <summary>The ids of zones up to the fifth have two digits, all others three.</summary>
    public static string ZoneIdOf(int number) => "socketZone_" + number.ToString(number <= 5 ? "00" : "000", System.Globalization.CultureInfo.InvariantCulture);

    /// <summary>
    /// Builds the zone's room behind the door and looks at a socket there, or at the zone's trophy. The callback comes when the camera has arrived at it.
    /// </summary>
    public IEnumerator GoToZoneCr(string zoneId, bool focusOnTrophy = false, string SocketID = "", Action? arrivedCallback = null) =>
        Travel(zoneId, null, focusOnTrophy, SocketID, arrivedCallback);

    /// <summary>The same; something runs while the old room has gone and the new one isn't there yet.</summary>
    public IEnumerator RunCrAndGoToZone(string zoneId, IEnumerator CrToRun, bool focusOnTrophy = false, string SocketID = "", Action? arrivedCallback = null) =>
        Travel(zoneId, CrToRun, focusOnTrophy, SocketID, arrivedCallback);

    public IEnumerator GoToNextZoneCr(string zoneId)
    {
        if (SocketManager.Instance.OrNull() is not { } sockets) yield break;
        if (sockets.IsEndOfContentZone(zoneId))
        {
            ReleaseInput();
            ModalDialog.DoModalOnce<HouseFinishedDialog>();
            GameNotifications.RaiseZoneLoadingComplete(zoneId, false);
        }
        else yield return GoToZoneCr(ZoneIdOf(SocketManager.GetZoneIndex(zoneId) + 1));
    }

    /// <summary>Somebody has asked for a way between the zones, and nobody has arrived yet.</summary>
    public bool IsTravelling { get; private set; }

    /// <summary>One after another: the second wish waits until the first has brought the player to its room.</summary>
    private IEnumerator Travel(string zoneId, IEnumerator? between, bool focusOnTrophy, string socketId, Action? arrived)
    {
        while (IsTravelling || Journeys.IsUnderWay) yield return null;
        IsTravelling = true;
        try
        {
            yield return TravelAlone(zoneId, between, focusOnTrophy, socketId, arrived);
        }
        finally
        {
            IsTravelling = false;
        }
    }

    private IEnumerator TravelAlone(string zoneId, IEnumerator? between, bool focusOnTrophy, string socketId, Action? arrived)
    {
        Exception? missing = null;
        if (DLCCoordinatorBase.Instance.OrNull() is { } content)
            yield return CoroutineExtension.RunCoroutine(content.DoDlcCheckpoint(ContentOf(zoneId)), (_, error) => missing = error);
        if (missing != null)
        {
            ReleaseInput();
            GameNotifications.RaiseZoneLoadingComplete(zoneId, false);
            DLCCoordinatorBase.Instance.OrNull()?.UICoordinator?.HandleException(missing, false);
            yield break;
        }

        if (JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(zoneId) == null
            || RoomListData?.FindZoneDataObject(zoneId)?.ParentRoomDataObject is not { } room)
        {
            SayThatNothingFollows(zoneId);
            yield break;
        }

        DesiredRoomIndex = room.RoomIndex;
        if (between == null) LoadRoom(DesiredRoomIndex, true);
        else RunCrAndLoadRoom(DesiredRoomIndex, between);
        while (!SceneLoadComplete && !_hasFailed) yield return null;
        if (_hasFailed) ReleaseInput();
        else LookAt(zoneId, socketId, focusOnTrophy, arrived);
        GameNotifications.RaiseZoneLoadingComplete(zoneId, !_hasFailed);
    }

    /// <summary>A room is built up to the last zone that is open in it, with what the player has put there.</summary>
    private DlcGameState ContentOf(string zoneId) => DlcGameStateFactory.BuildDlcGameStateForZoneandLEItems(
        IsZoneOpen(zoneId) ? GetLastUnlockedZoneInSameRoom(zoneId) ?? zoneId : zoneId,
        GoldenTicketManager.GetPlacedLEItems(), OrderBoardProgressManager.Instance.OrNull()?.GetCurrentActiveMaintenanceBundlesInRoom(zoneId) ?? []);

    /// <summary>At the spot that was asked for, or else at the one in which the zone before has ended.</summary>
    private static void LookAt(string zoneId, string socketId, bool focusOnTrophy, Action? arrived)
    {
        if (!string.IsNullOrEmpty(socketId))
        {
            FindSpot(socketId).OrNull()?.FocusAtSocket(false, false, null, true);
            arrived?.Invoke();
            return;
        }

        var zone = RoomEntityManager.Instance.OrNull()?.GetZoneInRoom(zoneId).OrNull()?.ProtoZone;
        foreach (var socket in zone?.ProtoSockets ?? [])
        {
            if (socket.ProtoSocketParent is not { } parent) return;
            if (parent.ProtoSocketZone?.zoneNumber != zone!.zoneNumber) continue;
            if (focusOnTrophy) RoomCameraManager.PanToTrophy(zone.zoneNumber, socket.id, arrived);
            else FindSpot(socket.id).OrNull()?.FocusAtSocket(false, false, null, true);
            return;
        }
    }

    private static SocketObject? FindSpot(string socketId) => SocketManager.Instance.OrNull()?.GetSocketObjectById(socketId);

    /// <summary>The house has no more rooms yet.</summary>
    private static void SayThatNothingFollows(string zoneId)
    {
        ReleaseInput();
        DLCCoordinatorBase.Instance.OrNull()?.UICoordinator?.OpenDLCDialog(DLCDialogState.EndOfContent);
        GameNotifications.RaiseZoneLoadingComplete(zoneId, false);
    }

    /// <summary>Whoever asked for the way had locked the screen until the new room stands.</summary>
    private static void ReleaseInput()
    {
        SetGestureBlocked(false);
        LoadingTransitionController.ReenableHUDCollidersOnNextLoad = false;
        JXHud.GetCurrentHud()?.ReenableHUDColliders();
    }

    private void OnLoadNextZone(string zoneId) => StartRoutine(GoToNextZoneCr(zoneId));

    private void OnNextRoom() => GoBeside(1);

    private void OnPreviousRoom() => GoBeside(-1);

    /// <summary>No further than to the last room that is open.</summary>
    private void GoBeside(int step)
    {
        if (RoomListData == null || IsTravelling || Journeys.IsUnderWay) return;
        var next = Math.Clamp(DesiredRoomIndex + step, 0, RoomListData.NumRooms - 1);
        if (RoomListData.roomList[next] is not { IsValid: true } beside || !IsZoneOpen(beside.zoneDataObjects![0].zoneId)) return;
        DesiredRoomIndex = next;
        LoadRoom(DesiredRoomIndex);
        if (SocketManager.Instance.OrNull() is { } sockets && GetCurrentRoom() is { IsValid: true } room) sockets.LastZoneId = room.zoneDataObjects![0].zoneId;
    }

    private static void OnGoIntoGame()
    {
        if (JXGameStateManager.Instance.OrNull() is not { CurrentState: not LevelNodesBarState })
        {
            JXCrashReportingManager.LeaveBreadcrumb("Error!!!! OnGoIntoGame statemanager null or already in prelevelstate");
            return;
        }

        // Else the button was just making room for a sheet, and the level would come after that.
        if (JXUIManager.Instance.OrNull()?.AnyOpenDialogs(true) != true) NextLevel.Go();
    }
}
