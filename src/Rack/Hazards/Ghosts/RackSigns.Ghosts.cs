namespace CoreRack;

public partial class RackSigns
{
    /// <summary>The ghosts will carry off what stands on these cells; none when they have gone.</summary>
    public event Action<List<Vector2>>? GhostsAim;
    public void RaiseGhostsAim(List<Vector2> cells) => GhostsAim.Tell(cells);

    /// <summary>A ghost carries the first to where the second was, which lies in its place from now on. The first ghost of a turn is heard.</summary>
    public event Action<RackPiece, RackPiece, bool>? GhostFlies;
    public void RaiseGhostFlies(RackPiece loot, RackPiece left, bool isHeard) => GhostFlies.Tell(loot, left, isHeard);
}
