namespace CoreRack;

public sealed partial class RackSigns
{
    /// <summary>A new piece sets off into a cell with a chute.</summary>
    public event Action<Vector2, RackPiece>? ChuteOpened;
    public void RaiseChuteOpened(Vector2 cell, RackPiece piece) => ChuteOpened.Tell(cell, piece);
}
