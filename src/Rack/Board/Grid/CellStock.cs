namespace CoreRack;

/// <summary>
/// The cells of a level that is played again and again. When a board goes it leaves them here, and the next one gets them with all that they know of
/// each other.
/// </summary>
public sealed class CellStock
{
    private RackCell?[] _left = [];
    private RackCell?[] _introduced = [];

    public void Keep(RackCell?[] cells) => _left = cells;

    /// <summary>The cell of that place; null if the last board hasn't left any.</summary>
    public RackCell? Take(int place)
    {
        if ((uint)place >= (uint)_left.Length || _left[place] is not { } cell) return null;
        _left[place] = null;
        return cell;
    }

    /// <summary>False if others have come, or some have gone, since it was last asked: then each must get to know its neighbours anew.</summary>
    public bool KnowEachOther(RackCell?[] cells)
    {
        var isSame = cells.Length == _introduced.Length;
        for (var i = 0; isSame && i < cells.Length; i++) isSame = cells[i] == _introduced[i];
        if (!isSame) _introduced = [.. cells];
        return isSame;
    }
}
