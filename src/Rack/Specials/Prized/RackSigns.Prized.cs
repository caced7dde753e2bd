namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A bubble has closed around a fruit.</summary>
    public event Action<RackPiece>? BubbleFormed;
    public void RaiseBubbleFormed(RackPiece piece) => BubbleFormed.Tell(piece);
}
