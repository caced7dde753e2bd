/// <summary>A clock that is painted into a thing goes: its face is laid over it, with hands that show the hour where the player is.</summary>
public sealed class ClockHands : Component
{
    /// <summary>Nearer than the thing, which shares its order.</summary>
    private const float Before = -.0001f;

    /// <summary>The middles of their faces, in units of the painting from the point on which the thing stands, and how large they are beside that on the shelf.</summary>
    private static readonly (string Thing, float X, float Y, float Size)[] _clocks = [("shelf-planks", 18, 86, 1), ("shelf-swing", 74, 80, 1), ("picture-cuckoo", 0, 15, 1.28f)];

    private SpriteRenderer _thing = null!;
    private SceneObject _face = null!, _hour = null!, _minute = null!;

    public static void BuildInto(SceneObject thing, string picture)
    {
        if (Array.Find(_clocks, clock => clock.Thing == picture) is not { Thing: not null } clock) return;
        thing.Add<ClockHands>(hands =>
        {
            hands._thing = thing.Get<SpriteRenderer>()!;
            hands._face = Part(thing, "clock-face", 1);
            (hands._face.LocalPosition, hands._face.LocalScale) = (new(clock.X / SpriteRenderer.CellUnits, -clock.Y / SpriteRenderer.CellUnits, Before), new(clock.Size));
            (hands._hour, hands._minute) = (Part(hands._face, "clock-hour", 2), Part(hands._face, "clock-minute", 3));
        });
    }

    /// <summary>The drawing has none; they come with the last of its colour.</summary>
    protected override void OnFrame()
    {
        _face.IsActive = _thing.Kind == SpriteKind.Plain;
        var hours = (float)OrvaneUtil.CurrentTime.TimeOfDay.TotalHours;
        _hour.LocalAngles = new(0, 0, -hours % 12 * 30);
        _minute.LocalAngles = new(0, 0, -hours % 1 * 360);
    }

    private static SceneObject Part(SceneObject parent, string picture, int above) => parent.AddChild(picture, part =>
    {
        part.LocalPosition = new(0, 0, Before * above);
        part.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.SortingOrder) = (PictureAtlas.Find(picture), RoomSpace.ThingOrder));
    });
}
