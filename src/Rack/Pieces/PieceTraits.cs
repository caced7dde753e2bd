namespace CoreRack;

/// <summary>What others must know of a kind of piece. Each kind answers in its own folder; what it doesn't name isn't so.</summary>
[Flags]
public enum PieceTraits
{
    None = 0,

    /// <summary>A twister carries it off.</summary>
    TwisterCarriesIt = 1,

    /// <summary>The smasher from the workshop hits it.</summary>
    SmasherHitsIt = 2,

    /// <summary>No way leads over its cell.</summary>
    BlocksPaths = 4,

    /// <summary>It must be cleared layer by layer, which costs a way over its cell as much.</summary>
    HasLayers = 8,

    /// <summary>Mud under it can't be reached.</summary>
    HidesMud = 16,

    /// <summary>When it pops, it takes a layer of mud along.</summary>
    ClearsMud = 32,

    /// <summary>One cell of a thing that takes several: it can't be moved without the others.</summary>
    IsPartOfLarger = 64,

    /// <summary>Clearing it doesn't bring down what lies above.</summary>
    KeepsDropsUp = 128,

    /// <summary>What spreads doesn't come to its cell by a rocket.</summary>
    KeepsSpreadOff = 256,

    /// <summary>Nothing happens when a helper hits it.</summary>
    FeelsNoBlow = 512,
}
