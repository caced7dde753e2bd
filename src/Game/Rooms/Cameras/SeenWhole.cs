/// <summary>Where people in a room are seen whole: neither cut off by the window's edge nor behind the buttons that lie over the room.</summary>
public static class SeenWhole
{
    /// <summary>Of one of them, in the room.</summary>
    private const float Breadth = 2.4f;

    // In units of the screen: the events at the left edge, and the way to the levels at the lower right
    private const float Events = 118, WayBreadth = 385, WayHeight = 112;

    /// <summary>Who leaves by a door, beyond the painting, isn't asked for.</summary>
    public static bool Is(Vector3 feet) =>
        MathF.Abs(feet.X) > RoomSpace.Size.X / 2 || RoomCameraManager.Instance.OrNull()?.MyCamera.OrNull() is not { } view || FindShift(view, feet) == 0;

    /// <summary>How far the view has to go to the side until he is seen whole.</summary>
    /// <param name="shift">So far it goes in any case.</param>
    public static float FindShift(Camera view, Vector3 feet, float shift = 0)
    {
        var (at, screen) = (view.WorldToViewport(feet), UiRoot.ScreenSize);
        var unit = view.WorldToViewport(feet + Vector3.UnitX).X - at.X;
        var (place, half) = (at.X - shift * unit, Breadth / 2 * unit);
        var (least, most) = (Events / screen.X + half, 1 - (at.Y * screen.Y < WayHeight ? WayBreadth : 0) / screen.X - half);
        return (place < least ? place - least : place > most ? place - most : 0) / unit;
    }
}
