namespace CoreRack;

/// <summary>What effects are painted with. Sizes and ways are cells, times seconds; each stroke is a particle system below the effect's own object.</summary>
public static class EffectPaintbox
{
    public static readonly Color Gold = Color.Hex("FFD86B");
    public static readonly Color Warm = Color.Hex("FFEDB8");
    public static readonly Color Sky = Color.Hex("BDE6FF");

    private static readonly Gradient _late = Gradient.Fade(0, 0.65f);
    private static readonly Gradient _soft = Gradient.Fade(0.15f, 0.4f);

    /// <summary>So long it lasts in all; then it goes back to its stack.</summary>
    public static SceneObject Lasting(this SceneObject root, float seconds)
    {
        root.Add<ParticleSystem>(p => (p.Lifetime, p.Duration, p.Emits, p.PlaysAtOnce) = (seconds, 0.05f, false, false));
        return root;
    }

    /// <summary>Pieces of something that burst: thrown up, and falling.</summary>
    public static SceneObject Shards(
        this SceneObject root, string picture, int count, float speed = 4.5f, float size = 0.26f, Action<ParticleSystem>? more = null) => root.Stroke(
            picture, count, p =>
        {
            (p.Lifetime, p.Speed, p.Size) = (new(0.5f, 0.8f), new(speed * 0.45f, speed), new(size * 0.5f, size));
            (p.Direction, p.Spread, p.Gravity, p.Drag) = (90, 250, new(0, -15), 0.8f);
            (p.Turn, p.Spin, p.ColorOverLife, p.SizeOverLife) = (new(0, 360), new(-420, 420), _late, new((0, 1), (0.7f, 0.9f), (1, 0.4f)));
            (p.Shape, p.ShapeSize) = (EmitterShape.Disc, new(0.4f));
        }, more);

    /// <summary>Light things that sail down: leaves, petals, straw.</summary>
    public static SceneObject Flakes(
        this SceneObject root, string picture, int count, float reach = 2.6f, float size = 0.3f, Action<ParticleSystem>? more = null) => root.Stroke(
            picture, count, p =>
        {
            (p.Lifetime, p.Speed, p.Size) = (new(0.7f, 1.1f), new(reach * 0.5f, reach * 1.4f), new(size * 0.6f, size));
            (p.Gravity, p.Drag, p.Turn, p.Spin) = (new(0, -3), 2.2f, new(0, 360), new(-260, 260));
            (p.ColorOverLife, p.Shape, p.ShapeSize) = (_late, EmitterShape.Disc, new(0.5f));
        }, more);

    /// <summary>Drops fly with their tails behind them.</summary>
    public static SceneObject Drops(
        this SceneObject root, string picture, int count, float speed = 4.4f, float size = 0.24f, Action<ParticleSystem>? more = null) => root.Stroke(
            picture, count, p =>
        {
            (p.Lifetime, p.Speed, p.Size) = (new(0.35f, 0.6f), new(speed * 0.5f, speed), new(size * 0.5f, size));
            (p.Gravity, p.Drag, p.FollowsMotion, p.Stretch) = (new(0, -11), 1.2f, true, 0.05f);
            (p.ColorOverLife, p.SizeOverLife, p.Shape, p.ShapeSize) = (_late, new((0, 0.7f), (0.2f, 1), (1, 0.5f)), EmitterShape.Ring, new(0.35f));
        }, more);

    public static SceneObject Sparks(
        this SceneObject root, int count, float speed = 3.2f, float size = 0.34f, Color? color = null, Action<ParticleSystem>? more = null) => root.Stroke(
            "Spark", count, p =>
        {
            (p.Lifetime, p.Speed, p.Size, p.Glow) = (new(0.3f, 0.6f), new(speed * 0.35f, speed), new(size * 0.45f, size), 0.25f);
            (p.Drag, p.Turn, p.Spin, p.StartColor) = (3.5f, new(0, 90), new(-120, 120), color ?? Gold);
            (p.SizeOverLife, p.ColorOverLife) = (new((0, 0.3f), (0.25f, 1), (1, 0)), _late);
            (p.Shape, p.ShapeSize) = (EmitterShape.Disc, new(0.4f));
        }, more);

