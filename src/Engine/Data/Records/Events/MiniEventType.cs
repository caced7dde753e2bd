public enum MiniEventType
{
    /// <summary>Fruit of one colour.</summary>
    GamePieceCollection = 0,

    /// <summary>A star for each level won.</summary>
    StarsCollection = 1,
}
