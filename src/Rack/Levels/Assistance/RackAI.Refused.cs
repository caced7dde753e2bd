namespace CoreRack;

/// <summary>Which colours a new cell refuses: those that would match there, or that would let one swap make a match.</summary>
public sealed partial class RackAI
{
    private uint FindRefused(int cell, bool square, bool three, bool twoInRow)
    {
        var refused = FindLineColors(cell) | FindCornerColors(cell);
        var row = _rack.Dimension.kMaxGridWidth;
        if (twoInRow) refused |= FindNeighborColors(cell, row);
        if (three) refused |= FindNearLines(cell, 1, row) | FindNearLines(cell, -1, row) | FindNearLines(cell, row, 1) | FindNearLines(cell, -row, 1);
        if (square && _rack.isSquareMatchEnabled)
            refused |= FindNearSquares(cell, 1, row) | FindNearSquares(cell, row, -1) | FindNearSquares(cell, -1, -row) | FindNearSquares(cell, -row, 1);
        return refused;
    }

    private uint FindNeighborColors(int cell, int row)
    {
        var pieces = _pieces;
        var place = _margin + cell;
        return pieces[place - 1].SwappableColor | pieces[place + 1].SwappableColor | pieces[place - row].SwappableColor | pieces[place + row].SwappableColor;
    }

    /// <summary>The colours that would leave only one corner of a square to fill.</summary>
    private uint FindCornerColors(int cell)
    {
        var found = 0u;
        var pieces = _pieces;
        var place = _margin + cell;
        foreach (ref readonly var seen in _sets.SquareInPlace.SeenFromEachCell.AsSpan())
            found |= pieces[place + seen.First].SwappableColor & pieces[place + seen.Second].SwappableColor & pieces[place + seen.Hole].Swappable;
        return found;
    }

    /// <summary>The colours with which a swap would make a line of three, whose hole lies one or two cells ahead.</summary>
    private uint FindNearLines(int cell, int ahead, int aside)
    {
        var pieces = _pieces;
        var hole = _margin + cell + ahead;
        var second = hole + ahead;
        uint left = pieces[hole + aside].SwappableColor, right = pieces[hole - aside].SwappableColor;
        uint before = pieces[hole].SwappableColor, beyond = pieces[second].SwappableColor, last = pieces[second + ahead].SwappableColor;

        var moved = left & right | left & pieces[hole + 2 * aside].SwappableColor | right & pieces[hole - 2 * aside].SwappableColor | beyond & last;
        var joined = pieces[hole - 2 * ahead].SwappableColor & (left | right | beyond) | beyond & (left | right);
        var joinedFromAfar = before & (pieces[second + aside].SwappableColor | pieces[second - aside].SwappableColor | last);
        return (moved | joined) & pieces[hole].Swappable | joinedFromAfar & pieces[second].Swappable;
    }

    /// <summary>The colours with which a swap would make a square, whose hole lies ahead or, seen from there, aside.</summary>
    private uint FindNearSquares(int cell, int ahead, int aside)
    {
        var pieces = _pieces;
        var place = _margin + cell;
        var hole = place + ahead;
        uint left = pieces[hole + aside].SwappableColor, right = pieces[hole - aside].SwappableColor, beyond = pieces[hole + ahead].SwappableColor;
        uint besideLeft = pieces[place + aside].SwappableColor, besideRight = pieces[place - aside].SwappableColor;

        var moved = beyond & (left & pieces[hole + ahead + aside].SwappableColor | right & pieces[hole + ahead - aside].SwappableColor);
        var joined = left & besideLeft & (beyond | right) | right & besideRight & (beyond | left);
        var corner = hole + aside;
        var joinedAcross = pieces[hole].SwappableColor & besideLeft & (pieces[corner + ahead].SwappableColor | pieces[corner + aside].SwappableColor);
        return (moved | joined) & pieces[hole].Swappable | joinedAcross & pieces[corner].Swappable;
    }
}
