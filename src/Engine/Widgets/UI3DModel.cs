/// <summary>
/// A thing of the world, with all its parts and whatever moves them, among the widgets of a sheet: just above one of them, or just behind it. The sheet's panel
/// cuts it off as it does its own.
/// </summary>
public sealed class UI3DModel : Component
{
    public Widget? uiReferenceWidget;

    /// <summary>1 draws it after the widget, -1 before it.</summary>
    public int uiReferenceOffset = 1;

    private List<(Renderer Part, int Push)> _parts = [];

    /// <summary>What was put below it since is taken up, too.</summary>
    public void ReplaceMaterials()
    {
        var known = _parts.ToDictionary(static part => part.Part, static part => part.Push);
        var parts = Object.AllBelow<Renderer>(true);
        var orders = parts.ConvertAll(part => known.TryGetValue(part, out var push) ? push : part.SortingOrder);
        var least = orders.DefaultIfEmpty().Min();
        _parts = [.. parts.Zip(orders, (part, order) => (part, order - least))];
        foreach (var thing in parts) thing.Object.Layer = Object.Layer;
    }

    protected override void OnFirstRun() => ReplaceMaterials();

    protected override void OnLateFrame()
    {
        if (uiReferenceWidget.OrNull()?.Panel.OrNull() is not { } panel) return;
        var behind = uiReferenceOffset < 0 ? _parts.Select(static part => part.Push).DefaultIfEmpty().Max() + 1 : 0;
        // At the same depth the nearer lies above.
        if (Object.Position.Z >= uiReferenceWidget!.Object.Position.Z) Object.Position = Object.Position with { Z = uiReferenceWidget.Object.Position.Z - 1 };
        foreach (var (part, push) in _parts)
        {
            if (!part.Exists()) continue;
            (part.SortingGroup, part.SortingOrder) = (panel.Rank, uiReferenceWidget.Depth + push - behind);
        }
    }
}
