namespace CoreRack;

public partial class RackSigns
{
    /// <summary>The way to the goal lights up, cell by cell: it has come to that one.</summary>
    public event Action<List<Vector2>, int>? WayLit;
    public void RaiseWayLit(List<Vector2> way, int index) => WayLit.Tell(way, index);

    /// <summary>Nothing of the way is shown; it is still there.</summary>
    public event Action? WayHidden;
    public void RaiseWayHidden() => WayHidden.Tell();

    /// <summary>Who has run along a way is before his house and goes in.</summary>
    public event Action<RackPiece, RackPiece>? RunnerCameHome;
    public void RaiseRunnerCameHome(RackPiece runner, RackPiece house) => RunnerCameHome.Tell(runner, house);
}
