namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A seeker flies as a rocket. Its pictures, if there are any, replace those of the seeker and its rocket.</summary>
    public event Action<RocketFlight, RackPieceSeeker, Picture?[]?>? RocketLaunched;
    public void RaiseRocketLaunched(RocketFlight flight, RackPieceSeeker seeker, Picture?[]? pictures) => RocketLaunched.Tell(flight, seeker, pictures);

    public event Action<RocketFlight>? RocketMoved;
    public void RaiseRocketMoved(RocketFlight flight) => RocketMoved.Tell(flight);

    public event Action<RocketFlight>? RocketLanded;
    public void RaiseRocketLanded(RocketFlight flight) => RocketLanded.Tell(flight);
}
