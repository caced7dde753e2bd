/// <summary>How something with a secret stands in a room: still, as long as nobody can open it, and restless as soon as somebody can.</summary>
internal static class RevealEmblem
{
    /// <summary>So far from it, of the whole way, the player sees it before its dialog opens.</summary>
    private const float Near = .7f;

    /// <summary>Which stands where, in units of the room's painting.</summary>
    private static readonly (string Id, string Room, float X, float Y, string Picture)[] _all = [("suitcase", "kitchen", 872, 558, "suitcase")];

    public static void BuildInto(SceneObject zone, string room)
    {
        foreach (var one in _all)
            if (one.Room == room) zone.AddChild(one.Id, thing =>
            {
                thing.LocalPosition = RoomSpace.At(one.X, one.Y);
                Build(thing, one.Id, one.Picture);
            });
    }

    private static void Build(SceneObject root, string id, string picture)
    {
        root.Layer = Layers.Index("Sockets");
        RoomShade.Build(root, 1.5f);
        var emblem = root.Add<FactoryRevealViewModel>();
        (emblem.FactoryRevealId, emblem.emblem) = (id, root);
        var thing = root.AddChild("Thing");
        var sprite = thing.Add<SpriteRenderer>(sprite => (sprite.Picture, sprite.SortingOrder) = (PictureAtlas.Find(picture), RoomSpace.ThingOrder));
        var bounds = sprite.Bounds;
        thing.LocalPosition = new(0, -bounds.Bottom, 0);
        root.AddChild("Look", look =>
        {
            look.LocalPosition = new(0, bounds.Height / 2, -RoomEdges.Farthest * Near);
            look.Add<Camera>(static camera =>
                (camera.IsEnabled, camera.LayerMask, camera.IsOrthographic, camera.FieldOfView) = (false, ~Layers.Mask(UiRoot.LayerName), false,
                    RoomEdges.FieldOfView));
            look.Add<CineCamera>(scene => scene.id = id);
        });
        root.Add<HitArea>(area => (area.Center, area.Size) = (new(0, bounds.Height / 2, 0), new(bounds.Size, .0001f)));
        root.Add<Animator>(static animator => animator.Table = new AnimatorTable(
                new("Still", new Clip("Still", 1, true)),
                new("Restless", new Clip("Restless", 3.2f, true).Turn("Thing", (0, 0), (2.4f, 0), (2.5f, -5), (2.65f, 5), (2.8f, -3), (2.95f, 2), (3.1f, 0))
                    .Move("Thing", (0, 0, 0), (2.4f, 0, 0), (2.6f, 0, .08f), (2.8f, 0, 0))))
            .When("open", true, "Restless", "Still").When("open", false, "Still", "Restless"));
        root.Add<RevealUnrest>();
        root.Add<FactoryRevealDoober>();
    }
}
