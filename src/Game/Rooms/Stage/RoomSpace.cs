/// <summary>
/// Where things are in a room. A room is a stage set, seen from the front: a wall and a strip of floor in one painting of 1280 x 720. In the world
/// its middle is (0, 0, 0), x goes right, y goes up, and a unit is 72 of the painting's. What stands lower in the painting stands nearer: depth says
/// so in z, far too little to be seen, but enough for the stage to draw the nearer one over the farther one, and for a finger to meet it first.
/// <code>
/// thing.LocalPosition = RoomSpace.At(652, 626);      // a point of the painting: an armchair's feet
/// walker.LocalPosition = RoomSpace.OnFloor(x, y);    // a point of the world: again and again while he walks
/// walker.LocalScale = new(RoomSpace.SizeAt(y));      // who is farther away is smaller
/// RoomShade.Build(walker, 1.6f);                     // his soft shadow
/// thing.Add&lt;HitArea&gt;();                              // on one of the <see cref="TouchLayers"/>: hears taps as a RoomTouchDelegate
/// JXUIFollowTarget.WorldToUITransform(thing.Position) // where that is on the screen of the widgets
/// </code>
/// </summary>
public static class RoomSpace
{
    /// <summary>Where the wall meets the floor, in the painting and in the world.</summary>
    public const float PaintedFloor = 520, FloorTop = (Height / 2 - PaintedFloor) / SpriteRenderer.CellUnits;

    /// <summary>Nobody walks lower than this: his feet would leave the window.</summary>
    public const float FloorFoot = (Height / 2 - 704) / SpriteRenderer.CellUnits;

    /// <summary>For Renderer.SortingOrder. All that stands or hangs in the room shares one order, so that depth decides.</summary>
    public const int WallOrder = 0, ThingOrder = 10, LightOrder = 100, MarkerOrder = 200;

    public const float Width = 1280, Height = 720;
    private const float DepthOfUnit = .001f;

    /// <summary>Of the whole painting, in the world.</summary>
    public static Vector2 Size => new Vector2(Width, Height) / SpriteRenderer.CellUnits;

    /// <summary>The layers on which a finger meets things.</summary>
    public static int TouchLayers => Layers.Mask("Sockets", "Interactable");

    /// <summary>A point of the painting, from its upper left corner. What hangs or lies flat says which height of the floor it is as near as.</summary>
    public static Vector3 At(float x, float y, float? foot = null) =>
        new(
            (x - Width / 2) / SpriteRenderer.CellUnits, (Height / 2 - y) / SpriteRenderer.CellUnits,
            DepthAt((Height / 2 - (foot ?? y)) / SpriteRenderer.CellUnits));

    public static Vector3 OnFloor(float x, float y) => new(x, y, DepthAt(y));

    /// <summary>The z of what stands at that height.</summary>
    public static float DepthAt(float y) => (y + Size.Y / 2) * DepthOfUnit;

    /// <summary>The height of the floor that something with that z is as near as; the way back from <see cref="DepthAt"/>.</summary>
    public static float FootAt(float z) => z / DepthOfUnit - Size.Y / 2;

    /// <summary>How large people are there: 1 in the middle of the strip.</summary>
    public static float SizeAt(float y) => 1 + (FloorTop + FloorFoot - 2 * y) * .045f;
}
