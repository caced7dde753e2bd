namespace CoreRack;

/// <summary>Who does something to a kind of piece. Each kind answers in its own folder; whoever isn't named leaves it alone.</summary>
[Flags]
public enum HitBy
{
    Nothing = 0,

    /// <summary>The player's shovel, and the tool that clears a row.</summary>
    Shovel = 1,

    /// <summary>
    /// A pot of paint that was swapped with another one or with a basket clears it, whatever its colour. For what stands in the way; fruit is painted.
    /// </summary>
    Paint = 2,

    /// <summary>A basket takes it, if it has the colour.</summary>
    Barrel = 4,

    /// <summary>Two baskets take it, whatever its colour.</summary>
    TwoBarrels = 8,

    /// <summary>The tool that empties the whole board.</summary>
    Clearing = 16,

    /// <summary>The current between posts, and the fire of a rocket that starts beside it.</summary>
    Beams = 32,

    /// <summary>The friends on the medallions, and the shower of sweets.</summary>
    Helpers = 64,

    /// <summary>The smasher from the workshop.</summary>
    Smasher = 128,

    /// <summary>A twister carries it off.</summary>
    Twister = 256,

    /// <summary>Who goes along a way takes it along.</summary>
    Walkers = 512,

    /// <summary>A frog changes places with it.</summary>
    Frogs = 1024,

    /// <summary>Sludge grows over it. It always takes plain fruit.</summary>
    Sludge = 2048,

    /// <summary>All that clears much at once.</summary>
    Specials = Barrel | TwoBarrels | Clearing | Beams,
}
