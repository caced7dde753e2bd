namespace CoreRack;

/// <summary>A piece of several cells, each with a piece of its own that the master leads.</summary>
public abstract class RackPieceComposite : RackPiece
{
    public bool IsMaster { get; set; }
    public void AddSlave(RackPiece slave) { }
}
