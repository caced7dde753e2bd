/// <summary>They live where something grows, and come with it.</summary>
internal static class Bees
{
    /// <summary>In front of whatever they fly past.</summary>
    private const float Nearer = .05f;

    private const float Size = .42f;

    /// <summary>How many each thing brings along.</summary>
    private static Dictionary<string, int> _homes = new() { ["plant"] = 1, ["flower-bed"] = 2, ["hive"] = 3 };

    /// <summary>Where else they like to sit.</summary>
    private static string[] _places = ["window-seat", "lamp", "armchair", "fountain", "cart", "garden-table", "swing"];

    public static void Build(SceneObject thing, RoomSpot spot, Rect bounds)
    {
        var zone = RoomPlan.OfSocket(spot.Name)?.Room.ZoneId ?? "";
        var count = _homes.GetValueOrDefault(spot.Name);
        if (count == 0 && !_places.Contains(spot.Name)) return;
        for (var i = 0; i < 2; i++)
        {
            var across = i == 0 ? .3f : .72f;
            thing.AddChild("Landing", place =>
            {
                place.LocalPosition = new(bounds.Left + bounds.Width * across, bounds.Bottom + bounds.Height * (.98f - across * .2f), 0);
                place.LocalScale = new(i == 0 ? 1 : -1, 1, 1); // two on one thing look at each other
                place.Add<SocketLocator>(locator => (locator.zoneId, locator.orientFacing) = (zone, true));
            });
        }

        for (var i = 0; i < count; i++) thing.AddChild("Bee", bee => Build(bee, zone, spot.Name));
    }

    private static void Build(SceneObject bee, string zone, string home)
    {
        bee.AddChild("Body", static body =>
        {
            body.LocalPosition = new(0, Size / 2, -Nearer);
            body.Add<SpriteRenderer>(static sprite =>
                (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find("bee"), new(Size, Size), RoomSpace.ThingOrder));
        });
        bee.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Resting", new Clip("Resting", 2.6f, true).Scale("Body", (0, 1, 1), (1.3f, 1.02f, .96f), (2.6f, 1, 1))),
                new(
                    "Flying",
                    new Clip("Flying", 1.1f, true)
                        .Move("Body", (0, 0, 0), (.28f, .06f, .14f), (.55f, 0, .02f), (.83f, -.06f, .12f), (1.1f, 0, 0))
                        .Turn("Body", (0, -6), (.55f, 6), (1.1f, -6))),
                new("Circling", new Clip("Circling", .8f, true).Move("Body", (0, -.5f, 0), (.2f, 0, .12f), (.4f, .5f, 0), (.6f, 0, -.12f), (.8f, -.5f, 0))))
            .On("land", "Resting").On("fly", "Flying").On("tornado", "Circling"));
        bee.Add<SocketButterfly>(fly =>
        {
            (fly.zoneId, fly.triggerSocketId, fly.flySpeed, fly.minIdleTime, fly.maxIdleTime) = (zone, home, 1.6f, 3, 9);
            (fly.tornadoTimeWarmup, fly.tornadoTime, fly.tornadoHeight) = (.8f, 2, 1.2f);
        });
    }
}
