/// <summary>
/// Tells seven kinds apart by fixed numbers, with 0 for Invalid.
/// </summary>
public enum LeaguePieceType
{
    Invalid = 0,
    Seeker = 1,
    Splitter = 2,
    Bubble = 3,
    Gobstopper = 4,
    Colorsplash = 5,
    Moves = 6,
}
