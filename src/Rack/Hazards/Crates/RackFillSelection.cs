namespace CoreRack;

/// <summary>Cells that are chosen one by one, wherever they lie.</summary>
public sealed class RackFillSelection : RackSelection
{
    public RackFillSelection(Rack rack) : base(rack) => _requiresAdjacent = false;
}
