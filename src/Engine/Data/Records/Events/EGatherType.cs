/// <summary>What is gathered for an event.</summary>
public enum EGatherType
{
    /// <summary>Rockets that are made on the board.</summary>
    Seeker = 0,

    /// <summary>Fruit with arrows that is made on the board.</summary>
    Beam = 1,

    /// <summary>Bubbles that are made on the board.</summary>
    Bubble = 2,

    /// <summary>Badges that lie on some of the fruit.</summary>
    Badge = 3,
}
