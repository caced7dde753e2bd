namespace CoreRack;

public partial class RackSigns
{
    /// <summary>Moves lay on a cell: so many seconds later they leave it, and need so many to their counter.</summary>
    public event Action<Vector2, float, float>? MovesFound;
    public void RaiseMovesFound(Vector2 cell, float rest, float flightTime) => MovesFound.Tell(cell, rest, flightTime);
}
