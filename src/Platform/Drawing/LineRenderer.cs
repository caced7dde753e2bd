using System.Numerics;

namespace Stage;

/// <summary>A ribbon through points, with its picture laid along it.</summary>
public sealed class LineRenderer : Renderer
{
    /// <summary>In the object's own units; change them in place.</summary>
    public List<Vector3> Points { get; } = [];

    public Picture? Picture { get; set; }

    public float StartWidth { get; set; } = .1f;

    public float EndWidth { get; set; } = .1f;

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White;

    /// <summary>The last point is joined with the first.</summary>
    public bool IsClosed { get; set; }

    public override Rect Bounds
    {
        get
        {
            if (Points.Count == 0) return default;
            Vector3 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (var point in Points) (min, max) = (Vector3.Min(min, point), Vector3.Max(max, point));
            return new Rect(min.X, min.Y, max.X - min.X, max.Y - min.Y).Grow(MathF.Max(StartWidth, EndWidth) / 2);
        }
    }

    protected internal override void Draw(Painter painter)
    {
        var count = IsClosed && Points.Count > 2 ? Points.Count + 1 : Points.Count;
        var ribbon = new Ribbon(painter, Material?.Picture ?? Picture);
        for (var i = 0; i < count; i++)
        {
            var along = (float)i / (count - 1);
            var point = Points[i % Points.Count];
            var before = i > 0 ? Points[i - 1] : count > Points.Count ? Points[^1] : point;
            var after = i + 1 < count ? Points[(i + 1) % Points.Count] : count > Points.Count ? Points[1] : point;
            ribbon.Add(before, point, after, StartWidth + (EndWidth - StartWidth) * along, along, Color.Lerp(StartColor, EndColor, along));
        }
    }
}
