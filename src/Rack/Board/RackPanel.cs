using System.Collections;

namespace CoreRack;

/// <summary>One screenful of a board that is played screen by screen; an ordinary board is a single panel.</summary>
public sealed class RackPanel : RackRoutineHelper, IEnumerable<RackPiece?>
{
    private readonly Vector2 _startCoord;
    private readonly Vector2 _size;
    private readonly Rack _rack;
    private RackAnalyze? _analysis;
    private List<AnalyzePotentialMoveInfo>? _moves;

    public RackPanel(Rack rack, Vector2 start, Vector2 size)
    {
        _rack = rack;
        _startCoord = start;
        _size = size;
        Index = CoreRackUtilityLibrary.GetPanelBinByCoord(_rack, start);
        for (var y = (int)start.Y; y < (int)(start.Y + size.Y); y++)
            for (var x = (int)start.X; x < (int)(start.X + size.X); x++) PieceCoords.Add(new Vector2(x, y));
    }

    public int Index { get; set; }

    /// <summary>For all who look for its moves again and again.</summary>
    public RackAnalyze Analysis => _analysis ??= new RackAnalyze(_rack);

    /// <summary>All its cells, row by row from the bottom.</summary>
    public List<Vector2> PieceCoords { get; set; } = [];

    /// <summary>What the last test has found.</summary>
    public bool NoMoreMoves { get; set; }

    /// <summary>The moves that the last test has found. They are listed when somebody asks: as long as the board rests.</summary>
    public List<AnalyzePotentialMoveInfo>? LastPotentialMoves
    {
        get
        {
            if (_moves == null && _analysis != null)
            {
                _analysis.FindAllPotentialMovesOnRack(0, Index);
                _moves = _analysis.PotentialMoves;
            }

            return _moves;
        }
    }

    /// <summary>A piece for each cell; the empty ones give null.</summary>
    public List<RackPiece?> Pieces => [.. this];

    public IEnumerator<RackPiece?> GetEnumerator()
    {
        foreach (var coord in PieceCoords) yield return _rack.GetPiece(coord);
    }

    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();

    public bool Holds(Vector2 coord) =>
        coord.X >= _startCoord.X && coord.Y >= _startCoord.Y && coord.X < _startCoord.X + _size.X && coord.Y < _startCoord.Y + _size.Y;

    /// <summary>True when the panel has no move left.</summary>
    public bool TestRackShuffle()
    {
        if (!_rack.Exists() || _rack.WinLose.IsOver) return false;
        _moves = null;
        return NoMoreMoves = !Analysis.HasMove(Index);
    }

    /// <summary>Only when the last test found no move, unless it is forced.</summary>
    public void ApplyShuffle(RackAction? parentAction, bool force, bool instant)
    {
        if (force || NoMoreMoves) _rack.ActionManager.QueueBlockingAction<RackActionShuffle>(parentAction, instant, Index);
    }

    public bool TestAndDoShuffle(bool instant)
    {
        if (!TestRackShuffle()) return false;
        ApplyShuffle(null, false, instant);
        return true;
    }
}
