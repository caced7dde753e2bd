using System.Collections;
using System.Globalization;
using MarzelMatch.DLC;
using MarzelMatch.DLC.GameDLCSystems;

/// <summary>What is under repair, and the talks that come while a group of orders is served.</summary>
public partial class OrderBoardProgressManager
{
    private string currentMaintenanceID = "";
    private List<string> completedNewMaintenanceSocketIDs = [];
    private string convoIDToTrigger = "";
    private List<string> convoIDsTriggered = [];
    private bool _isOBUIConvoTriggered;
    private bool _isFetching;

    /// <summary>These spots are repaired now.</summary>
    public static event Action<string[]>? EventCurrentMaintenanceIDUpdated;
    public static void RaiseCurrentMaintenanceIDUpdated(string[] sockets) => EventCurrentMaintenanceIDUpdated.Tell(sockets);

    /// <summary>The looks of what is repaired have come.</summary>
    public static event Action? EventMaintenanceDLCDownloaded;
    public static void RaiseOBMaintenanceDLCDownloaded() => EventMaintenanceDLCDownloaded.Tell();

    /// <summary>The spots that are repaired now.</summary>
    public string[] CurrentMaintenanceSockets { get; private set; } = [];

    /// <summary>Content with the looks of what is repaired; empty when that needs none.</summary>
    public string GetCurrentlyActiveMaintenanceBundle => BundleOf(currentMaintenanceID) ?? "";

    public static bool IsBundleDownloaded(string bundle) =>
        bundle == ""
            || DLCCoordinatorBase.Instance.OrNull()?.GetGameDLCSystem(typeof(OB_MaintenanceDLCSystem)) is OB_MaintenanceDLCSystem content
                && content.IsDLCLoaded(bundle);

    /// <summary>What the room's things need that are repaired, or have been.</summary>
    public List<string> GetCurrentActiveMaintenanceBundlesInRoom(string zoneID) => RoomManager.Instance.OrNull() is not { } rooms ? [] :
    [
        .. from zone in rooms.GetZonesInSameRoomAsGivenZone(zoneID)
        let number = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(zone)?.zoneNumber ?? 0
        from spot in (IEnumerable<string>)[currentMaintenanceID, .. completedNewMaintenanceSocketIDs]
        where number > 0 && SocketManager.Instance.OrNull()?.GetSocketData(spot)?.zoneNum == number
        let bundle = BundleOf(spot)
        where !string.IsNullOrEmpty(bundle)
        select bundle,
    ];

    /// <summary>What orders have repaired there, one day or another, and no plan of a room has.</summary>
    public static IEnumerable<string> RepairsIn(string zoneID) =>
        from orders in JXProtoDatabase.GetDataByType<ProtoOrderBoardGroup>(true)?.Values ?? Enumerable.Empty<ProtoOrderBoardGroup>()
        from order in orders.orders ?? []
        where order.IsMaintenance()
        from spot in new OrderInfo(order).Spots
        where spot.ProtoSocketZone?.id == zoneID && RoomPlan.OfSocket(spot.id) == null
        select spot.id;

    public void AddToCompletedMaintenanceList(string? socketID)
    {
        if (!string.IsNullOrEmpty(socketID) && !completedNewMaintenanceSocketIDs.Contains(socketID)) completedNewMaintenanceSocketIDs.Add(socketID);
    }

    public bool CheckIfInCompletedListOrActive(string? socketID) =>
        !string.IsNullOrEmpty(socketID) && (socketID == currentMaintenanceID || completedNewMaintenanceSocketIDs.Contains(socketID));

    /// <summary>Somebody has something to say after so many orders of this group.</summary>
    public bool IsEligibleForConvo
    {
        get
        {
            if (OrderInfos.Count == 0
                || GetCurrentProtoOrderGroup()?.convoInfo is not [{ convoID: { Length: > 0 } ids, progressNeeded: { Length: > 0 } needed }, ..])
                return false;
            var (talks, after) = (ids.Split(','), needed.Split(','));
            if (talks.Length != after.Length) return false;
            var next = Array.IndexOf(after, GetNumberOfCompletedOrders.ToString(CultureInfo.InvariantCulture));
            convoIDToTrigger = next < 0 || convoIDsTriggered.Contains(talks[next]) ? "" : talks[next];
            return JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>(convoIDToTrigger) != null; // one that nobody has written keeps no board shut
        }
    }

    /// <summary>They talk at home, as soon as nothing else is open. Then the board opens again.</summary>
    public void CheckAndTriggerConversation()
    {
        if (IsEligibleForConvo && JXProtoDatabase.GetDataByTypeAndId<ProtoConversation>(convoIDToTrigger) is { } talk) StartRoutine(TriggerConvo(talk));
    }

    private IEnumerator TriggerConvo(ProtoConversation talk)
    {
        while (!JXUIManager.HasLoaded || !GlobalHelper.IsInRoomState()) yield return null;
        if (convoIDsTriggered.Contains(talk.id)) yield break;
        convoIDsTriggered.Add(talk.id);
        convoIDToTrigger = "";
        talk.ShowConversation();
        _isOBUIConvoTriggered = true;
        JXGameManager.RequestSaveUserBlob();
    }

    private void OnOBConvoComplete(string id)
    {
        if (!_isOBUIConvoTriggered) return;
        _isOBUIConvoTriggered = false;
        QueueMainDialog("");
    }

    /// <summary>Opens what needs that content, once it is there.</summary>
    private IEnumerator LoadOBMaintenanceDLC(Action then)
    {
        if (_isFetching || DLCCoordinatorBase.Instance.OrNull() is not { } content) yield break;
        _isFetching = true;
        Exception? failure = null;
        yield return CoroutineExtension.RunCoroutine(
            content.DoDlcCheckpoint(
                DlcGameStateFactory.BuildDlcGameStateForZoneandLEItems(DlcGameStateFactory.GetCurrentZoneId(), null, [GetCurrentlyActiveMaintenanceBundle])),
            (_, error) => failure = error);
        _isFetching = false;
        if (failure == null) then();
        else content.UICoordinator?.HandleException(failure, false);
    }

    private static string? BundleOf(string? socketID) =>
        string.IsNullOrEmpty(socketID) ? null : JXProtoDatabase.GetDataByTypeAndId<ProtoOBMaintenanceBundleInfoData>("maintenance_" + socketID)?.bundleName;
}
