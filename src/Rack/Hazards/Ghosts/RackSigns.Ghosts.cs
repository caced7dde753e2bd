namespace CoreRack;

public partial class RackSigns
{
    /// <summary>The ghosts will carry off what stands on these cells; none when they have gone.</summary>
    public event Action<List<Vector2>>? GhostsAim;
    public void RaiseGhostsAim(List<Vector2> cells) => GhostsAim.Tell(cells);
}
