namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A puddle is about to dye what stands in it.</summary>
    public event Action<Vector2>? PuddleDyes;
    public void RaisePuddleDyes(Vector2 cell) => PuddleDyes.Tell(cell);

    public event Action<Vector2>? PuddleDried;
    public void RaisePuddleDried(Vector2 cell) => PuddleDried.Tell(cell);
}
