/*
 * Gathers what can be asked about where a piece stands and what surrounds it. The adjacency
 * questions take a point, while those about dividers and smoke take an offset, so the two must not
 * be swapped. Most answers are plain booleans; CanAddPieceToDrag uses DragEligible.
 */
namespace CoreRack;

/// <summary>Questions about a piece and what lies around it.</summary>
public abstract partial class RackPiece
{
    public bool IsStraightAdjacent(Vector2 point) => throw new NotImplementedException();
    public bool IsAdjacent(Vector2 point) => throw new NotImplementedException();
    public bool BlockedByDivider(Vector2 offset) => throw new NotImplementedException();
    public bool BlockedBySmoke(Vector2 offset) => throw new NotImplementedException();
    public bool HasDividerUnderneathIt() => throw new NotImplementedException();
    public bool AdjacentToDivider() => throw new NotImplementedException();
    public bool IsOnCurrentPanel() => throw new NotImplementedException();
    public bool HasSpreadOnTile() => throw new NotImplementedException();
    public bool TileShouldSpread() => throw new NotImplementedException();
    public bool IsAnIncompleteWinCondition() => throw new NotImplementedException();
    /// <summary>
    /// The one virtual question here, so a kind of piece can give its own answer.
    /// </summary>
    public virtual bool IsDraggable() => throw new NotImplementedException();

    /// <summary>Asked of the last piece of a drag about the next one.</summary>
    public DragEligible CanAddPieceToDrag(RackPiece piece) => throw new NotImplementedException();
}
