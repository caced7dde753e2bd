using System.Collections;

/// <summary>What the camera sees, what lies under a finger, and who may move it when the room stands.</summary>
public partial class RoomCameraManager
{
    public const string kZoneChangeCameraUpdateSetting = "zone_raycast_update_seconds";

    private const string ZoneMarker = "zone_audio";
    private const int UsualPeriod = 5;

    private static readonly Comparison<Hit> _byTurn = RaySorter.Compare;

    private string currentCameraZoneName = "";
    private Routine? _zoneRoutine;
    private Priority _loadedCallbackPriority;
    private Action? _loadedCallback;
    private Action? _cancelCallback;

    public static int InteractLayer => Layers.Index("Interactable");

    /// <summary>On the way to another zone, those in between don't count.</summary>
    public static bool BlockZoneCameraRaycasts => RoomManager.Instance.OrNull() is { IsTravelling: true };

    /// <summary>The margin is a share of the screen.</summary>
    public bool IsPointOnScreen(Vector3 point, float margin = 0)
    {
        if (!myCamera.Exists()) return false;
        var view = myCamera.WorldToViewport(point);
        return view.X >= margin && view.Y >= margin && view.X <= 1 - margin && view.Y <= 1 - margin && view.Z > 0;
    }

    /// <summary>Whether the object, or something below it, lies under that pixel. Whoever walks before it is in nobody's way.</summary>
    public bool RaycastHitsObject(Vector2 screenPosition, SceneObject thing) => Raycast(screenPosition, hit => hit.IsBelow(thing));

    /// <summary>Offers what lies under that pixel, one after the other, until somebody takes it.</summary>
    public bool Raycast(Vector2 screenPosition, Func<SceneObject, bool>? callback)
    {
        if (callback == null) return false;
        foreach (var hit in Under(screenPosition))
            if (hit.Target.Exists() && callback(hit.Object)) return true;
        return false;
    }

    /// <summary>
    /// Asks for the camera once the room stands. Only one gets it: the one with the highest priority, and among equals the last. Each of the others
    /// is told at once that it won't.
    /// </summary>
    public void OnRoomLoaded(Priority priority, Action action, Action? cancel)
    {
        if (priority < _loadedCallbackPriority)
        {
            cancel?.Invoke();
            return;
        }

        _cancelCallback?.Invoke();
        (_loadedCallbackPriority, _loadedCallback, _cancelCallback) = (priority, action, cancel);
    }

    /// <summary>To the zone's trophy, or else to a spot of it. Where there is neither, nobody arrives.</summary>
    public static void PanToTrophy(int zoneNumber, string fallbackSocketId, Action? arrived)
    {
        if (ZoneTrophy.Of(zoneNumber) is { } trophy) JXRtsCameraController.PanToObject(trophy.Object, trophy.offset, arrived);
        else if (SocketManager.Instance.OrNull()?.GetSocketObjectById(fallbackSocketId).OrNull() is { } spot)
            JXRtsCameraController.PanToObject(spot.Object, spot.marketFocusOffset, arrived);
    }

    /// <summary>Whoever pinches once more, when the room can't become smaller, wants to see the whole house.</summary>
    private static void OnPinchedOut()
    {
        if (JXProtoDatabase.GetSetting("Minimap_EnablePinchToOpen") != true) return;
        StatManager.TrackCount("ui_nav", "mapscreen", "open", "pinch", "", GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name ?? "-1", 1);
        MinimapDialog.ShowDialog(-1);
    }

    private List<Hit> Under(Vector2 screenPosition)
    {
        if (!myCamera.Exists()) return [];
        var hits = Hits.All(myCamera.ScreenRay(screenPosition), layerMask: RoomSpace.TouchLayers);
        hits.Sort(_byTurn);
        return hits;
    }

    private void HandleRoomLoaded()
    {
        _zoneRoutine?.Stop();
        _zoneRoutine = StartRoutine(WatchZone());
        var action = _loadedCallback;
        (_loadedCallback, _cancelCallback, _loadedCallbackPriority) = (null, null, Priority.Default);
        action?.Invoke();
    }

    /// <summary>Says when another zone comes to the middle of the view.</summary>
    private IEnumerator WatchZone()
    {
        int set = JXProtoDatabase.GetSetting(kZoneChangeCameraUpdateSetting);
        var period = Wait.Seconds(set > 0 ? set : UsualPeriod);
        while (true)
        {
            yield return period;
            if (!myCamera.Exists()) continue;
            while (BlockZoneCameraRaycasts) yield return null;
            LookForZone(myCamera.ViewportRay(new(.5f)));
        }
    }

    private void LookForZone(Ray middle)
    {
        foreach (var hit in Hits.All(middle))
        {
            var name = hit.Object.Name;
            if (!name.StartsWith(ZoneMarker, StringComparison.OrdinalIgnoreCase)) continue;
            if (name == currentCameraZoneName) return;
            if (hit.Object.GetAbove<SocketZone>() is not { } zone) continue;
            currentCameraZoneName = name;
            GameNotifications.RaiseCameraZoneChanged(zone.SocketZoneId);
            return;
        }
    }
}
