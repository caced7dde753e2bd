/// <summary>
/// What a careful player sees on a board and the analysis of moves doesn't, since it looks at fruit and Pipkins only: which
/// moves reach the ice, the mud and the stones. A cell of them counts little, since special fruits clear more in the end.
/// </summary>
public sealed class GoalSight
{
    private readonly List<Vector2> _reached = [];

    /// <summary>To be added to the weight of the move.</summary>
    public int Rate(AnalyzePotentialMoveInfo move)
    {
        var rack = GameSession.Rack!;
        Reach(rack, move);
        var hits = rack.PieceManager.PopAdjacentNeighborsCount(move._included);
        foreach (var coord in _reached)
        {
            if (GameSession.Rack!.GetMudLevel(coord) > 0) hits++;
            if (rack.GetPiece(coord) is { } piece && (piece.FrostCount > 0 || piece.isPieceRock || piece.isPieceRockAdjacent)) hits++;
        }

        return hits;
    }

    /// <summary>The cells that the move clears, with the lines and bursts of special fruits among them.</summary>
    private void Reach(Rack rack, AnalyzePotentialMoveInfo move)
    {
        _reached.Clear();
        foreach (var coord in move._included)
        {
            Add(coord);
            if (rack.GetPiece(coord) is not { } piece) continue;
            if (piece.isPiecePrizedFruit) AddArea((int)coord.X - 1, (int)coord.X + 1, (int)coord.Y - 1, (int)coord.Y + 1);
            if (piece.GetModifier<SplitterModifier>() is not { } splitter) continue;
            if (splitter.Direction != SplitterModifier.DirectionEnum.Vertical) AddArea(0, rack.Width - 1, (int)coord.Y, (int)coord.Y);
            if (splitter.Direction != SplitterModifier.DirectionEnum.Horizontal) AddArea((int)coord.X, (int)coord.X, 0, rack.Height - 1);
        }
    }

    private void AddArea(int left, int right, int bottom, int top)
    {
        for (var x = left; x <= right; x++)
            for (var y = bottom; y <= top; y++) Add(new Vector2(x, y));
    }

    private void Add(Vector2 coord)
    {
        if (!_reached.Contains(coord)) _reached.Add(coord);
    }
}
