namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A belt moves on by a cell, in so many seconds.</summary>
    public event Action<RackFeatureConveyors.ConveyorPath, float>? BeltRuns;
    public void RaiseBeltRuns(RackFeatureConveyors.ConveyorPath path, float seconds) => BeltRuns.Tell(path, seconds);
}
