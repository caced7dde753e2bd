using System.Numerics;
using Xunit;

namespace Stage.Tests;

public class CollageTests
{
    [Fact]
    public void PartsLieWhereTheyBelongInSmall()
    {
        Picture wall = Plain(0xFF, 80, 40), vase = Plain(0x80, 8, 16) with { PivotX = 4, PivotY = 16 };
        var small = Collage.Of("room", new(80, 40), 1 / 4f, (wall, default), (vase, new(40, 32)));
        Assert.Equal((20, 10, 40, 20), (small.Width, small.Height, small.Page.Width, small.Page.Height));
        var pixels = small.Page.Read();
        byte At(int x, int y) => pixels[(y * 40 + x) * 4];
        Assert.Equal(
            ["FF", "FF", "80", "80", "FF", "FF"],
            from place in (Vector2[])[new(0, 0), new(20, 6), new(19, 9), new(20, 14), new(20, 17), new(24, 10)]
            select At((int)place.X, (int)place.Y).ToString("X2"));
    }

    private static Picture Plain(byte grey, int width, int height) => new("", new("", width * 2, height * 2, () =>
    {
        var pixels = new byte[width * height * 16];
        for (var i = 0; i < pixels.Length; i++) pixels[i] = i % 4 == 3 ? (byte)0xFF : grey;
        return pixels;
    }))
    { Width = width, Height = height };
}
