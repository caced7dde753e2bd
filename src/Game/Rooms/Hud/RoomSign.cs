using static Stage.Ui;

/// <summary>
/// The room's name, between the ways to its neighbours. It hangs there once a second room is open; a tap on the lock of the next one says what opens it.
/// </summary>
public sealed class RoomSign : Component
{
    private const float Pause = .3f, Size = 46;

    /// <summary>In narrower windows the player's purses leave only room for the ways.</summary>
    private const float LeastWidth = 1200;

    private SceneObject _sign = null!, _name = null!, _previous = null!, _next = null!, _lock = null!;

    public static Element Layout() => new Element("RoomSign").Add<RoomSign>().Do(static place => place.Get<RoomSign>()!.Fill(place));

    protected override void OnEnabled() => CallEvery(0, Pause, Look);

    private void Fill(SceneObject place)
    {
        _sign = Row(10,
            Way("PreviousRoom", "arrow-left", RoomHudController.OnPreviousRoom).Do(way => _previous = way),
            Chip("white", "", "", 40).Named("Room").Do(name => _name = name),
            Way("NextRoom", "arrow-right", RoomHudController.OnNextRoom).Do(way => _next = way),
            Way("ClosedRoom", "lock", SayWhatOpensIt).Do(way => _lock = way)).Named("Sign").Build(place);
        _sign.IsActive = false;
    }

    private static Element Way(string name, string picture, Action go) =>
        Press("round-white", picture == "lock" ? Icon(picture, Size * .5f) : Mark(picture, Size * .5f, TextStyle.Ink), Size).Named(name).OnClick(go);

    private void SayWhatOpensIt()
    {
        if (PeekTooltip.Instance.Exists()) return;
        JXUIManager.Instance.OrNull()?.ShowTooltip(PeekTooltip.Path);
        if (PeekTooltip.Instance.OrNull() is { } words) words.Thing = _lock;
    }

    private void Look()
    {
        _sign.IsActive = SocketManager.Instance.OrNull() is { NumUnlockedZones: > 1 } && RoomManager.Instance.OrNull()?.GetCurrentRoom() is { IsValid: true };
        if (!_sign.IsActive) return;
        var room = RoomManager.Instance!.GetCurrentRoom()!;
        var isNextOpen = IsOpen(room.NextRoomDataObject);
        (_previous.IsActive, _next.IsActive) = (room.PrevRoomDataObject != null, isNextOpen);
        _lock.IsActive = !isNextOpen && room.NextRoomDataObject != null;
        _name.IsActive = UiRoot.ScreenSize.X >= LeastWidth;
        _name.GetBelow<Label>(true)!.Text = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(room.zoneDataObjects![0].zoneId)?.GetItemName() ?? "";
    }

    private static bool IsOpen(RoomDataObject? room) =>
        room is { IsValid: true } && SocketManager.Instance!.GetZoneLockState(room.zoneDataObjects![0].zoneId) == SocketManager.LockState.Unlocked;
}
