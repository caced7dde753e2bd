namespace CoreRack;

/// <summary>How seekers fly.</summary>
public enum SeekerType
{
    ButterflySeeker = 0,
    RocketSeeker = 1,
}
