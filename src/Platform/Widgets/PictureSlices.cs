namespace Stage;

/// <summary>
/// Fills a rectangle with a picture's body; shadows and glows reach beyond it. Borders keep their size, what lies between them is repeated
/// and slightly pulled to fit. Bars that only grow in one direction are scaled by the other one.
/// </summary>
internal static class PictureSlices
{
    private const int Most = 24;

    /// <summary>How far both halves of a shortened middle reach into each other.</summary>
    private const float Melt = 12;

    public static void Fill(Painter painter, Picture picture, Rect body, Color color)
    {
        Sides bleed = picture.Bleed, borders = picture.Borders;
        float width = picture.Width - bleed.Left - bleed.Right, height = picture.Height - bleed.Top - bleed.Bottom;
        bool growsWide = borders.Left + borders.Right > 0, growsTall = borders.Top + borders.Bottom > 0;
        var size = growsWide && growsTall ? 1 : growsTall ? body.Width / width : body.Height / height;
        var x = new Axis(picture.Width, borders.Left, borders.Right, bleed.Left, bleed.Right, body.Left, body.Width);
        var y = new Axis(picture.Height, borders.Top, borders.Bottom, bleed.Top, bleed.Bottom, -body.Top, body.Height);
        Span<Cut> across = stackalloc Cut[Most], down = stackalloc Cut[Most];
        var rows = growsTall ? Slice(down, y, size, 0) : Whole(down, y);
        if (growsWide && !growsTall && IsShortened(x, size))
        {
            // shadows are no thicker where the halves meet, so those above and below the body only touch
            rows = Body(down, y);
            for (var row = 0; row < rows; row++)
            {
                var columns = Slice(across, x, size, row == 1 ? Melt : 0);
                Draw(painter, picture, across[..columns], down.Slice(row, 1), color);
            }
        }
        else
        {
            var columns = growsWide ? Slice(across, x, size, 0) : Whole(across, x);
            Draw(painter, picture, across[..columns], down[..rows], color);
        }
    }

    private static void Draw(Painter painter, Picture picture, ReadOnlySpan<Cut> across, ReadOnlySpan<Cut> down, Color color)
    {
        float u = (picture.U1 - picture.U0) / picture.Width, v = (picture.V1 - picture.V0) / picture.Height;
        foreach (var y in down)
        {
            foreach (var x in across)
            {
                if (x.End <= x.Start || y.End <= y.Start) continue;
                var area = new Rect(x.Start, -y.End, x.End - x.Start, y.End - y.Start);
                float u0 = picture.U0 + x.From * u, v0 = picture.V0 + y.From * v, u1 = picture.U0 + x.Until * u, v1 = picture.V0 + y.Until * v;
                if (!x.FadesIn) painter.DrawQuad(picture.Page, area, u0, v0, u1, v1, color);
                else painter.DrawQuad(
                    picture.Page, new Corner(area.Left, area.Top, u0, v0, color.Fade(0)), new Corner(area.Left, area.Bottom, u0, v1, color.Fade(0)),
                    new Corner(area.Right, area.Bottom, u1, v1, color), new Corner(area.Right, area.Top, u1, v0, color));
            }
        }
    }

    private static int Whole(Span<Cut> cuts, in Axis a)
    {
        var scale = a.Length / a.Body;
        cuts[0] = new(0, a.Whole, a.Start - a.BleedFirst * scale, a.Start + (a.Whole - a.BleedFirst) * scale);
        return 1;
    }

    /// <summary>What lies before the body, the body itself, and what lies behind it.</summary>
    private static int Body(Span<Cut> cuts, in Axis a)
    {
        var scale = a.Length / a.Body;
        cuts[0] = new(0, a.BleedFirst, a.Start - a.BleedFirst * scale, a.Start);
        cuts[1] = new(a.BleedFirst, a.Whole - a.BleedLast, a.Start, a.Start + a.Length);
        cuts[2] = new(a.Whole - a.BleedLast, a.Whole, a.Start + a.Length, a.Start + a.Length + a.BleedLast * scale);
        return 3;
    }

    /// <summary>There is so little room between the borders that a whole middle would be pressed together until it blurs.</summary>
    private static bool IsShortened(in Axis a, float size)
    {
        var room = a.Length - (a.Near + a.Far) * size;
        return room < a.Tile * size * .7f && room >= (a.Near + a.Far) * size * .1f;
    }

    private static int Slice(Span<Cut> cuts, in Axis a, float size, float melt)
    {
        float near = a.Near * size, far = a.Far * size, tile = a.Tile * size, room = a.Length - near - far, last = a.Whole - a.Last;
        var count = 0;
        if (IsShortened(a, size))
        {
            // both ends of the middle are kept, and melt into each other
            melt = MathF.Min(melt, room / 4);
            float from = a.Start + near, until = a.Start + a.Length - far, middle = (from + until) / 2, half = (room / 2 + melt) / size;
            cuts[count++] = new(0, a.First, from - a.First * size, from);
            cuts[count++] = new(a.First, a.First + half, from, middle + melt);
            cuts[count++] = new(last - half, last - half + 2 * melt / size, middle - melt, middle + melt, true);
            cuts[count++] = new(last - half + 2 * melt / size, last, middle + melt, until);
            cuts[count++] = new(last, a.Whole, until, until + a.Last * size);
            return count;
        }

        // with hardly any room between them, the borders themselves give way
        var give = room < tile / 2 && room < (near + far) * .3f ? a.Length / (near + far) : 1;
        var times = give == 1 ? Math.Clamp((int)MathF.Ceiling(room / tile - .3f), 1, Most - 2) : 0;
        float start = a.Start + near * give, end = times > 0 ? a.Start + a.Length - far : start;
        cuts[count++] = new(0, a.First, start - a.First * size * give, start);
        for (var i = 0; i < times; i++) cuts[count++] = new(a.First, last, start + (end - start) * i / times, start + (end - start) * (i + 1) / times);
        cuts[count++] = new(last, a.Whole, end, end + a.Last * size * give);
        return count;
    }

    /// <summary>A picture along one direction (its length, and how far borders and bleed reach into it), and where its body goes.</summary>
    private readonly record struct Axis(float Whole, float First, float Last, float BleedFirst, float BleedLast, float Start, float Length)
    {
        public float Body => Whole - BleedFirst - BleedLast;
        public float Near => First - BleedFirst;
        public float Far => Last - BleedLast;
        public float Tile => Whole - First - Last;
    }

    /// <summary>One stretch of the picture and where it goes.</summary>
    private readonly record struct Cut(float From, float Until, float Start, float End, bool FadesIn = false);
}
