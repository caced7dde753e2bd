namespace CoreRack;

/// <summary>A piece with what it is worth, or the move it could make.</summary>
public sealed class AnalyzePiece(RackPiece piece)
{
    public RackPiece Piece = piece;
    public int Value;
    public HashSet<Vector2>? BigIsland;
    public bool IsMatch;
    public bool HasPotentialMatch;
    public bool CanSwapForMatch;
    public Vector2 MoveFrom;
    public Vector2 MoveTo;
    public RackAnalyze.AnalyzeMatchType MatchType;
    public PieceMatch.ShapeType PatternType;
    public PieceMatch? pieceMatch;

    /// <summary>The swap brings two special pieces together.</summary>
    public bool IsCombo;

    public List<Vector2>? DragMove;

    public AnalyzePiece(RackPiece piece, Vector2 from, Vector2 to) : this(piece)
    {
        MoveFrom = from;
        MoveTo = to;
    }

    public int BigIslandSize => BigIsland?.Count ?? 0;
}
