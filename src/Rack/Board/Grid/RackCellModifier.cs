namespace CoreRack;

/// <summary>Something that lies on a cell, whatever piece stands there.</summary>
public class RackCellModifier(Rack rack)
{
    protected Rack _rack = rack;

    /// <summary>True when it is to be taken off the cell.</summary>
    public virtual bool EndOfTurn(bool didMove) => false;
}
