namespace CoreRack;

public sealed class MudModifier(Rack rack) : RackCellModifier(rack)
{
    /// <summary>The layers that are left.</summary>
    public int _mudCount;
}
