/*
 * Answers questions about a piece's cell, its neighbours, the goals it holds up and the pieces a
 * drag may take next. Most answers come from the board or from a feature of the level, looked up
 * at Position; a feature that is missing or disabled counts as a no. Nothing here changes the
 * piece or the board.
 */
namespace CoreRack;

/// <summary>Questions about a piece and what lies around it.</summary>
public abstract partial class RackPiece
{
    private RackFeatureRope? Ropes => _rack.RackDef.Ropes is { IsEnabled: true } ropes ? ropes : null;

    /// <summary>
    /// The steps across and up must add up to exactly 1: from (3,4), the cell (4,4) gives 1 and
    /// fits, (4,5) gives 2 and the piece's own cell 0.
    /// </summary>
    public bool IsStraightAdjacent(Vector2 point) => MathF.Abs(point.X - Position.X) + MathF.Abs(point.Y - Position.Y) == 1;

    /// <summary>Also diagonally.</summary>
    public bool IsAdjacent(Vector2 point) =>
        point != Position && point.X >= Position.X - 1 && point.X < Position.X + 2 && point.Y >= Position.Y - 1 && point.Y < Position.Y + 2;

    /// <summary>
    /// Takes a step from this piece, not a cell as the adjacency questions do.
    /// </summary>
    public bool BlockedByDivider(Vector2 offset) => Ropes is { } ropes && ropes.BlockedByDivider(Position, Position + offset);

    /// <summary>What lies there is still covered.</summary>
    public bool BlockedBySmoke(Vector2 offset) =>
        _rack.RackDef.GetFeature<RackFeatureRevealCells>() is { IsEnabled: true } covers && covers.IsPieceRemoved(Position + offset);

    public bool HasDividerUnderneathIt() => Ropes is { } ropes && ropes.GetDividerAtDir(Position, RackFeatureCellDivider.EDirection.Horizontal) != null;

    /// <summary>
    /// A cell owns the divider below it and the one to its right; the other two belong to its
    /// neighbours. For a piece at (2,3) these are the horizontal ones at (2,3) and (2,4) and the
    /// vertical ones at (2,3) and (1,3).
    /// </summary>
    public bool AdjacentToDivider() => Ropes is { } ropes
        && (ropes.GetDividerAtDir(Position, RackFeatureCellDivider.EDirection.Horizontal) != null
            || ropes.GetDividerAtDir(Position, RackFeatureCellDivider.EDirection.Vertical) != null
            || ropes.GetDividerAtDir(Position + Vector2.UnitY, RackFeatureCellDivider.EDirection.Horizontal) != null
            || ropes.GetDividerAtDir(Position - Vector2.UnitX, RackFeatureCellDivider.EDirection.Vertical) != null);

    public bool IsOnCurrentPanel() => _rack.Exists() && _rack.IsOnCurrentPanel(Position);

    /// <summary>
    /// Asks who owns the tile now, whereas TileShouldSpread asks for the tile's own flag. A cell or
    /// tile that is null gives false.
    /// </summary>
    public bool HasSpreadOnTile() =>
        _rack.Exists() && _rack.IsInSpreadLevel && _rack._cellArray.Get(Position) is { Tile.CurrOwner: RackTile.Owner.Spread };

    public bool TileShouldSpread() => _rack.Exists() && _rack.IsInSpreadLevel && _rack._cellArray.Get(Position) is { Tile.ShouldSpread: true };

    /// <summary>It stands in the way of a goal that isn't reached yet.</summary>
    public bool IsAnIncompleteWinCondition()
    {
        if (!_rack.Exists() || _rack.RackDef is not { } rackDef) return false;
        if (_frostCount > 0 && rackDef.GetFeature<RackFeatureFrost>() is { IsAnIncompleteWinCondition: true }) return true;
        var mud = _rack.GetMudLevel(Position);
        if (rackDef.GetFeature<RackFeatureBones>() is { IsEnabled: true } bones && bones.HasBoneAt(Position) && _rack.IsCoordPlayable(Position))
        {
            // Two cases, as && binds before ||. Without mud, 1 to 3 layers of frost count; with 1
            // or 2 layers of mud, any frost below FrostLevels does, even none. So mud 1 with frost
            // 0 is true, while mud 3 falls through to the tests below.
            if (mud <= 0 && _frostCount is >= 1 and <= 3 || mud is > 0 and <= 2 && _frostCount < CoreRackSettings.FrostLevels) return true;
        }

        if (mud > 0 && rackDef.GetFeature<RackFeatureMud>() is { IsEnabled: true, IsAnIncompleteWinCondition: true }) return true;
        // A feature with a goal of its own has the last word: once that is reached the answer is
        // false, even if RackTarget still has some remaining.
        if (Feature is { HasWinCondition: true }) return Feature.IsAnIncompleteWinCondition;
        return RackTarget is { IsWinCondition: true } && HasIncompleteRackTargetGoal;
    }

    /// <summary>Something still wants pieces like this one.</summary>
    public bool HasIncompleteRackTargetGoal => RackTarget is { Remaining: > 0 };

    public virtual bool IsDraggable() => IsVisibleFruit;

    /// <summary>Asked of the last piece of a drag about the next one.</summary>
    public DragEligible CanAddPieceToDrag(RackPiece piece)
    {
        // The order of these tests is the rule, as the first that fits decides. Legends and
        // medallions come before the plain drop, which has other partners: a legend may go on to a
        // barrel, a plain drop may not.
        if (isPieceDropLegend) return If(piece.isPieceDragger || piece.isPieceBarrel || piece.isPieceDropLegend);
        if (isPieceDropMedallion) return If(piece.isPieceDragger || (piece.isPieceDropMedallion && piece.RackTarget == RackTarget));
        // Refuses such a drop after any other last piece, draggers included, so it must precede
        // the dragger tests.
        if (piece.isPieceDropFlowBased) return DragEligible.FALSE;
        if (isPieceDropOnly)
            return If(piece is { isPieceDragger: true, isPieceMovableDragger: false } or { isPieceDropOnly: true, isPieceDropMedallion: false });
        // Must stand before the last line, which would let a drop follow any dragger. IGNORE is
        // neither yes nor no, as for a movable dragger followed by an ordinary fruit.
        if (isPieceMovableDragger) return piece.isPieceMovableDragger ? DragEligible.TRUE : piece.isPieceDrop ? DragEligible.FALSE : DragEligible.IGNORE;
        return isPieceDragger && piece.isPieceDrop ? DragEligible.TRUE : DragEligible.IGNORE;

        static DragEligible If(bool isEligible) => isEligible ? DragEligible.TRUE : DragEligible.FALSE;
    }
}
