namespace Stage;

/// <summary>
/// Fills a rectangle with a picture's body; shadows and glows reach beyond it. Borders keep their size, what lies between them is repeated
/// and slightly pulled to fit. Bars that only grow in one direction are scaled by the other one.
/// </summary>
internal static class PictureSlices
{
    private const int Most = 24;

    public static void Fill(Painter painter, Picture picture, Rect body, Color color)
    {
        Sides bleed = picture.Bleed, borders = picture.Borders;
        float width = picture.Width - bleed.Left - bleed.Right, height = picture.Height - bleed.Top - bleed.Bottom;
        bool growsWide = borders.Left + borders.Right > 0, growsTall = borders.Top + borders.Bottom > 0;
        var size = growsWide && growsTall ? 1 : growsTall ? body.Width / width : body.Height / height;
        Span<Cut> across = stackalloc Cut[Most], down = stackalloc Cut[Most];
        var columns = growsWide
            ? Slice(across, picture.Width, body.Left, body.Width, borders.Left, borders.Right, bleed.Left, bleed.Right, size)
            : Whole(across, picture.Width, body.Left, body.Width, width, bleed.Left);
        var rows = growsTall
            ? Slice(down, picture.Height, -body.Top, body.Height, borders.Top, borders.Bottom, bleed.Top, bleed.Bottom, size)
            : Whole(down, picture.Height, -body.Top, body.Height, height, bleed.Top);
        float u = (picture.U1 - picture.U0) / picture.Width, v = (picture.V1 - picture.V0) / picture.Height;
        foreach (var y in down[..rows])
            foreach (var x in across[..columns])
                painter.DrawQuad(
                    picture.Page, new(x.Start, -y.End, x.End - x.Start, y.End - y.Start), picture.U0 + x.From * u, picture.V0 + y.From * v,
                    picture.U0 + x.Until * u, picture.V0 + y.Until * v, color);
    }

    private static int Whole(Span<Cut> cuts, float whole, float start, float length, float body, float bleed)
    {
        var scale = length / body;
        cuts[0] = new(0, whole, start - bleed * scale, start + (whole - bleed) * scale);
        return 1;
    }

    private static int Slice(Span<Cut> cuts, float whole, float start, float length, float first, float last, float bleedFirst, float bleedLast, float size)
    {
        float near = (first - bleedFirst) * size, far = (last - bleedLast) * size;
        float tile = (whole - first - last) * size, room = length - near - far;
        // with hardly any room between them, the borders themselves give way
        var give = room < tile / 2 && room < (near + far) * .3f ? length / (near + far) : 1;
        var times = give == 1 ? Math.Clamp((int)MathF.Ceiling(room / tile - .3f), 1, Most - 2) : 0;
        float from = start + near * give, until = times > 0 ? start + length - far : from;
        var count = 0;
        cuts[count++] = new(0, first, from - first * size * give, from);
        for (var i = 0; i < times; i++) cuts[count++] = new(first, whole - last, from + (until - from) * i / times, from + (until - from) * (i + 1) / times);
        cuts[count++] = new(whole - last, whole, until, until + last * size * give);
        return count;
    }

    /// <summary>One stretch of the picture and where it goes.</summary>
    private readonly record struct Cut(float From, float Until, float Start, float End);
}
