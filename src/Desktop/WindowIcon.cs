using Raylib_cs;
using Stage;

namespace Desktop;

/// <summary>Gives the window its picture in the system's lists, once that has been read in the background.</summary>
internal static unsafe class WindowIcon
{
    public static void Show(Picture picture) => Task.Run(() =>
    {
        var pixels = Cut(picture, out var width, out var height);
        MainThread.Post(() =>
        {
            fixed (byte* p = pixels)
                Raylib.SetWindowIcon(new Image { Data = p, Width = width, Height = height, Mipmaps = 1, Format = PixelFormat.UncompressedR8G8B8A8 });
        });
    });

    private static byte[] Cut(Picture picture, out int width, out int height)
    {
        var page = picture.Page;
        var (left, top) = ((int)MathF.Round(picture.U0 * page.Width), (int)MathF.Round(picture.V0 * page.Height));
        (width, height) = ((int)MathF.Round(picture.U1 * page.Width) - left, (int)MathF.Round(picture.V1 * page.Height) - top);
        var all = page.Read();
        var pixels = new byte[width * height * 4];
        for (var y = 0; y < height; y++)
        {
            for (var x = 0; x < width; x++)
            {
                var from = all.AsSpan(((top + y) * page.Width + left + x) * 4, 4);
                var to = pixels.AsSpan((y * width + x) * 4, 4);
                for (var i = 0; i < 3; i++) to[i] = (byte)(from[3] == 0 ? 0 : Math.Min(255, from[i] * 255 / from[3])); // systems want it not premultiplied
                to[3] = from[3];
            }
        }

        return pixels;
    }
}
