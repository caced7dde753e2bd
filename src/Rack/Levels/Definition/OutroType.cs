namespace CoreRack;

public enum OutroType
{
    None = 0,
    Dunmere = 1,
    Up = 2,
    Right = 3,
    Down = 4,
    Left = 5,
    Spare1 = 6,
    Spare2 = 7,
    FallDown = 8,
}
