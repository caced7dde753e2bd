namespace CoreRack;

/// <summary>What stands on a cell when the level begins.</summary>
public enum RackDefCellType
{
    OutOfBounds = 0,
    Empty = 1,
    Fruit = 2,
    RandomFruit = 3,
    FallThrough = 4,
    Blocker = 5,
}
