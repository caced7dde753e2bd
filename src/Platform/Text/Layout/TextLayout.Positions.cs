using System.Numerics;
using Stage;

/// <summary>Where each character stands: for links, and for the caret and the marked part of a text field.</summary>
public static partial class TextLayout
{
    /// <summary>One point before each character and one behind it, with the index to which the caret would go there.</summary>
    public static void PrintApproximateCharacterPositions(string? text, List<Vector3> verts, List<int> indices) => PrintPositions(text, verts, indices, false);

    /// <summary>The lower left and upper right corner of each visible character, and its index.</summary>
    public static void PrintExactCharacterPositions(string? text, List<Vector3> verts, List<int> indices) => PrintPositions(text, verts, indices, true);

    /// <summary>The character whose box holds the point; 0 when none does.</summary>
    public static int GetExactCharacterIndex(List<Vector3> verts, List<int> indices, Vector2 point)
    {
        for (var i = 0; i < indices.Count; i++)
        {
            Vector3 lower = verts[i * 2], upper = verts[i * 2 + 1];
            if (point.X >= lower.X && point.X <= upper.X && point.Y >= lower.Y && point.Y <= upper.Y) return indices[i];
        }

        return 0;
    }

    /// <summary>The index at the nearest point; the nearest line counts first.</summary>
    public static int GetApproximateCharacterIndex(List<Vector3> verts, List<int> indices, Vector2 point)
    {
        float bestX = float.MaxValue, bestY = float.MaxValue;
        var best = 0;
        for (var i = 0; i < verts.Count; i++)
        {
            var dy = MathF.Abs(point.Y - verts[i].Y);
            var dx = MathF.Abs(point.X - verts[i].X);
            if (dy > bestY || (dy == bestY && dx >= bestX)) continue;
            bestY = dy;
            bestX = dx;
            best = i;
        }

        return best < indices.Count ? indices[best] : 0;
    }

    private static void PrintPositions(string? text, List<Vector3> verts, List<int> indices, bool hasCorners)
    {
        if (string.IsNullOrEmpty(text)) text = " ";
        Prepare(text);
        float x = 0, y = 0, full = fontScale * fontSize;
        var (lineStart, previous, each) = (verts.Count, 0, hasCorners ? 2 : 1);
        for (var i = 0; i < text.Length; i++)
        {
            int c = text[i];
            if (!hasCorners) AddPoint(i);
            if (c < ' ')
            {
                if (c == '\n') EndOfLine(verts, ref lineStart, ref x, ref y, each);
                previous = 0;
                continue;
            }

            if (encoding && ParseSymbol(text, ref i))
            {
                i--;
                continue;
            }

            var symbol = useSymbols ? GetSymbol(text, i, text.Length) : null;
            var width = symbol != null ? symbol.Advance * fontScale : GetGlyphWidth(c, previous);
            if (width == 0) continue;
            width += finalSpacingX;
            if (Round(x + width) > regionWidth)
            {
                if (x == 0) return;
                EndOfLine(verts, ref lineStart, ref x, ref y, each);
            }

            if (hasCorners)
            {
                indices.Add(i);
                verts.Add(new(x, -y - full, 0));
                verts.Add(new(x + width, -y, 0));
            }

            x += width;
            if (!hasCorners) AddPoint(i + 1);
            previous = symbol != null ? 0 : c;
            if (symbol != null) i += symbol.Length - 1;
        }

        EndOfLine(verts, ref lineStart, ref x, ref y, each);

        void AddPoint(int index)
        {
            verts.Add(new(x, -y - full / 2, 0));
            indices.Add(index);
        }
    }

    private static void EndOfLine(List<Vector3> verts, ref int lineStart, ref float x, ref float y, int elements)
    {
        if (alignment != Alignment.Left && lineStart < verts.Count) Align(verts, lineStart, x - finalSpacingX, elements);
        lineStart = verts.Count;
        x = 0;
        y += finalLineHeight;
    }
}
