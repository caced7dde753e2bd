namespace CoreRack;

/// <summary>Splitters in the player's hand, and what they would take.</summary>
public sealed partial class SplitterSystem
{
    /// <summary>Readies the splitters of the running swap or drag, and those that they would set off. False when there is none.</summary>
    public bool UpdateFromSelection(bool fromDrag, bool moveActivePoints)
    {
        var pieces = rack.PieceManager.PieceArray;
        foreach (var index in pieces.Taken)
        {
            if (pieces.List[index]!.GetSplitter is not { } splitter) continue;
            splitter.Active = false;
            splitter.ActiveFromDrag = false;
            splitter.Width = 1;
        }

        if (rack.Selection.Points.Count == 0) return false;
        var selected = new List<SplitterModifier>();
        foreach (var point in rack.Selection.Points)
            if (rack.GetPiece(point)?.GetSplitter is { } splitter) selected.Add(splitter);
        return UpdateFromSplitterList(selected, moveActivePoints, fromDrag);
    }

    /// <summary>They fire from the end of the drag, all but the first turned so that they don't fire along with it.</summary>
    public bool UpdateFromSplitterList(List<SplitterModifier> selectedSplitters, bool moveActivePoints, bool fromDrag)
    {
        if (selectedSplitters.Count == 0) return false;
        var lead = selectedSplitters[0];
        var target = FindTarget();
        var width = rack.Selection.PrizedFruitCount > 0 ? 3 : 1;
        var visited = new HashSet<Vector2>();
        var isFirstWave = true;
        for (var wave = selectedSplitters; wave.Count > 0; isFirstWave = false)
        {
            var next = new List<SplitterModifier>();
            foreach (var splitter in wave)
            {
                if (!visited.Add(splitter.Point)) continue;
                splitter.Active = true;
                splitter.ActiveFromDrag = fromDrag;
                if (moveActivePoints)
                {
                    if (isFirstWave) splitter.ActivePoint = target;
                    if (splitter != lead) splitter.FlipIfSame(lead);
                }

                if (isFirstWave) splitter.Width = width;
                foreach (var cell in splitter.GetPossiblePops(false))
                    if (!visited.Contains(cell) && rack.GetPiece(cell)?.GetSplitter is { } reached) next.Add(reached);
            }

            wave = next;
        }

        return true;
    }

    /// <summary>The last cell of the selection; a basket at its end leaves it to the one before.</summary>
    private Vector2 FindTarget()
    {
        var points = rack.Selection.Points;
        if (points.Count == 0) return Vector2.Zero;
        var last = points[^1];
        return points.Count > 1 && rack.GetPiece(last) is { isPieceDragger: true } ? points[^2] : last;
    }
}
