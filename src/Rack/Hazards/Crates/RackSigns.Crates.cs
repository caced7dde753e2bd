namespace CoreRack;

public partial class RackSigns
{
    /// <summary>So many fruits are in the line that the player draws; 0 when there is none any more.</summary>
    public event Action<int>? LineCounted;
    public void RaiseLineCounted(int count) => LineCounted.Tell(count);

    /// <summary>Crates with boots will come to some of these cells next; none when they have come.</summary>
    public event Action<List<Vector2>>? CratesExpected;
    public void RaiseCratesExpected(List<Vector2> cells) => CratesExpected.Tell(cells);
}
