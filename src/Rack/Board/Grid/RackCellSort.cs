namespace CoreRack;

/// <summary>The order in which cells are filled: those that most others flow into first.</summary>
public sealed class RackCellSort : IComparer<RackCell?>
{
    public enum Mode
    {
        Left = 0,
        Right = 1,
    }

    public Mode mode;

    public int Compare(RackCell? first, RackCell? second)
    {
        if (first == second) return 0;
        if (second == null) return -1;
        if (first == null) return 1;
        if (first._ancestorCount != second._ancestorCount) return second._ancestorCount.CompareTo(first._ancestorCount);
        var byColumn = first.Position.X.CompareTo(second.Position.X);
        if (byColumn != 0) return mode == Mode.Left ? -byColumn : byColumn;
        return first.PositionIndex.CompareTo(second.PositionIndex);
    }
}
