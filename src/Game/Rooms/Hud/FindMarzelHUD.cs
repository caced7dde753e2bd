/*
 * Shows at most one of two buttons, and both lead to OnFindMarzelButtonClicked. Fill builds them
 * hidden; Watch then looks five times a second whether the player is in another room than the
 * newest or has Marzel out of sight, and switches them accordingly.
 */
using System.Collections;
using static Stage.Ui;

/// <summary>Leads back to where there is something to do: to the newest room, or to Marzel when the player looks past him.</summary>
public sealed class FindMarzelHUD : Component
{
    private const float Pause = .2f;

    private SceneObject _face = null!;
    private SceneObject _way = null!;
    private Label _room = null!;

    /// <summary>
    /// As long as the zone or the room isn't known, it counts as true, so that no button shows too
    /// early.
    /// </summary>
    public static bool IsMarzelInCurrentRoom =>
        SocketManager.Instance.OrNull()?.GetLastUnlockedZone() is not { } zone
            || RoomManager.Instance.OrNull()?.GetCurrentRoom() is not { } room
            || room.ContainsZone(zone);

    /// <summary>
    /// Also true without Marzel or without a camera manager; only a clear no brings the button.
    /// </summary>
    public static bool IsMarzelOnScreen =>
        MarzelLocator.Marzel.OrNull() is not { } marzel || RoomCameraManager.Instance.OrNull()?.IsPointOnScreen(marzel.Position) != false;

    public static Element Layout() => new Element("FindMarzel").Add<FindMarzelHUD>().Do(static place => place.Get<FindMarzelHUD>()!.Fill(place));

    public static void OnFindMarzelButtonClicked()
    {
        // False only if both the manager and the zone were found, which is why neither is checked
        // again here.
        if (!IsMarzelInCurrentRoom) HouseWays.GoTo(SocketManager.Instance!.GetLastUnlockedZone()!);
        else if (MarzelLocator.Marzel.OrNull() is { } marzel) JXRtsCameraController.PanToObject(marzel, default, null);
    }

    protected override void OnFirstRun() => StartRoutine(Watch());

    private void Fill(SceneObject place)
    {
        _face = Press("round-white", Icon("hedgehog", 54), 78).Named("Marzel").OnClick(OnFindMarzelButtonClicked).Build(place);
        var way = Button("white", "", 0, 56, "map-pin").Named("NewestRoom").OnClick(OnFindMarzelButtonClicked).With<Label>(label => _room = label);
        _way = Row(0, way).Shape(static box => box.Pivot = Pivot.Left).Build(place);
        _way.LocalPosition = new(-40, 0, 0);
        _face.IsActive = _way.IsActive = false;
    }

    private IEnumerator Watch()
    {
        while (true)
        {
            yield return Wait.Seconds(Pause);
            // Where a room's end still waits to be celebrated, ZoneEnd leads on by itself, and
            // this button would lead the player away.
            _way.IsActive = !IsMarzelInCurrentRoom && !ZoneEnd.WaitsHere;
            // The way to the newest room goes first. The face also stays away while SpeaksInFront
            // reports "marzel".
            _face.IsActive = !_way.IsActive && !IsMarzelOnScreen && !SpeaksInFront.Does("marzel");
            if (_way.IsActive)
                _room.Text = JXProtoDatabase.GetDataByTypeAndId<ProtoSocketZone>(SocketManager.Instance!.GetLastUnlockedZone())?.GetItemName() ?? "";
        }
    }
}
