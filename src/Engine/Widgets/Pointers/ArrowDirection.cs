/// <summary>Where an arrow points to.</summary>
public enum ArrowDirection
{
    Down = 0,
    Up = 1,
    Left = 2,
    Right = 3,
}
