namespace CoreRack;

/// <summary>
/// A rectangle of the board's ground, beside the middle of its cell. It shows a part of the atlas, which is told in eighths of it; along a side
/// of 0 it repeats one line of pixels.
/// </summary>
internal readonly record struct TilePatch(float X, float Y, float Width, float Height, float U, float V, float USize, float VSize);