    /// <summary>A ring that widens and goes out.</summary>
    public static SceneObject Ring(
        this SceneObject root, float size = 2.2f, float seconds = 0.38f, Color? color = null, Action<ParticleSystem>? more = null) => root.Stroke("Ring", 1,
            p =>
        {
            (p.Lifetime, p.Speed, p.Size, p.Glow, p.StartColor) = (seconds, 0, size, 0.4f, color ?? Color.White);
            (p.SizeOverLife, p.ColorOverLife) =
                (new((0, 0.2f), (1, 1)) { Between = Ease.OutCubic }, new((0, Color.White), (0.35f, Color.White), (1, Color.White.WithAlpha(0))));
        }, more);

    public static SceneObject Flash(
        this SceneObject root, float size = 1.8f, float seconds = 0.28f, Color? color = null, Action<ParticleSystem>? more = null) => root.Stroke(
            "SoftLight", 1, p =>
        {
            (p.Lifetime, p.Speed, p.Size, p.Glow, p.StartColor) = (seconds, 0, size, 0.2f, (color ?? Warm).WithAlpha(0.75f));
            (p.SizeOverLife, p.ColorOverLife) = (new((0, 0.4f), (0.25f, 1), (1, 0.8f)) { Between = Ease.OutSine }, Gradient.Fade(0, 0.2f));
        }, more);

    public static SceneObject Puffs(
        this SceneObject root, int count, float reach = 1.6f, float size = 0.75f, Color? color = null, Action<ParticleSystem>? more = null) => root.Stroke(
            "Puff", count, p =>
        {
            (p.Lifetime, p.Speed, p.Size) = (new(0.45f, 0.75f), new(reach * 0.4f, reach * 1.3f), new(size * 0.55f, size));
            (p.Drag, p.Gravity, p.Turn, p.Spin, p.StartColor) = (3, new(0, 0.8f), new(-30, 30), new(-40, 40), (color ?? Color.White).WithAlpha(0.85f));
            (p.SizeOverLife, p.ColorOverLife, p.Shape, p.ShapeSize) = (new((0, 0.5f), (0.3f, 1), (1, 1.25f)), _soft, EmitterShape.Disc, new(0.5f));
        }, more);

    /// <summary>The juice of a fruit: its splash as it was painted, frame by frame, in the colour that is asked for.</summary>
    public static SceneObject Splash(this SceneObject root, float size, float seconds = 0.36f) => root.Stroke("RackItem_Pop_Red_1", 1, p =>
    {
        (p.Lifetime, p.Speed, p.Size, p.Turn) = (seconds, 0, size, new(0, 360));
        p.SortingOrder = -1; // its pictures have a page of their own: below all that flies, those of many fruits are drawn together
        p.Object.Add<PaintedParticles>(paint => paint.Names = [.. Enumerable.Range(1, 8).Select(i => $"RackItem_Pop_{{0}}_{i}")]);
        p.Object.Get<PaintedParticles>()!.Show(FruitPaints.Find("Red")!.Value);
    });

    /// <summary>Drops of the colour that is asked for.</summary>
    public static SceneObject Juice(this SceneObject root, int count, float speed = 4.6f, float size = 0.26f) => root.Drops("Drop_Red", count, speed, size,
        static p =>
            p.Object.Add<PaintedParticles>(paint => paint.Names = ["Drop_{0}"]));

    /// <summary>So many of a picture at once, each living by itself.</summary>
    public static SceneObject Stroke(this SceneObject root, string picture, int count, Action<ParticleSystem> fill, Action<ParticleSystem>? more = null)
    {
        root.AddChild(picture).Add<ParticleSystem>(p =>
        {
            (p.Picture, p.Duration, p.PlaysAtOnce, p.MostParticles) = (PictureAtlas.Find(picture), 0.05f, false, Math.Max(count, 60));
            if (count > 0) p.Bursts.Add(new(0, count));
            fill(p);
            more?.Invoke(p);
        });
        return root;
    }

    /// <summary>Makes particles for a while instead of all at once.</summary>
    public static void Stream(this ParticleSystem particles, float rate, float seconds)
    {
        particles.Bursts.Clear();
        (particles.Rate, particles.Duration) = (rate, seconds);
    }

    /// <summary>Goes on until it is released.</summary>
    public static void Endless(this ParticleSystem particles, float rate)
    {
        particles.Stream(rate, 1);
        particles.Loops = true;
    }
}
