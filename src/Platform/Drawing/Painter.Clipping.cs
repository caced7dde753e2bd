using System.Numerics;

namespace Stage;

/// <summary>
/// Cutting on the processor, so that a clipped thing shares its batch with the others. Only quads that touch an edge come here.
/// </summary>
public sealed partial class Painter
{
    private const int MostCorners = 16; // a quad cut by nine lines has 13 at most

    private Vertex[] _form = new Vertex[MostCorners];
    private Vertex[] _cut = new Vertex[MostCorners];

    /// <summary>Cuts the quad that was just reserved and keeps what is left of it.</summary>
    private void Clip(PicturePage? page)
    {
        _vertices.AsSpan(_quadCount * 4, 4).CopyTo(_form);
        var count = 4;
        if (!_isFlat) count = Cut(count, new(0, 0, 1, -Near));
        if (_isClipped)
            for (var side = 0; side < 4; side++) count = Cut(count, Edge(side));
        Fade(page, count, 0);
    }

    /// <summary>Where an edge is soft, what reaches into it is cut once more and its outer part fades outwards.</summary>
    private void Fade(PicturePage? page, int count, int side)
    {
        if (count < 3) return;
        while (side < 4 && Softness(side) <= 0) side++;
        if (side == 4)
        {
            Emit(page, count);
            return;
        }

        var edge = Edge(side);
        var soft = Softness(side);
        var inner = edge with { Z = edge.Z - soft };
        Span<Vertex> whole = stackalloc Vertex[count];
        _form.AsSpan(0, count).CopyTo(whole);
        var outside = Cut(count, -inner);
        for (var i = 0; i < outside; i++) _form[i].Color = Dim(_form[i].Color, Math.Clamp(Distance(_form[i], edge) / (soft * _form[i].W), 0, 1));
        Fade(page, outside, side + 1);
        whole.CopyTo(_form);
        Fade(page, Cut(count, inner), side + 1);
    }

    /// <summary>The line of a side as (a, b, c, d): inside lies what has a x + b y + c w + d of 0 or more.</summary>
    private Vector4 Edge(int side) => side switch
    {
        0 => new(1, 0, -_edges.X, 0),
        1 => new(-1, 0, _edges.Z, 0),
        2 => new(0, 1, -_edges.Y, 0),
        _ => new(0, -1, _edges.W, 0),
    };

    private float Softness(int side) => !_isClipped ? 0 : side switch { 0 => _soft.X, 1 => _soft.Z, 2 => _soft.Y, _ => _soft.W };

    private static float Distance(in Vertex v, Vector4 line) => v.X * line.X + v.Y * line.Y + v.W * line.Z + line.W;

    /// <summary>Leaves of the form what lies inside the line, and says how many corners that has.</summary>
    private int Cut(int count, Vector4 line)
    {
        var left = 0;
        for (var i = 0; i < count; i++)
        {
            ref var from = ref _form[i];
            ref var to = ref _form[(i + 1) % count];
            var (a, b) = (Distance(from, line), Distance(to, line));
            if (a >= 0) _cut[left++] = from;
            if (a >= 0 != b >= 0) _cut[left++] = Between(from, to, a / (a - b));
        }

        (_form, _cut) = (_cut, _form);
        return left;
    }

    private void Emit(PicturePage? page, int count)
    {
        for (var i = 1; i + 1 < count; i += 2)
        {
            Reserve();
            var quad = _vertices.AsSpan(_quadCount * 4, 4);
            quad[0] = _form[0];
            quad[1] = _form[i];
            quad[2] = _form[i + 1];
            quad[3] = _form[Math.Min(i + 2, count - 1)];
            Vector4 min = new(float.MaxValue), max = new(float.MinValue);
            foreach (ref var v in quad)
            {
                var place = new Vector4(v.X / v.W, v.Y / v.W, 0, 0);
                (min, max) = (Vector4.Min(min, place), Vector4.Max(max, place));
            }

            Count(page, min, max);
        }
    }

    private static Vertex Between(in Vertex a, in Vertex b, float t) => new()
    {
        X = a.X + (b.X - a.X) * t, Y = a.Y + (b.Y - a.Y) * t, W = a.W + (b.W - a.W) * t,
        U = a.U + (b.U - a.U) * t, V = a.V + (b.V - a.V) * t, U2 = a.U2 + (b.U2 - a.U2) * t, V2 = a.V2 + (b.V2 - a.V2) * t,
        Color = Mix(a.Color, b.Color, t),
    };

    private static uint Mix(uint a, uint b, float t)
    {
        if (a == b) return a;
        uint mixed = 0;
        for (var shift = 0; shift < 32; shift += 8)
        {
            float from = a >> shift & 255, to = b >> shift & 255;
            mixed |= (uint)(from + (to - from) * t + .5f) << shift;
        }

        return mixed;
    }

    private static uint Dim(uint color, float left) => Mix(0, color, left);
}
