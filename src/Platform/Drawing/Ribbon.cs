using System.Numerics;

namespace Stage;

/// <summary>Draws a band from point to point; at each bend both pieces meet on one line.</summary>
internal ref struct Ribbon(Painter painter, Picture? picture)
{
    private Corner _left, _right;
    private bool _hasBegun;

    public void Add(Vector3 before, Vector3 point, Vector3 after, float width, float along, Color color)
    {
        var come = Direction(before, point);
        var go = Direction(point, after);
        if (come == Vector2.Zero) come = go;
        if (go == Vector2.Zero) go = come;
        var across = new Vector2(-come.Y - go.Y, come.X + go.X);
        var length = across.LengthSquared();
        // A sharp bend would throw its corner far out: it is cut at twice the width.
        var side = length < 1e-6f ? new Vector2(-go.Y, go.X) : across * MathF.Min(2 / length, 2 / MathF.Sqrt(length));
        var offset = new Vector3(side * (width / 2), 0);
        var u = picture == null ? -1 : picture.U0 + (picture.U1 - picture.U0) * along;
        var left = new Corner(point + offset, new(u, picture?.V0 ?? -1), color);
        var right = new Corner(point - offset, new(u, picture?.V1 ?? -1), color);
        if (_hasBegun) painter.DrawQuad(picture?.Page, _left, _right, right, left);
        (_left, _right, _hasBegun) = (left, right, true);
    }

    private static Vector2 Direction(Vector3 from, Vector3 to)
    {
        var way = new Vector2(to.X - from.X, to.Y - from.Y);
        var length = way.Length();
        return length < 1e-6f ? Vector2.Zero : way / length;
    }
}
