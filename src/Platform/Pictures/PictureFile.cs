using SkiaSharp;

namespace Stage;

/// <summary>Pictures that come by themselves, not on the pages of the atlas.</summary>
public static class PictureFile
{
    /// <summary>Pixels. Some come from outside, and few bytes can say that they are a picture for which no machine has room.</summary>
    private const int LongestSide = 8192;

    /// <summary>Two pixels to a unit, as for all pictures; null if the bytes hold none.</summary>
    public static Picture? Read(string name, byte[] bytes)
    {
        using var codec = SKCodec.Create(new MemoryStream(bytes));
        using var read = codec == null || Math.Max(codec.Info.Width, codec.Info.Height) > LongestSide ? null : SKBitmap.Decode(codec);
        using var picture = read?.Copy(SKColorType.Rgba8888);
        if (picture == null) return null;
        var (width, height, pixels) = (picture.Width, picture.Height, picture.Bytes);
        return new Picture(Path.GetFileNameWithoutExtension(name), new PicturePage(name, width, height, () => pixels))
        {
            Width = width / 2f, Height = height / 2f, PivotX = width / 4f, PivotY = height / 4f,
        };
    }
}
