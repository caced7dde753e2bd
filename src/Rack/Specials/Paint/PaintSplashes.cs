namespace CoreRack;

/// <summary>Where the drops of one paint start: from the paint itself, or in turn from the places that the level's picture gives.</summary>
public sealed class PaintSplashes(Rack rack, Vector2 paint)
{
    private readonly List<SceneObject?> _places = rack.RackDef.GetFeature<RackFeaturePaintedFruit>()?.OnPaintColorSplashPosOverride ?? [];
    private int _next;

    /// <summary>Each place once.</summary>
    public IEnumerable<Vector2> All(Rack rack)
    {
        for (var i = Math.Max(1, _places.Count); i > 0; i--) yield return Next(rack);
    }

    public Vector2 Next(Rack rack)
    {
        var count = _places.Count;
        var start = RackFeaturePaintedFruit.GetNextSplashStartPositionOverride(rack, ref _next, ref count, _places, new Vector3(paint, 0));
        return new Vector2(start.X, start.Y);
    }
}
