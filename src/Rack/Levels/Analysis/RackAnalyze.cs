namespace CoreRack;

/// <summary>
/// Finds the moves that the player could make and weighs them. It keeps to the board that ran when it was made, and the board
/// must rest while it looks.
/// </summary>
public sealed partial class RackAnalyze(Rack rack) : RackBaseHelper(rack)
{
    public enum AnalyzeRackType
    {
        Classic = 0,
        Versus = 1,
    }

    public enum PieceSuperType
    {
        None = 0,
        Barrel = 1,
        PrizedFruit = 2,
        Paint = 3,
        Splitter = 4,
        Seeker = 5,
        Bomb = 6,
        SMBomb = 7,
    }

    /// <summary>Up, right, down, left: the order of every walk around a cell.</summary>
    private static readonly Vector2[] deltaNESW = [new(0, 1), new(1, 0), new(0, -1), new(-1, 0)];

    /// <summary>The same by flat index.</summary>
    private readonly int[] _steps = [rack.Dimension.kMaxGridWidth, 1, -rack.Dimension.kMaxGridWidth, -1];

    private readonly ColorTable _rackFoodArray = new(rack.Dimension);

    /// <summary>For each side the cells to which a piece from there can come and complete a line.</summary>
    private readonly CellSet[] _gapsInLines = Array.ConvertAll(deltaNESW, _ => new CellSet(rack.Dimension));

    private readonly CellSet _gapsInSquares = new(rack.Dimension);

    /// <summary>They may have moves of their own.</summary>
    private readonly CellSet _specials = new(rack.Dimension);

    /// <summary>All of them: from or to the other cells leads no move.</summary>
    private readonly CellSet _places = new(rack.Dimension);

    /// <summary>Of the last search.</summary>
    private int _panelIndex = -1;

    /// <summary>Where something else than plain fruit stood in the last search.</summary>
    public CellSet Unusual { get; } = new(rack.Dimension);

    /// <summary>Those of the last search, as long as the board rests.</summary>
    public FoundMoves Moves { get; } = new();

    /// <summary>Lists the moves of one panel; a drag length below 1 stands for the shortest that the rules allow.</summary>
    public void FindAllPotentialMovesOnRack(int maxDragLength, int panelIndex)
    {
        FindMoves(maxDragLength, panelIndex, false);
        if (!GameInSwipeMode) CombineDuplicates(0);
    }

    /// <summary>Whether there is any move. It stops searching at the first one.</summary>
    public bool HasMove(int panelIndex)
    {
        if (panelIndex == _panelIndex && !GameInSwipeMode)
            for (var i = 0; i < Moves.Count; i++)
                if (IsStillThere(Moves[i])) return true;
        FindMoves(0, panelIndex, true);
        return Moves.Count > 0;
    }

    private void FindMoves(int maxDragLength, int panelIndex, bool isOneEnough)
    {
        Moves.Clear();
        (_isListed, _panelIndex) = (false, panelIndex);
        if (!_rack.Exists()) return;
        if (GameInSwipeMode)
        {
            Take(FindPotentialAllDrags());
            return;
        }

        ReadColors();
        if ((uint)panelIndex >= (uint)_rack.Panels.Length || _rack.Panels[panelIndex] is not { } panel) return;
        var dragLength = maxDragLength < 1 ? _rackRules.SwipeMinimumLength : maxDragLength;
        foreach (var index in _places)
        {
            if (isOneEnough && Moves.Count > 0) return;
            if (!IsSeen(index, panel)) continue;
            if (IsValidSwapTarget(index))
            {
                AddLines(index, FindSides(index));
                if (_gapsInSquares.Contains(index)) AddSquares(index);
            }

            if (!_specials.Contains(index) || GetPiece(index) is not { } piece) continue;
            if (piece is { isPieceDragger: true, FrostCount: 0 }) Take(FindPotentialDragsFromCrates(piece, dragLength, false));
            AddSupers(piece);
        }
    }

