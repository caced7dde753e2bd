using System.Runtime.InteropServices;
using SkiaSharp;

namespace ContentBuilder.Pictures;

/// <summary>Pixels on their way to a page: what is left of a picture without the bare pixels around it.</summary>
public sealed class Sprite
{
    private readonly SKBitmap _bitmap;
    private readonly SKRectI _area;

    private Sprite(SKBitmap bitmap, SKRectI area)
    {
        _bitmap = bitmap;
        _area = area;
    }

    public int Width => _area.Width;

    public int Height => _area.Height;

    /// <summary>How much was cut off at the left and at the top.</summary>
    public int CutLeft { get; private init; }

    public int CutTop { get; private init; }

    /// <summary>How often each side's last pixels are repeated beyond it, so that smoothing never mixes neighbours.</summary>
    public int Bleeding { get; init; } = 2;

    /// <summary>The room it takes on the page.</summary>
    public int Wide => Whole(Width + 2 * Bleeding);

    public int High => Whole(Height + 2 * Bleeding);

    public static Sprite Whole(SKBitmap bitmap) => new(bitmap, bitmap.Info.Rect);

    /// <summary>Cuts off the bare pixels around what is painted in a part of a bitmap.</summary>
    public static Sprite Trimmed(SKBitmap bitmap, SKRectI part, int bleeding = 2)
    {
        var pixels = MemoryMarshal.Cast<byte, uint>(bitmap.GetPixelSpan());
        int stride = bitmap.RowBytes / 4, left = part.Right, top = part.Bottom, right = part.Left, bottom = part.Top;
        for (int y = part.Top; y < part.Bottom; y++)
        {
            var row = pixels.Slice(y * stride + part.Left, part.Width);
            int first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            left = Math.Min(left, part.Left + first);
            right = Math.Max(right, part.Left + row.LastIndexOfAnyExcept(0u) + 1);
            top = Math.Min(top, y);
            bottom = y + 1;
        }
        var area = right > left ? new SKRectI(left, top, right, bottom) : SKRectI.Create(part.Left, part.Top, 1, 1);
        return new(bitmap, area) { CutLeft = area.Left - part.Left, CutTop = area.Top - part.Top, Bleeding = bleeding };
    }

    /// <summary>Copies it to a page, its own corner at (x, y).</summary>
    public void Draw(byte[] page, int pageWidth, int x, int y)
    {
        var from = MemoryMarshal.Cast<byte, uint>(_bitmap.GetPixelSpan());
        var to = MemoryMarshal.Cast<byte, uint>(page.AsSpan());
        int stride = _bitmap.RowBytes / 4;
        for (int row = -Bleeding; row < Height + Bleeding; row++)
        {
            var source = from.Slice((_area.Top + Math.Clamp(row, 0, Height - 1)) * stride + _area.Left, Width);
            var target = to.Slice((y + row) * pageWidth + x - Bleeding, Width + 2 * Bleeding);
            target[..Bleeding].Fill(source[0]);
            source.CopyTo(target[Bleeding..]);
            target[^Bleeding..].Fill(source[^1]);
        }
    }

    /// <summary>In steps that keep pictures apart on the card's reduced copies of the page, too.</summary>
    private int Whole(int length) => (length + 2 * Bleeding - 1) / (2 * Bleeding) * (2 * Bleeding);
}
