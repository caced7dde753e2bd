namespace CoreRack;

/// <summary>
/// Which colours new cells must not get, one cell after the other. Most follow from what stands around a cell; others from the colours that earlier
/// cells got. A set of colours is a number with a bit for each.
/// </summary>
internal sealed class RefusedColors
{
    private readonly List<uint> _always = [];
    private readonly List<uint> _chosen = [];

    /// <summary>By cell and earlier cell: what the one refuses if the other has it.</summary>
    private uint[] _afterOne = [];

    private readonly List<(int Cell, int First, int Second, int Third, uint Colors)> _afterSeveral = [];
    private int _count;
    private int _nextAfterSeveral;

    public void Begin(int cells)
    {
        _count = cells;
        _always.Clear();
        _afterSeveral.Clear();
        if (_afterOne.Length < cells * cells) _afterOne = new uint[cells * cells];
        else Array.Clear(_afterOne, 0, cells * cells);
    }

    /// <summary>The next cell, with what it refuses in any case.</summary>
    public void Add(uint colors) => _always.Add(colors);

    /// <summary>The cell refuses those of the colours that all three earlier cells have; they may be the same cell.</summary>
    public void AddAfter(int cell, int first, int second, int third, uint colors)
    {
        if (first == second && second == third) _afterOne[cell * _count + first] |= colors;
        else _afterSeveral.Add((cell, first, second, third, colors));
    }

    /// <summary>Forgets the colours that the cells got.</summary>
    public void Restart()
    {
        _chosen.Clear();
        _nextAfterSeveral = 0;
    }

    /// <summary>What the next cell refuses.</summary>
    public uint GetNext()
    {
        var cell = _chosen.Count;
        var refused = _always[cell];
        for (var earlier = 0; earlier < cell; earlier++) refused |= _afterOne[cell * _count + earlier] & _chosen[earlier];
        for (; _nextAfterSeveral < _afterSeveral.Count && _afterSeveral[_nextAfterSeveral].Cell == cell; _nextAfterSeveral++)
        {
            var (_, first, second, third, colors) = _afterSeveral[_nextAfterSeveral];
            refused |= _chosen[first] & _chosen[second] & _chosen[third] & colors;
        }

        return refused;
    }

    public void Choose(int color) => _chosen.Add(1u << color);
}
