/// <summary>What an attempt takes, and a win gives back.</summary>
public enum LevelStake
{
    /// <summary>One of the player's lives; a bonus level is free.</summary>
    Life,

    /// <summary>One of the player's lives, from a bonus level too.</summary>
    AlwaysLife,

    /// <summary>One of the lives that its mode gives.</summary>
    LifeOfMode,

    None,
}
