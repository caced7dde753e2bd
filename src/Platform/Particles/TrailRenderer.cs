using System.Numerics;

namespace Stage;

/// <summary>A ribbon along the way that its object took in the last moments, narrowing and fading towards its end.</summary>
public sealed class TrailRenderer : Renderer
{
    private readonly List<(Vector3 Place, float Time)> _way = [];

    public Picture? Picture { get; set; }

    /// <summary>How many seconds of the way are seen.</summary>
    public float Seconds { get; set; } = .5f;

    /// <summary>In the world's units.</summary>
    public float StartWidth { get; set; } = .2f;

    public float EndWidth { get; set; }

    public Color StartColor { get; set; } = Color.White;

    public Color EndColor { get; set; } = Color.White.WithAlpha(0);

    /// <summary>Shorter steps than this are drawn as one.</summary>
    public float ShortestStep { get; set; } = .05f;

    /// <summary>Forgets the way so far: for an object that jumps.</summary>
    public void Clear() => _way.Clear();

    protected override void OnDisabled() => Clear();

    protected internal override void OnLateFrame()
    {
        var place = Object.Position;
        var now = StageClock.Now;
        if (_way.Count < 2 || Vector3.Distance(_way[^2].Place, place) >= ShortestStep) _way.Add((place, now));
        else _way[^1] = (place, now);
        var old = 0;
        while (old < _way.Count && now - _way[old].Time > Seconds) old++;
        if (old > 0) _way.RemoveRange(0, old);
    }

    protected internal override void Draw(Painter painter)
    {
        if (_way.Count < 2) return;
        painter.Place(Matrix4x4.Identity);
        var ribbon = new Ribbon(painter, Material?.Picture ?? Picture);
        for (var i = _way.Count - 1; i >= 0; i--)
        {
            var age = Math.Clamp((StageClock.Now - _way[i].Time) / Seconds, 0, 1);
            ribbon.Add(_way[Math.Min(i + 1, _way.Count - 1)].Place, _way[i].Place, _way[Math.Max(i - 1, 0)].Place,
                StartWidth + (EndWidth - StartWidth) * age, age, Color.Lerp(StartColor, EndColor, age));
        }
    }
}
