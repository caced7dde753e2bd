namespace CoreRack;

public static class Bresenham
{
    /// <summary>The cells of the line between two cells, both included.</summary>
    public static List<Vector2> Line(Vector2 start, Vector2 end)
    {
        var x = Round(start.X);
        var y = Round(start.Y);
        var w = Round(end.X) - x;
        var h = Round(end.Y) - y;
        var isFlat = Math.Abs(h) < Math.Abs(w);
        var longest = isFlat ? Math.Abs(w) : Math.Abs(h);
        var shortest = isFlat ? Math.Abs(h) : Math.Abs(w);
        var (straightX, straightY) = isFlat ? (Math.Sign(w), 0) : (0, Math.Sign(h));
        var points = new List<Vector2>(longest + 1);
        var numerator = longest / 2;
        for (var i = 0; i <= longest; i++)
        {
            points.Add(new Vector2(x, y));
            if (numerator + shortest < longest)
            {
                numerator += shortest;
                x += straightX;
                y += straightY;
            }
            else
            {
                numerator += shortest - longest;
                x += Math.Sign(w);
                y += Math.Sign(h);
            }
        }

        return points;
    }

    private static int Round(float value) => (int)MathF.Round(value, MidpointRounding.ToEven);
}
