/// <summary>
/// The way between the three spaces of a level: the stage on which the board and its characters stand, the screens, and the board's own cells.
/// </summary>
public sealed class CameraHelper : RackPart
{
    private static CameraHelper? _instance;

    public Camera? RackCamera { get; set; }

    /// <summary>Sees the characters; here it is the same that sees the board.</summary>
    public Camera? AvatarCamera { get; set; }

    public static CameraHelper? Instance => _instance.OrNull();

    public static Vector3 AvatarSpaceToViewport(Vector3 place) => _instance.OrNull()?.AvatarCamera.OrNull()?.WorldToViewport(place) ?? Vector3.Zero;

    public static Vector3 AvatarSpaceToRackSpace(Rack rack, Vector3 place) =>
        rack.RackView.OrNull()?.ConvertViewportToRackCoord(AvatarSpaceToViewport(place)) ?? Vector3.Zero;

    public static Vector3 AvatarSpaceToUISpace(Vector3 place) =>
        UiCamera.OfScreens.OrNull()?.ViewportToWorld(AvatarSpaceToViewport(place)) is { } found ? found with { Z = 0 } : Vector3.Zero;

    public static Vector3 UISpaceToRackSpace(Rack rack, Vector3 place) =>
        UiCamera.OfScreens.OrNull() is { } camera && rack.RackView.OrNull() is { } view
            ? view.ConvertViewportToRackCoord(camera.WorldToViewport(place))
            : Vector3.Zero;

    protected override void OnCreated() => _instance = this;
}