    /// <summary>Whether a piece could move here.</summary>
    public bool IsValidSwapTarget(Vector2 coord) => IsValidSwapTarget(GetIndex(coord));

    private bool IsValidSwapTarget(int index)
    {
        if (GetPiece(index) is { } piece) return piece.IsSwappable();
        return _rack._cellArray.Get(index) is { } cell && !cell.IsFallThroughOrOOB() && !cell.IsBlocked();
    }

    private bool IsSeen(int index, RackPanel panel)
    {
        if (_rack.Panels.Length == 1 && !_rack.IsScrollingEnabled) return true;
        var coord = GetCoord(index);
        return panel.Holds(coord) && (!_rack.IsScrollingEnabled || _rack.IsCoordVisible((int)coord.X, (int)coord.Y));
    }

    public RackCell? GetCell(Vector2 coord) => _rack.GetCell(coord);

    /// <summary>A rope lies between the cells.</summary>
    public bool IsFlowBlocked(Vector2 from, Vector2 to) => _rackDef.Ropes is { IsEnabled: true } rope && rope.BlockedByDivider(from, to, false);

    private bool IsFlowBlocked(int from, int to) => _rackDef.Ropes != null && IsFlowBlocked(GetCoord(from), GetCoord(to));

    /// <summary>What a swap would fire; nothing while the piece is frozen.</summary>
    public static PieceSuperType FindPieceSuperType(RackPiece? piece) =>
        piece == null || piece.FrostCount > 0 || !HasMovesOfItsOwn(piece) ? PieceSuperType.None
        : piece.isPieceBarrel ? PieceSuperType.Barrel
        : piece.isPiecePrizedFruit && !piece.isPieceBomb ? PieceSuperType.PrizedFruit
        : piece.isPiecePaintFruit ? PieceSuperType.Paint
        : piece.HasSplitter ? PieceSuperType.Splitter
        : piece.isPieceSeeker ? PieceSuperType.Seeker
        : piece.isPieceBomb ? PieceSuperType.Bomb
        : piece.isPieceSMBoost || piece.IsPieceRockBuster ? PieceSuperType.SMBomb
        : PieceSuperType.None;

    public static bool IsCollectionPiece(RackPiece piece) => piece.RackTarget is { IsWinCondition: true } target && target.CollectedCount < target.Goal;

    private static bool HasMovesOfItsOwn(RackPiece piece) => piece.GetType() != typeof(RackPieceFruit) || piece.HasSplitter;

    private static int Opposite(int direction) => (direction + 2) % deltaNESW.Length;

    private int GetIndex(Vector2 coord) => _rack.Dimension.GetIndex(coord);

    private Vector2 GetCoord(int index) => new(index & _rack.Dimension.kXMask, index >> _rack.Dimension.kColumnSizeShift);

    private void ReadColors()
    {
        var pieces = GetRackPieces();
        var isScrolling = _rack.IsScrollingEnabled;
        _specials.Clear();
        Unusual.Clear();
        _rackFoodArray.Clear();
        foreach (var i in _rackPieceManager.PieceArray.Taken)
        {
            var piece = pieces[i]!;
            var isPlain = piece.IsPlainFruit;
            if (!isPlain)
            {
                Unusual.Add(i);
                if (HasMovesOfItsOwn(piece)) _specials.Add(i);
            }

            if (isPlain && !isScrolling ? piece.IsMatchableFast() : piece.IsMatchable() && (!isScrolling || piece.IsVisibleFruit))
                _rackFoodArray[i] = piece.FoodIndex;
        }

        foreach (var gaps in _gapsInLines) gaps.Clear();
        _rackFoodArray.FindGapsInLines(_gapsInLines);
        _gapsInSquares.Clear();
        if (_rackDef.SquareMatchEnabled) _rackFoodArray.FindGapsInSquares(_gapsInSquares);
        _places.Clear();
        foreach (var gaps in _gapsInLines) _places.Add(gaps);
        _places.Add(_gapsInSquares);
        _places.Add(_specials);
    }
}
