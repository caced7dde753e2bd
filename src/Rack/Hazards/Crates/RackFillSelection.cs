namespace CoreRack;

/// <summary>Any cells of the board, wherever they lie.</summary>
public sealed class RackFillSelection : RackSelection
{
    public RackFillSelection() => _requiresAdjacent = false;
}
