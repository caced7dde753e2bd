/// <summary>
/// What a careful player sees on a board and the analysis of moves doesn't, since it looks at fruit and Pipkins only: which
/// moves reach the ice, the mud and the stones. A cell of them counts little, since special fruits clear more in the end.
/// </summary>
public sealed class GoalSight(Rack rack)
{
    private readonly CellSet _muddy = new(rack.Dimension);

    /// <summary>Where ice or stone stands.</summary>
    private readonly CellSet _hard = new(rack.Dimension);

    private readonly CellSet _reached = new(rack.Dimension);

    /// <summary>Before the moves of a decision are rated.</summary>
    public void Look()
    {
        _muddy.Clear();
        foreach (var coord in rack.RackModifiers.Keys)
            if (rack.GetMudLevel(coord) > 0) _muddy.Add(rack.PieceManager.GetIndexFromPosition(coord));
        _hard.Clear();
        var pieces = rack.PieceManager.RackPiecesList;
        for (var i = 0; i < pieces.Length; i++)
            if (pieces[i] is { } piece && (piece.FrostCount > 0 || piece.isPieceRock || piece.isPieceRockAdjacent)) _hard.Add(i);
    }

    /// <summary>To be added to the weight of the move.</summary>
    public int Rate(AnalyzePotentialMoveInfo move)
    {
        Reach(move);
        return rack.PieceManager.PopAdjacentNeighborsCount(move._included) + _reached.CountShared(_muddy) + _reached.CountShared(_hard);
    }

    /// <summary>The cells that the move clears, with the lines and bursts of special fruits among them.</summary>
    private void Reach(AnalyzePotentialMoveInfo move)
    {
        _reached.Clear();
        foreach (var coord in move._included)
        {
            var (x, y) = ((int)coord.X, (int)coord.Y);
            _reached.Add(rack.PieceManager.GetIndexFromPosition(x, y));
            if (rack.GetPiece(coord) is not { } piece) continue;
            if (piece.isPiecePrizedFruit) AddArea(x - 1, x + 1, y - 1, y + 1);
            if (piece.GetSplitter is not { } splitter) continue;
            if (splitter.Direction != SplitterModifier.DirectionEnum.Vertical) AddArea(0, rack.Width - 1, y, y);
            if (splitter.Direction != SplitterModifier.DirectionEnum.Horizontal) AddArea(x, x, 0, rack.Height - 1);
        }
    }

    private void AddArea(int left, int right, int bottom, int top)
    {
        for (var y = Math.Max(bottom, 0); y <= Math.Min(top, rack.Height - 1); y++)
            for (var x = Math.Max(left, 0); x <= Math.Min(right, rack.Width - 1); x++) _reached.Add(rack.PieceManager.GetIndexFromPosition(x, y));
    }
}
