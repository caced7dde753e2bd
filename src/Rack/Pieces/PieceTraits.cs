namespace CoreRack;

/// <summary>What a kind of piece means for its cell. Each kind answers in its own folder; what it doesn't name isn't so.</summary>
[Flags]
public enum PieceTraits
{
    None = 0,

    /// <summary>No way leads over its cell.</summary>
    BlocksPaths = 1,

    /// <summary>It must be cleared layer by layer, which costs a way over its cell as much.</summary>
    HasLayers = 2,

    /// <summary>Where it is cleared, the way of stepping stones goes on.</summary>
    ClearsWay = 4,

    /// <summary>Mud under it can't be reached.</summary>
    HidesMud = 8,

    /// <summary>When it pops, it takes a layer of mud along.</summary>
    ClearsMud = 16,

    /// <summary>One cell of a thing that takes several: it can't be moved without the others, and holds up belts and whirlpools.</summary>
    IsPartOfLarger = 32,

    /// <summary>A belt under it stands still.</summary>
    HoldsBelts = 64,

    /// <summary>A whirlpool turns away from it.</summary>
    StopsWhirlpools = 128,

    /// <summary>Clearing it doesn't bring down what lies above.</summary>
    KeepsDropsUp = 256,

    /// <summary>What spreads doesn't come to its cell by a rocket.</summary>
    KeepsSpreadOff = 512,

    /// <summary>It stops the lines of splitters, but they hit it.</summary>
    TakesHitOfLines = 1024,
}
