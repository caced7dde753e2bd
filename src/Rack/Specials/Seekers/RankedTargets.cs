namespace CoreRack;

/// <summary>What is left to fly to: the best goes first, and among equals the level's chance decides.</summary>
internal sealed class RankedTargets(Rack rack)
{
    private readonly List<RackCell> _cells = [];

    /// <summary>They go before all others, the last one first.</summary>
    private readonly List<RackCell> _missed = [];

    public void Begin(List<RackCell> rated)
    {
        _missed.Clear();
        _cells.Clear();
        foreach (var cell in rated)
            if (cell.SeekerPriorityValue != SeekerRackCellSorter.kInvalidPriority) _cells.Add(cell);
    }

    public RackCell? Take()
    {
        if (_missed.Count > 0) return TakeAt(_missed, _missed.Count - 1);
        if (_cells.Count == 0) return null;
        var (best, count) = (_cells[0], 0);
        foreach (var cell in _cells)
        {
            var order = SeekerRackCellSorter.Compare(cell, best);
            if (order < 0) (best, count) = (cell, 0);
            if (order <= 0) count++;
        }

        var chosen = count > 1 ? rack.RandomInt(count) : 0;
        var index = _cells.IndexOf(best);
        while (chosen > 0)
            if (SeekerRackCellSorter.Compare(_cells[++index], best) == 0) chosen--;
        return TakeAt(_cells, index);
    }

    /// <summary>A target that was missed comes first again.</summary>
    public void PutFirst(RackCell cell) => _missed.Add(cell);

    public void RemoveAll(Predicate<RackCell> match)
    {
        _missed.RemoveAll(match);
        _cells.RemoveAll(match);
    }

    /// <summary>The last cell takes the place of the one that goes.</summary>
    private static RackCell TakeAt(List<RackCell> cells, int index)
    {
        var taken = cells[index];
        cells[index] = cells[^1];
        cells.RemoveAt(cells.Count - 1);
        return taken;
    }
}
