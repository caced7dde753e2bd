namespace CoreRack;

/// <summary>A line blast without a piece that carries it.</summary>
/// <param name="OriginalWidth">In lines.</param>
/// <param name="OriginalFoodIndex">The colour that it counts as, without a piece.</param>
/// <param name="OriginalPiece">Whose kind and colour it takes.</param>
/// <param name="IgnoreOriginalPosition">The middle line stays.</param>
/// <param name="SplitterPopDelay">Seconds for each cell that it travels.</param>
public readonly record struct SplitterAtPosContext(
    Vector2 OriginalPosition,
    SplitterModifier.DirectionEnum OriginalDirection,
    int OriginalWidth,
    int OriginalFoodIndex,
    RackPiece? OriginalPiece,
    bool IgnoreOriginalPosition,
    bool HideSplitterMarker,
    float SplitterPopDelay,
    bool SplitterIgnoreBlocker);
