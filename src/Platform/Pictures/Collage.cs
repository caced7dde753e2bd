using System.Numerics;
using SkiaSharp;

namespace Stage;

/// <summary>Pictures put together to one in small, on a page of its own: they themselves needn't be on the graphics card for it.</summary>
public static class Collage
{
    private const int PixelsOfUnit = 2;

    /// <summary>It is put together when it is announced or first drawn, on another thread.</summary>
    /// <param name="size">What is kept, from the upper left corner, in the parts' own units.</param>
    /// <param name="parts">What lies at the back comes first; each with the place of its pivot.</param>
    public static Picture Of(string name, Vector2 size, float scale, params (Picture Picture, Vector2 Place)[] parts)
    {
        var small = size * scale;
        var info = new SKImageInfo((int)(small.X * PixelsOfUnit), (int)(small.Y * PixelsOfUnit), SKColorType.Rgba8888, SKAlphaType.Premul);
        var pixels = new Lazy<byte[]>(() => Paint(info, scale * PixelsOfUnit, parts));
        return new("",
            new(name, info.Width, info.Height, () => pixels.Value))
        { Width = small.X, Height = small.Y, PivotX = small.X / 2, PivotY = small.Y / 2 };
    }

    private static byte[] Paint(SKImageInfo info, float scale, (Picture Picture, Vector2 Place)[] parts)
    {
        using var paper = new SKBitmap(info);
        using var canvas = new SKCanvas(paper);
        canvas.Clear();
        canvas.Scale(scale);
        Dictionary<PicturePage, SKImage> pages = [];
        foreach (var (picture, place) in parts)
        {
            var page = picture.Page;
            if (!pages.TryGetValue(page, out var image)) pages[page] = image = ImageOf(page);
            var (left, top) = (place.X - picture.PivotX, place.Y - picture.PivotY);
            canvas.DrawImage(
                image, new SKRect(picture.U0 * page.Width, picture.V0 * page.Height, picture.U1 * page.Width, picture.V1 * page.Height),
                new SKRect(left, top, left + picture.Width, top + picture.Height), new SKSamplingOptions(SKFilterMode.Linear, SKMipmapMode.Linear));
        }

        canvas.Flush();
        foreach (var image in pages.Values) image.Dispose();
        return paper.GetPixelSpan().ToArray();
    }

    private static SKImage ImageOf(PicturePage page)
    {
        using var bitmap = new SKBitmap(new SKImageInfo(page.Width, page.Height, SKColorType.Rgba8888, SKAlphaType.Premul));
        page.Read(bitmap.GetPixelSpan());
        bitmap.SetImmutable(); // the image needs no copy then
        return SKImage.FromBitmap(bitmap);
    }
}
