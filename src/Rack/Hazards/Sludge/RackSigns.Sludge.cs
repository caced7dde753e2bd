namespace CoreRack;

public partial class RackSigns
{
    /// <summary>Sludge has come to its cell from the one at that place.</summary>
    public event Action<Vector2, RackPiece>? SludgeGrew;
    public void RaiseSludgeGrew(Vector2 from, RackPiece sludge) => SludgeGrew.Tell(from, sludge);
}
