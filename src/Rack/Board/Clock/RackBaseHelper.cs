namespace CoreRack;

/// <summary>Base of those who calculate about a board.</summary>
public abstract class RackBaseHelper
{
    protected readonly Rack _rack;
    protected readonly RackDef _rackDef;
    protected readonly RackProgress _rackProgress;
    protected readonly RackRules _rackRules;
    protected readonly RackWinLose _rackWinLose;
    protected readonly RackPieceManager _rackPieceManager;

    protected RackBaseHelper(Rack rack)
    {
        _rack = rack;
        _rackDef = _rack.RackDef;
        _rackProgress = _rack.Progress;
        _rackRules = _rack.Rules;
        _rackWinLose = _rack.WinLose;
        _rackPieceManager = _rack.PieceManager;
    }

    public bool GameInSwipeMode => _rack.isDragOnlyLevel();
    public int ConsecutiveMatch => _rack.Exists() ? _rack.ConsecutiveMatch : 0;
    public int RackHeight => _rack.Exists() ? _rack.Height : 0;
    public int RackWidth => _rack.Exists() ? _rack.Width : 0;
    public int RackMoves => _rack.Exists() ? _rack._moves : 0;
    public int RackScore => _rack.Exists() ? _rack.Score : 0;
    public int InitialRandomSeed => _rack.Exists() ? _rack.InitialRandomSeed : 0;

    public int RandomInt(int range) => _rack.RandomInt(range);

    public RackPiece? GetPiece(Vector2 coord) => _rack.GetPiece(coord);

    public RackPiece? GetPiece(int positionIndex) => _rackPieceManager.GetPiece(positionIndex);

    /// <summary>One entry for each cell; the empty ones are null.</summary>
    public RackPiece?[] GetRackPieces() => _rackPieceManager.RackPiecesList;
}
