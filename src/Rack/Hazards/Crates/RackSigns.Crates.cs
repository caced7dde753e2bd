namespace CoreRack;

public partial class RackSigns
{
    /// <summary>Crates with boots will come to some of these cells next; none when they have come.</summary>
    public event Action<List<Vector2>>? CratesExpected;
    public void RaiseCratesExpected(List<Vector2> cells) => CratesExpected.Tell(cells);
}
