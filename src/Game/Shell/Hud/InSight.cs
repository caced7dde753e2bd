/// <summary>
/// Nobody stands behind anything. What has to stay in sight carries one of these; whoever puts a figure, a bubble or a card onto the screen asks it
/// for the way to a place where that hides nothing. All places are in units around the middle of the screen.
/// </summary>
public sealed class InSight : Component
{
    /// <summary>Between two things that don't hide each other.</summary>
    private const float Air = 6;

    /// <summary>Of a figure's height: its body without what it swings.</summary>
    private const float Breadth = .6f;

    /// <summary>A way is worth it for so many square units more that are seen.</summary>
    private const float Laziness = 3;

    private static List<InSight> _all = [];

    /// <summary>Null while it isn't there.</summary>
    public Func<Rect?>? Place { get; set; }

    /// <summary>Where there isn't room for all, what weighs less is hidden.</summary>
    public float Weight { get; set; } = 1;

    /// <summary>Steps aside by itself for whoever speaks with the player.</summary>
    public bool IsPerson { get; set; }

    /// <summary>The window, without so much of its edges.</summary>
    public static Rect Window(float margin) => UiRoot.Area.Grow(-margin);

    /// <summary>
    /// A sign beside something that has become small in a narrow window is as large as elsewhere, and lies in the window, over the board. Whoever shows it
    /// takes it away when he goes.
    /// </summary>
    public static void MakeReadable(SceneObject sign)
    {
        JXUIManager.Instance.OrNull()?.SetDialogScalerAsParent(sign);
        var paper = sign.GetBelow<Box>(true)!;
        paper.LayOutNow();
        if (Of(paper.Object) is not { Width: > 0 } seen) return;
        var unit = seen.Width / paper.Size.X;
        var around = unit / sign.LocalScale.X;
        sign.LocalScale /= MathF.Min(1, unit);
        var (now, window) = (Of(paper.Object)!.Value, Window(8));
        sign.LocalPosition += new Vector3(
            MathF.Max(0, window.Left - now.Left) + MathF.Min(0, window.Right - now.Right),
            MathF.Max(0, window.Bottom - now.Bottom) + MathF.Min(0, window.Top - now.Top), 0) / around;
    }

    /// <summary>Where a camera sees a point of its world.</summary>
    public static Vector2 On(Camera camera, Vector3 point) => (camera.WorldToViewport(point).AsVector2() - new Vector2(.5f)) * UiRoot.ScreenSize;

    /// <summary>Where a camera sees somebody.</summary>
    public static Rect OfFigure(Camera camera, Vector3 feet, float height)
    {
        var side = new Vector3(height * Breadth / 2, 0, 0);
        return Between(camera, feet - side, feet + side + new Vector3(0, height, 0));
    }

    /// <summary>Where a thing of the screen or of a room is seen.</summary>
    public static Rect? Of(SceneObject thing)
    {
        if (!thing.IsActiveInScene || Camera.Of(thing.Layer) is not { } camera) return null;
        if (thing.Get<Widget>() is { } widget)
            return Between(camera, new(widget.WorldBounds.Min, thing.Position.Z), new(widget.WorldBounds.Max, thing.Position.Z));
        if (thing.Get<Box>() is not { Size: { X: > 0 } size } box || thing.Children.All(static part => !part.IsActive)) return null;
        var least = -box.Pivot.Share() * size;
        return Between(camera, thing.ToWorld(new(least, 0)), thing.ToWorld(new(least + size, 0)));
    }

    /// <summary>
    /// How far things have to go together, at least, to lie in that area and to hide nothing but whose they are. Where there isn't room, they hide as
    /// little as they can.
    /// </summary>
    public static Vector2 FindWay(Rect area, SceneObject? owner, params ReadOnlySpan<Rect> things) => FindWayPast(In(area, owner), area, things);

    /// <summary>What has to stay in sight there, and how much it weighs.</summary>
    public static List<(Rect Place, float Weight)> In(Rect area, SceneObject? owner = null, bool withPeople = true)
    {
        var kept = new List<(Rect Place, float Weight)>();
        foreach (var one in _all)
            if (one.Object != owner
                && (withPeople || !one.IsPerson)
                && (one.Place == null ? Of(one.Object) : one.Place()) is { Width: > 0, Height: > 0 } place
                && place.Overlaps(area))
                kept.Add((place, one.Weight));
        return kept;
    }

    /// <param name="kept">What they may not hide, and how much it weighs.</param>
    public static Vector2 FindWayPast(IReadOnlyList<(Rect Place, float Weight)> kept, Rect area, params ReadOnlySpan<Rect> things)
    {
        var whole = things[0];
        foreach (var thing in things) whole = Rect.Between(Vector2.Min(whole.Min, thing.Min), Vector2.Max(whole.Max, thing.Max));
        var (least, most) = (area.Min - whole.Min, Vector2.Max(area.Min, area.Max - whole.Size) - whole.Min);
        var (across, up) = (new List<float> { 0 }, new List<float> { 0 });
        foreach (var (place, _) in kept)
            foreach (var thing in things)
            {
                across.AddRange([place.Left - Air - thing.Right, place.Right + Air - thing.Left]);
                up.AddRange([place.Bottom - Air - thing.Top, place.Top + Air - thing.Bottom]);
            }

        var (best, fewest) = (Vector2.Zero, float.MaxValue);
        foreach (var x in across)
            foreach (var y in up)
            {
                var way = Vector2.Clamp(new(x, y), least, most);
                var cost = way.Length() * Laziness;
                if (cost >= fewest) continue;
                foreach (var (place, weight) in kept)
                    foreach (var thing in things)
                    {
                        var hidden = place.Intersect(thing with { X = thing.X + way.X, Y = thing.Y + way.Y });
                        cost += hidden.Width * hidden.Height * weight;
                    }

                if (cost < fewest) (best, fewest) = (way, cost);
            }

        return best;
    }

    protected override void OnEnabled() => _all.Add(this);

    protected override void OnDisabled() => _all.Remove(this);

    private static Rect Between(Camera camera, Vector3 least, Vector3 most) => Rect.Between(On(camera, least), On(camera, most));
}
