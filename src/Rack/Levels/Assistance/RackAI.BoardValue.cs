namespace CoreRack;

/// <summary>What the special pieces and the obstacles on the board are worth to the player.</summary>
public sealed partial class RackAI
{
    private readonly List<Vector2> _dropPositions = [];
    private readonly List<RackPiece> _supers = [];
    private readonly List<RackPiece> _barrels = [];

    /// <summary>An addition to the win ratio; each value comes from the game's data.</summary>
    public float AnalyzeBoardForWin(bool verbose)
    {
        _dropPositions.Clear();
        _supers.Clear();
        _barrels.Clear();
        var pieces = _rackPieceManager.RackPiecesList;
        foreach (var piece in pieces)
        {
            if (piece is { isPieceDrop: true }) _dropPositions.Add(piece.Position);
        }

        var sum = 0f;
        foreach (var piece in pieces)
        {
            if (piece != null) sum += ValueOfPiece(piece);
        }

        sum += ValueOfNeighbors();
        foreach (var barrel in _barrels)
        {
            if (HasTargetBeside(barrel)) sum += getDataValue("target_next_barrel");
        }

        var mud = _rack.RackModifiers.Values.Sum(static modifiers => modifiers.Count(static modifier => modifier is MudModifier));
        if (mud > 0) sum += mud * getDataValue("mud");
        var plumpers = _rack.GetVisiblePlumperCount();
        if (plumpers > 0) sum += getDataValue("10_plumpers") * plumpers / 10;
        return RackAnalysisValue = sum;
    }

    private float ValueOfPiece(RackPiece piece)
    {
        var value = 0f;
        if (piece.isPieceDragger) value += getDataValue("crate");
        if (piece.isPieceBarrel)
        {
            value += getDataValue("barrel");
            _supers.Add(piece);
            _barrels.Add(piece);
        }

        if (piece.isPieceHay) value += getDataValue("hay_on_rack");
        if (piece.isPieceBlocker) value += getDataValue("blocker_on_rack");
        if (piece.isPieceMail) value += getDataValue("mail_on_rack");
        if (piece.isPiecePrizedFruit) value += getDataValue("prized_fruit");
        if (piece.isPiecePaintFruit) value += getDataValue("paint_fruit");
        if (piece.isPieceSMBomb) value += getDataValue("sm_bomb");
        foreach (var modifier in piece.ModifiersList)
        {
            if (modifier is not SplitterModifier splitter) continue;
            value += getDataValue("splitter");
            _supers.Add(piece);
            if (splitter.Direction == SplitterModifier.DirectionEnum.Vertical) value += CountDropsBelow(piece) * getDataValue("splitter_under_drop");
        }

        if (piece.FrostCount > 0) value += getDataValue("frost");
        if (piece.isPieceRock) value += getDataValue("rock") + CountDropsBelow(piece) * getDataValue("rock_under_drop");
        return value;
    }

    private int CountDropsBelow(RackPiece piece)
    {
        var count = 0;
        foreach (var drop in _dropPositions)
        {
            if (drop.X == piece.Position.X && drop.Y < piece.Position.Y) count++;
        }

        return count;
    }

    private float ValueOfNeighbors()
    {
        var value = 0f;
        for (var i = 0; i < _supers.Count; i++)
        {
            for (var j = i + 1; j < _supers.Count; j++)
            {
                var distance = Vector2.Abs(_supers[i].Position - _supers[j].Position);
                if (distance.X + distance.Y != 1) continue;
                value += getDataValue(_supers[i].isPieceBarrel && _supers[j].isPieceBarrel ? "barrel_next_barrel" : "super_next_super");
            }
        }

        return value;
    }

    private bool HasTargetBeside(RackPiece barrel)
    {
        foreach (var offset in (ReadOnlySpan<Vector2>)[new(-1, 0), new(0, -1), new(0, 1), new(1, 0)])
        {
            if (_rackPieceManager.GetPiece(barrel.Position + offset) is { } piece && _rack.FindTargetForScoring(piece) != null) return true;
        }

        return false;
    }
}
