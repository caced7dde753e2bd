/// <summary>What the player is shown when he comes home from the fair.</summary>
public enum RewardFlow
{
    TokenOnly = 0,

    /// <summary>The lantern, and where it can stand.</summary>
    BaseLE = 1,

    /// <summary>A piece of the picture.</summary>
    Puzzle = 2,

    /// <summary>The last piece, and the golden lantern.</summary>
    Elite = 3,

    Leg3 = 4,
}
