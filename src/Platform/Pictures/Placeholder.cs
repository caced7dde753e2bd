using System.Runtime.InteropServices;

namespace Stage;

/// <summary>The striped box that stands where a picture is missing or damaged.</summary>
internal static class Placeholder
{
    /// <summary>In pixels: as large as a piece.</summary>
    public const int Size = 144;

    private const uint Rose = 0xFF9A5CE0, Cream = 0xFFD6ECF7;

    public static PicturePage Page { get; } = new("placeholder", Size, Size, () => Draw(Size, Size));

    /// <summary>Where nothing is to be seen yet.</summary>
    public static PicturePage Nothing { get; } = new("nothing", 1, 1, static () => new byte[4]);

    public static byte[] Draw(int width, int height)
    {
        var pixels = new uint[width * height];
        for (int y = 0; y < height; y++)
            for (int x = 0; x < width; x++)
                pixels[y * width + x] = (x + y) % 32 < 16 ? Rose : Cream;
        return MemoryMarshal.AsBytes<uint>(pixels).ToArray();
    }
}
