using static LoadingTransitionController;

/// <summary>Decides which room of the house is built, and takes the player from zone to zone.</summary>
public partial class RoomManager : Component
{
    public const string ROOM_LIST_DATA_PATH = "RoomListDataObject.asset";
    public const string SCENE_TYPE = "room";

    private static RoomManager? _instance;
    private static IDisposable? _gestureBlock;

    private int _lastGoodRoom = -1;
    private bool _hasFailed;

    public static RoomManager? Instance => _instance.OrNull();

    /// <summary>The room that the player should see.</summary>
    public int DesiredRoomIndex { get; set; }

    /// <summary>The shown room stands, with all its zones.</summary>
    public bool SceneLoadComplete { get; private set; }

    public RoomListDataObject? RoomListData { get; private set; }

    /// <summary>One block at most, however often it is asked for.</summary>
    public static void SetGestureBlocked(bool isBlocked)
    {
        _gestureBlock?.Dispose();
        _gestureBlock = isBlocked ? RoomGestureHandler.GetGesturesBlockedHandle() : null;
    }

    public RoomDataObject? GetCurrentRoom() => RoomListData?.CurrentRoom;

    public int GetCurrentRoomIndex() => GetCurrentRoom()?.RoomIndex ?? -1;

    public string GetCurrentRoomName() => RoomListData?.CurrentRoomName ?? "";

    public int GetRoomIndexForZone(string zoneId) => RoomListData?.roomList.FindIndex(room => room?.ContainsZone(zoneId) ?? false) ?? -1;

    public List<string> GetZonesInSameRoomAsGivenZone(string? zoneId)
    {
        if (RoomListData == null || string.IsNullOrEmpty(zoneId)) return [];
        if (RoomListData.FindZoneDataObject(zoneId) is not { } zone) return [zoneId];
        return [.. (zone.ParentRoomDataObject?.zoneDataObjects ?? []).Select(static one => one.zoneId).Where(static id => id != "")];
    }

    public string? GetLastUnlockedZoneInSameRoom(string zoneId) => GetZonesInSameRoomAsGivenZone(zoneId).FindLast(IsZoneOpen);

    /// <summary>How far the player has come in this room.</summary>
    public string? GetCurrentZoneId()
    {
        if (GetCurrentRoom() is not { IsValid: true, zoneDataObjects: { } zones }) return SocketManager.Instance.OrNull()?.GetLastUnlockedZoneWithProtoData();
        var firstLocked = zones.FindIndex(static zone => !IsZoneOpen(zone.zoneId));
        return zones[firstLocked < 0 ? ^1 : Math.Max(0, firstLocked - 1)].zoneId;
    }

    /// <summary>Builds a room behind the door. The one that is there already only if that is forced.</summary>
    public void LoadRoom(int roomIndex, bool force = false)
    {
        if (force || roomIndex != RoomListData?.RoomIndex) Load(roomIndex, null);
    }

    /// <summary>Runs something between what goes and what comes. It may open zones: they are built, too.</summary>
    public void RunCrAndLoadRoom(int roomIndex, System.Collections.IEnumerator between) => Load(roomIndex, between);

    protected override void OnCreated()
    {
        if (!_instance.Exists()) _instance = this;
    }

    protected override void OnFirstRun()
    {
        RoomListData = JXAssetManager.Load<RoomListDataObject>(ROOM_LIST_DATA_PATH);
        if (RoomListData == null) return;
        RoomListData.Setup();
        DesiredRoomIndex = FindDesiredRoom(RoomListData);
        LoadRoom(DesiredRoomIndex);
        GameNotifications.OnLoadNextZone += OnLoadNextZone;
        GameNotifications.OnNextRoom += OnNextRoom;
        GameNotifications.OnPreviousRoom += OnPreviousRoom;
        GameNotifications.OnGotoGame += OnGoIntoGame;
    }

    protected override void OnDestroyed()
    {
        GameNotifications.OnLoadNextZone -= OnLoadNextZone;
        GameNotifications.OnNextRoom -= OnNextRoom;
        GameNotifications.OnPreviousRoom -= OnPreviousRoom;
        GameNotifications.OnGotoGame -= OnGoIntoGame;
        if (SceneTransitionManager.Instance.OrNull() is { } scenes) scenes.StartRoutine(scenes.UnloadScene(SCENE_TYPE));
        if (_instance == this) _instance = null;
    }

    private static bool IsZoneOpen(string zoneId) => SocketManager.Instance.OrNull()?.GetZoneLockState(zoneId) == SocketManager.LockState.Unlocked;

    /// <summary>That of the zone where the player was last; but before he enters a new one, he sees the end of the one before it.</summary>
    private static int FindDesiredRoom(RoomListDataObject rooms)
    {
        if (SocketManager.Instance.OrNull() is not { LastZoneId: not (null or "") } sockets) return 0;
        var zoneId = sockets.LastZoneId;
        if (!string.IsNullOrEmpty(sockets.ZoneIdOverride)) (zoneId, sockets.ZoneIdOverride) = (sockets.ZoneIdOverride, "");
        else if (ZoneEnd.Waiting is { } finished && finished.zoneNumber == SocketManager.GetZoneIndex(zoneId) - 1) zoneId = finished.id;
        return rooms.FindZoneDataObject(zoneId)?.ParentRoomDataObject?.RoomIndex ?? 0;
    }

    private void Load(int roomIndex, System.Collections.IEnumerator? between)
    {
        if (RoomListData == null || roomIndex < 0 || roomIndex >= RoomListData.NumRooms || SceneTransitionManager.Instance.OrNull() is not { } scenes) return;
        (SceneLoadComplete, _hasFailed) = (false, false);
        var group = RoomListData.roomList[roomIndex]!.GetProgressedSceneGroup(true);
        if (between == null)
            scenes.SceneUnloadTransitionLoad(
                SCENE_TYPE, TransitionStage.ToRoom, group, OnLoadComplete, TransitionManager.LoadingScreen.Animated, false, OnLoadFailed, this);
        else
            scenes.SceneUnloadTransitionRunCrLoad(
                SCENE_TYPE, TransitionStage.ToRoom, group, OnLoadComplete, TransitionManager.LoadingScreen.Animated, between, roomIndex, false,
                OnLoadFailed, this);
        RoomListData.RoomIndex = roomIndex;
    }

    private void OnLoadComplete()
    {
        SceneLoadComplete = true;
        _lastGoodRoom = GetCurrentRoomIndex();
        GameNotifications.RaiseRoomScenesLoadComplete();
        GameNotifications.RaiseRoomScenesLoadCompletePost();
    }

    /// <summary>Back to where the player has been, if that isn't what has failed.</summary>
    private void OnLoadFailed()
    {
        var (failed, back) = (GetCurrentRoomIndex(), _lastGoodRoom);
        _lastGoodRoom = -1;
        if (back >= 0 && back != failed) Load(back, null);
        _hasFailed = true;
    }
}
