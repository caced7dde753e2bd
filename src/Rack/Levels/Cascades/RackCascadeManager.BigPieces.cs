namespace CoreRack;

/// <summary>Pieces of several cells: they fall only as a whole, and never slide.</summary>
public sealed partial class RackCascadeManager
{
    /// <summary>By the number of the one that leads, where the others stand; those never move by themselves.</summary>
    private readonly Dictionary<int, List<Vector2>> _dependents = [];
    private readonly HashSet<int> _ignored = [];

    /// <summary>Some stand on the board now, and could fall.</summary>
    private bool HasBigPieces => _dependents.Count > 0;

    private void ListDependents()
    {
        _dependents.Clear();
        _ignored.Clear();
        if (!_rackDef.HasBigPieces) return;
        foreach (var cell in _all)
        {
            if (_pieces[cell] is not { } master
                || !master.IsPieceMaster()
                || !master.IsCascadable()
                || master.GetDependentPieces() is not { Count: > 0 } pieces)
                continue;
            var offsets = new List<Vector2>(pieces.Count);
            foreach (var piece in pieces)
            {
                if (piece.Position == master.Position) continue;
                offsets.Add(piece.Position - master.Position);
                _ignored.Add(piece.GetIndexFromPosition);
            }

            offsets.Sort(static (a, b) => a.LengthSquared().CompareTo(b.LengthSquared())); // each moves where the one before it stood
            _dependents[cell] = offsets;
        }
    }

    private bool IsPartOfBigPiece(int cell) => _ignored.Contains(_pieceIn[cell]) || _dependents.ContainsKey(_pieceIn[cell]);

    private bool FallTogether(int master, List<Vector2> offsets)
    {
        if (!IsOpen(_flow[master].Out)) return false;
        foreach (var offset in offsets)
        {
            var cell = Beside(master, offset);
            var next = _flow[cell].Out;
            if (IsOpen(cell) || next == _nowhere) return false;
            if (!IsOpen(next) && next != master && !offsets.Exists(other => Beside(master, other) == next)) return false;
        }

        if (!Step(master, _flow[master].Out)) return false;
        foreach (var offset in offsets)
        {
            var cell = Beside(master, offset);
            if (!Step(cell, _flow[cell].Out)) return false;
        }

        return true;
    }

    private int Beside(int cell, Vector2 offset) => _rack!.GetCell(_cellAt[cell]!.Position + offset)?.PositionIndex ?? _nowhere;
}
