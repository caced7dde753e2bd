namespace CoreRack;

/// <summary>A piece with what it is worth, or with the move it could make.</summary>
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

    public override string ToString() =>
        $"{Value}\ni {BigIslandSize}\n{(IsMatch ? 'm' : '-')}{(HasPotentialMatch ? 'p' : '-')}{(CanSwapForMatch ? 's' : '-')}\n";

    /// <summary>The shape with an arrow in the direction of the move.</summary>
    public string MatchInfoToString()
    {
        if (MatchType == RackAnalyze.AnalyzeMatchType.Current) return $"\n   {PatternType} C";
        return (MoveTo.Y > MoveFrom.Y ? "    ^   \n" : "        \n")
            + (MoveTo.X < MoveFrom.X ? "< " : "   ") + PatternType + (MoveTo.X > MoveFrom.X ? " >\n" : "  \n")
            + (MoveTo.Y < MoveFrom.Y ? "     v   \n" : "         \n");
    }
}
