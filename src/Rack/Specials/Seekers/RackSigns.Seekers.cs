namespace CoreRack;

public partial class RackSigns
{
    /// <summary>A seeker is about to fly; it may bring a burst. Its first picture, if there is one, replaces its own.</summary>
    public event Action<RackPieceSeeker, SeekerType, bool, Picture?[]?>? SeekerSent;
    public void RaiseSeekerSent(RackPieceSeeker seeker, SeekerType type, bool bringsBurst, Picture?[]? pictures) =>
        SeekerSent.Tell(seeker, type, bringsBurst, pictures);

    /// <summary>It stands for a move that was left over, and is seen where those are counted.</summary>
    public event Action<RackPieceSeeker>? MoveBecameSeeker;
    public void RaiseMoveBecameSeeker(RackPieceSeeker seeker) => MoveBecameSeeker.Tell(seeker);

    public event Action<RackPieceSeeker, ButterflyFlight>? ButterflyMoved;
    public void RaiseButterflyMoved(RackPieceSeeker butterfly, ButterflyFlight flight) => ButterflyMoved.Tell(butterfly, flight);

    public event Action<RackPieceSeeker>? ButterflyLanded;
    public void RaiseButterflyLanded(RackPieceSeeker butterfly) => ButterflyLanded.Tell(butterfly);

    /// <summary>A torch beside its goal draws it in, in so many seconds.</summary>
    public event Action<RackPieceSeeker, Vector2, Vector2, float>? SeekerCaught;
    public void RaiseSeekerCaught(RackPieceSeeker seeker, Vector2 from, Vector2 to, float seconds) => SeekerCaught.Tell(seeker, from, to, seconds);

    /// <summary>Where it stands, it turns to the angle at which it will start, in so many seconds.</summary>
    public event Action<RackPieceSeeker, float, float>? RocketAimed;
    public void RaiseRocketAimed(RackPieceSeeker seeker, float angle, float seconds) => RocketAimed.Tell(seeker, angle, seconds);

    /// <summary>A seeker flies as a rocket. Its pictures, if there are any, replace those of the seeker and its rocket.</summary>
    public event Action<RocketFlight, RackPieceSeeker, Picture?[]?>? RocketLaunched;
    public void RaiseRocketLaunched(RocketFlight flight, RackPieceSeeker seeker, Picture?[]? pictures) => RocketLaunched.Tell(flight, seeker, pictures);

    public event Action<RocketFlight>? RocketMoved;
    public void RaiseRocketMoved(RocketFlight flight) => RocketMoved.Tell(flight);

    public event Action<RocketFlight>? RocketLanded;
    public void RaiseRocketLanded(RocketFlight flight) => RocketLanded.Tell(flight);
}
