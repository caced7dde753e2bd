/// <summary>
/// While the player chooses something for a spot, nobody stands before it: whoever does fades, and is back when he walks on or the choice is made. Nor is
/// there a lock or a price in the room.
/// </summary>
public sealed class ClearView : Component
{
    private const float Pause = .15f, Seconds = .25f;

    /// <summary>As a share of the smaller of both.</summary>
    private const float Hidden = .2f;

    private readonly HashSet<FigureRenderer> _faded = [];

    public SocketObject? Spot;

    protected override void OnFirstRun()
    {
        ShowMarkers(false);
        CallEvery(0, Pause, Look);
    }

    protected override void OnDestroyed()
    {
        ShowMarkers(true);
        foreach (var figure in _faded)
            if (figure.Exists()) Fade(figure, 1);
    }

    /// <summary>Also one that is away just now, as a price is while its spot's bubble is open: it comes back as the others do.</summary>
    private static void ShowMarkers(bool isShown)
    {
        var size = isShown ? 1 : 0;
        foreach (var marker in World.All<SocketObjectContent>(true))
        {
            if (marker.Object.IsActiveInScene) marker.Object.ScaleTo(size, Seconds).Alone();
            else marker.Object.LocalScale = new(size);
        }
    }

    private void Look()
    {
        if (Spot.OrNull() is not { previewAnchor: { } place } spot) return;
        var shown = place.GetBelow<SpriteRenderer>() ?? spot.Object.GetBelow<SpriteRenderer>();
        if (!shown.Exists()) return;
        foreach (var figure in World.All<FigureRenderer>())
        {
            var isInTheWay = figure.Object.Position.Z < spot.Object.Position.Z && Hides(figure, shown.WorldBounds);
            if (isInTheWay ? _faded.Add(figure) : _faded.Remove(figure)) Fade(figure, isInTheWay ? 0 : 1);
        }
    }

    /// <summary>Feet on a rug don't.</summary>
    private static bool Hides(FigureRenderer figure, Rect thing)
    {
        var box = figure.WorldBounds;
        var body = box.Grow(-box.Width * .25f, 0, -box.Width * .25f, 0);
        var common = body.Intersect(thing);
        return common.Width * common.Height > Hidden * MathF.Min(body.Width * body.Height, thing.Width * thing.Height);
    }

    /// <summary>With his shadow.</summary>
    private static void Fade(FigureRenderer figure, float alpha)
    {
        foreach (var part in figure.Object.AllBelow<Renderer>())
            part.To(alpha, Seconds, static p => p.Tint.A, static (p, v) => p.Tint = p.Tint.WithAlpha(v)).Alone();
    }
}
