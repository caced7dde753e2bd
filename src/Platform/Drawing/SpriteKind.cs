namespace Stage;

public enum SpriteKind
{
    /// <summary>Scaled as a whole.</summary>
    Plain,

    /// <summary>Its borders keep their size, only what lies between is stretched.</summary>
    Sliced,

    /// <summary>Its borders keep their size, what lies between is repeated.</summary>
    Tiled,

    /// <summary>Only a part of it is seen.</summary>
    Filled,
}
