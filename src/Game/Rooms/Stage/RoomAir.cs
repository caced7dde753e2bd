/// <summary>
/// What is always in motion in a room, so that it never stands still: dust in the light of the window, and on the terrace leaves and the first fireflies.
/// </summary>
internal static class RoomAir
{
    private static Color _dust = Color.Hex("FFF3CF"), _firefly = Color.Hex("FFE27A");

    public static void Build(SceneObject zone, RoomPlan plan)
    {
        // Null, not 0, means that there is no window: a window at the very left edge would still
        // get its dust.
        if (plan.Window is { } window) AddDust(zone, window);
        else
        {
            for (var i = 0; i < 3; i++) AddLeaf(zone, i);
            AddFireflies(zone);
        }
    }

    /// <summary>It hangs where the light falls: from the window downwards, and to the right.</summary>
    private static void AddDust(SceneObject zone, float window) => zone.AddChild("Dust", air =>
    {
        // Measured from the window's left edge: 296 in the living room puts the middle of the dust
        // at 486. The last argument is a foot, as a spot has, and tells how near it hangs.
        air.LocalPosition = RoomSpace.At(window + 190, 400, RoomSpace.PaintedFloor + 180);
        // By its own speed a grain gets no farther than 12 × .07 = .84 units in its life, so the
        // dust stays about where the shape sets it free.
        air.Add<ParticleSystem>(static dust =>
        {
            (dust.Picture, dust.SortingOrder, dust.StartColor, dust.Glow) = (PictureAtlas.Find("SoftLight"), RoomSpace.LightOrder, _dust.Fade(.7f), .6f);
            (dust.Lifetime, dust.Size, dust.Speed, dust.Direction, dust.Spread) = (new(7, 12), new(.05f, .12f), new(.02f, .07f), 60, 140);
            (dust.Shape, dust.ShapeSize, dust.ColorOverLife) = (EmitterShape.Disc, new(4.6f, 5.4f), Gradient.Fade(.25f, .6f));
            dust.Endless(1.4f);
        });
        air.Add<DriftsSlowly>();
        air.Add<ParticlePerformanceController>(static own => own._disableOn = ParticlePerformanceController.ParticlePerfLevel.LowDevice);
    });

    private static void AddFireflies(SceneObject zone) => zone.AddChild("Fireflies", static air =>
    {
        // A fixed place, since a plan without a window gives no edge to measure from; the wide,
        // low box spreads them over the terrace.
        air.LocalPosition = RoomSpace.At(640, 470, RoomSpace.PaintedFloor + 180);
        air.Add<ParticleSystem>(static flies =>
        {
            (flies.Picture, flies.SortingOrder, flies.StartColor, flies.Glow) = (PictureAtlas.Find("SoftLight"), RoomSpace.LightOrder, _firefly, 1);
            (flies.Lifetime, flies.Size, flies.Speed, flies.Spread) = (new(4, 7), new(.12f, .26f), new(.08f, .2f), 360);
            (flies.Shape, flies.ShapeSize, flies.ColorOverLife) = (EmitterShape.Box, new(14, 3), Gradient.Fade(.3f, .7f));
            flies.Endless(1.2f);
        });
        air.Add<DriftsSlowly>();
        air.Add<ParticlePerformanceController>(static own => own._disableOn = ParticlePerformanceController.ParticlePerfLevel.LowDevice);
    });

    /// <summary>From the old tree, down to the flagstones, and again.</summary>
    private static void AddLeaf(SceneObject zone, int number) => zone.AddChild("Leaf", leaf =>
    {
        // The leaves start at 90, 220 and 350, just above the painting, and each drifts 220 to the
        // right while it falls. Both ends have the same foot, 700, so a leaf comes no nearer on
        // its way.
        var x = 90 + number * 130;
        leaf.Add<GameObjectPerformanceController>(static own => own._enableLevel = JXPerformanceManager.DevicePerformanceLevel.DPL_LowMediumHybrid);
        leaf.Add<FactoryLinearController>(way =>
            (way.controllerType, way.StartValue, way.StopValue, way.MinSpeedSeconds, way.MaxSpeedSeconds, way.MaxStartPercent) =
                (FactoryLinearController.ControllerType.TRANSLATION, RoomSpace.At(x, -20, 700), RoomSpace.At(x + 220, 760, 700), 14, 26, 1));
        // The turning needs an object of its own: the parent's controller moves the leaf, this one
        // turns it, and the fall keeps its direction.
        leaf.AddChild("Turning", turning =>
        {
            // No controllerType is set, so this relies on the component's default. At 5 to 9
            // seconds a turn, a fall of 14 to 26 seconds has between about one and a half and five
            // turns.
            turning.Add<FactoryLinearController>(static turn =>
                (turn.StopValue, turn.MinSpeedSeconds, turn.MaxSpeedSeconds, turn.MaxStartPercent) = (new(0, 0, 360), 5, 9, 1));
            // Numbers 0 to 2 take the pictures orchard-leaf-1 to orchard-leaf-3; a longer loop in
            // Build needs more pictures.
            turning.Add<SpriteRenderer>(sprite =>
                (sprite.Picture, sprite.Size, sprite.SortingOrder) = (PictureAtlas.Find($"orchard-leaf-{number + 1}"), new Vector2(.34f, .3f),
                    RoomSpace.ThingOrder));
        });
    });
}
