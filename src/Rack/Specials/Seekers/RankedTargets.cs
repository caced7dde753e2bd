namespace CoreRack;

/// <summary>What is left to fly to: the best goes first, and among equals the level's chance decides.</summary>
internal sealed class RankedTargets(Rack rack)
{
    private readonly List<RackCell> _cells = [];
    private readonly Stack<RackCell> _missed = [];

    public void Begin(List<RackCell> rated)
    {
        _missed.Clear();
        _cells.Clear();
        foreach (var cell in rated)
            if (cell.SeekerPriorityValue != SeekerRackCellSorter.kInvalidPriority) _cells.Add(cell);
    }

    public RackCell? Take()
    {
        if (_missed.TryPop(out var missed)) return missed;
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
        best = _cells[index];
        _cells[index] = _cells[^1];
        _cells.RemoveAt(_cells.Count - 1);
        return best;
    }

    /// <summary>A target that was missed comes first again.</summary>
    public void PutFirst(RackCell cell) => _missed.Push(cell);

    public void RemoveColumn(float x) => _cells.RemoveAll(cell => cell.Position.X == x);

    public void RemoveRow(float y) => _cells.RemoveAll(cell => cell.Position.Y == y);
}
