/// <summary>
/// A clock that is painted into a thing goes: a face with hands is laid over it, and it strikes the hour. The drawing has none; they come with the last of
/// its colour.
/// </summary>
public sealed class PaintedClock : Component
{
    /// <summary>Nearer than the thing, which shares its order.</summary>
    private const float Before = -.0001f;

    /// <summary>
    /// The middles of their faces, in units of the painting from the point on which the thing stands, and how large they are beside that on the shelf.
    /// </summary>
    private static readonly (
        string Thing, float X, float Y, float Size)[] _clocks = [("shelf-planks", 18, 86, 1), ("shelf-swing", 74, 80, 1), ("picture-cuckoo", 0, 15, 1.28f),
        ("kitchen-clock-copper", 0, 0, 1.83f)];

    private SpriteRenderer _thing = null!;
    private SceneObject _face = null!;
    private LiveClockHands _hands = null!;

    public static void BuildInto(SceneObject thing, string picture)
    {
        if (Array.Find(_clocks, clock => clock.Thing == picture) is not { Thing: not null } clock) return;
        var face = Part(thing, "clock-face", 1);
        (face.LocalPosition, face.LocalScale) = (new(clock.X / SpriteRenderer.CellUnits, -clock.Y / SpriteRenderer.CellUnits, Before), new(clock.Size));
        thing.Add<PaintedClock>(own => (own._thing, own._face) = (thing.Get<SpriteRenderer>()!, face));
        thing.Add<LiveClockHands>(own =>
        {
            (own.hourHand, own.minuteHand, own.reverseRotation) = (Part(face, "clock-hour", 2), Part(face, "clock-minute", 3), true);
            own.chimeList = [new(0, "ClockStrikes", true)];
            thing.Get<PaintedClock>()!._hands = own;
        });
    }

    protected override void OnFrame() => _hands.playChimes = _face.IsActive = _thing.Kind == SpriteKind.Plain;

    private static SceneObject Part(SceneObject parent, string picture, int above) => parent.AddChild(picture, part =>
    {
        part.LocalPosition = new(0, 0, Before * above);
        part.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.SortingOrder) = (PictureAtlas.Find(picture), RoomSpace.ThingOrder));
    });
}
