namespace Stage;

/// <summary>Characters that are printed as a picture. Lengths are pixels at the font's own size, as for letters.</summary>
/// <param name="Texture">Where it lies in the font's texture, from 0 to 1, y upwards.</param>
public sealed record FontSymbol(string Sequence, float OffsetX, float OffsetY, float Width, float Height, float Advance, Rect Texture)
{
    public Picture? Picture { get; init; }

    public int Length => Sequence.Length;
}
