namespace CoreRack;

/// <summary>A drop of paint on its way to a cell. What carries it is a piece of its colour.</summary>
/// <param name="look">What it is made from, if it is none of the usual kind.</param>
public sealed class PaintFlight(RackPiece drop, Vector2 from, Vector2 to, string? look) : Flight(drop, from, to, DrawSeconds(drop._rack, "Paint_Fly_Duration"))
{
    public string? Look { get; } = look;
}
