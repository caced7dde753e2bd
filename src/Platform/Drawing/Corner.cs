using System.Numerics;

namespace Stage;

/// <summary>A corner of a free form: its place in the renderer's units, its place on the page, its colour.</summary>
public readonly record struct Corner(Vector3 Place, Vector2 Uv, Color Color, Vector2 Uv2 = default)
{
    public Corner(float x, float y, float u, float v, Color color) : this(new Vector3(x, y, 0), new Vector2(u, v), color) { }
}
