/*
 * Draws three plain pictures into one page of pixels and hands them out as parts of it. Spot,
 * Frame and Arrow go through Part, which turns pixel positions into texture coordinates on the
 * shared Page. Camera and Sprite put a viewpoint and a picture into a scene with a single call.
 * The positions in Part's callers and in Draw must agree, or a picture shows the wrong piece of
 * the page.
 */
using System.Numerics;
using Stage;

namespace Gallery;

/// <summary>Plain pictures for scenes that must not change with the game's own.</summary>
internal static class Paint
{
    private const int Size = 256;

    private static PicturePage? _page;

    /// <summary>A round spot, soft at its edge.</summary>
    public static Picture Spot => Part("spot", 0, 0, 64, 64);

    /// <summary>A box with a border of 16.</summary>
    public static Picture Frame => Part("frame", 64, 0, 64, 64) with { Borders = new(16, 16, 16, 16) };

    /// <summary>An arrow that points up, its left half darker.</summary>
    public static Picture Arrow => Part("arrow", 128, 0, 64, 64);

    /// <summary>
    /// Made on first use and then kept, so the pictures share one page.
    /// </summary>
    private static PicturePage Page => _page ??= new PicturePage("gallery", Size, Size, Draw);

    public static void Camera(float size = 5)
    {
        new SceneObject("camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c =>
        {
            c.OrthographicSize = size;
            c.Background = Color.Hex("F7ECD6");
        });
    }

    /// <summary>
    /// With 64 pixels to the unit, these 64-pixel pictures are one unit wide at scale 1.
    /// </summary>
    public static SpriteRenderer Sprite(Picture picture, float x, float y, float z = 0, Color? color = null) =>
        new SceneObject(picture.Name)
        {
            LocalPosition = new(x, y, z)
        }.Add<SpriteRenderer>(s => (s.Picture, s.Color, s.PerUnit) = (picture, color ?? Color.White, 64));

    /// <summary>
    /// The arrow, for example, runs from U 128 / 256 = .5 to 192 / 256 = .75.
    /// </summary>
    private static Picture Part(string name, int x, int y, int width, int height) => new(name, Page)
    {
        U0 = (float)x / Size, V0 = (float)y / Size, U1 = (float)(x + width) / Size, V1 = (float)(y + height) / Size,
        Width = width, Height = height, PivotX = width / 2f, PivotY = height / 2f,
    };

    private static byte[] Draw()
    {
        // Starts as zeros, so whatever the loops leave out stays transparent.
        var pixels = new byte[Size * Size * 4];
        for (var y = 0; y < 64; y++)
        {
            for (var x = 0; x < 64; x++)
            {
                var place = new Vector2(x - 31.5f, y - 31.5f);
                // Full up to 23 pixels from the centre, half at 27, nothing from 31 on.
                Put(x, y, Math.Clamp((31 - place.Length()) / 8, 0, 1), 1);
                var edge = Math.Min(Math.Min(x, y), Math.Min(63 - x, 63 - y));
                // Two clear pixels outside, a dark rim up to 12, then a checkerboard of 8-pixel
                // squares.
                Put(64 + x, y, edge < 2 ? 0 : 1, edge < 12 ? .45f : (x / 8 + y / 8) % 2 == 0 ? 1 : .9f);
                // The head widens by a pixel a side with each row from 5 to 29; the shaft fills
                // rows 30 to 59.
                var isArrow = y is > 4 and < 30 ? Math.Abs(place.X) < y - 4 : y is >= 30 and < 60 && Math.Abs(place.X) < 10;
                Put(128 + x, y, isArrow ? 1 : 0, x < 32 ? .6f : 1);
            }
        }

        return pixels;

        void Put(int x, int y, float alpha, float light)
        {
            var at = (y * Size + x) * 4;
            // Colour is multiplied by alpha before it is stored: alpha .5 at full light gives 127
            // in all four bytes.
            pixels[at] = pixels[at + 1] = pixels[at + 2] = (byte)(alpha * light * 255);
            pixels[at + 3] = (byte)(alpha * 255);
        }
    }
}
