/// <summary>Where the player is with the race of the two boats. It follows from what he has won and from the calendar; nobody has to remember it.</summary>
public enum ContestState
{
    Inactive,

    /// <summary>A few levels more, and he rows along.</summary>
    Teaser,

    Active,

    /// <summary>A race is over, and he hasn't seen yet how it ended.</summary>
    Reward,
}
