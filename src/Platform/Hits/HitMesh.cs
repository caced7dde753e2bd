using System.Numerics;

namespace Stage;

/// <summary>A surface that rays can meet, from both sides: the floor of a room, for instance. It needn't be drawn.</summary>
public sealed class HitMesh : Component, IRayTarget
{
    private static List<HitMesh> _all = [];

    public Mesh Mesh { get; set; } = new();

    internal static List<HitMesh> All => _all;

    public bool Meets(Ray ray, out float distance)
    {
        distance = float.MaxValue;
        var place = Object.WorldMatrix;
        for (var part = 0; part < Mesh.PartCount; part++)
        {
            var triangles = Mesh.Part(part);
            for (var i = 0; i + 2 < triangles.Count; i += 3)
            {
                var a = Vector3.Transform(Mesh.Vertices[triangles[i]], place);
                var b = Vector3.Transform(Mesh.Vertices[triangles[i + 1]], place);
                var c = Vector3.Transform(Mesh.Vertices[triangles[i + 2]], place);
                if (Meets(ray, a, b - a, c - a, out var here)) distance = MathF.Min(distance, here);
            }
        }

        return distance < float.MaxValue;
    }

    protected override void OnEnabled() => _all.Add(this);

    protected override void OnDisabled() => _all.Remove(this);

    private static bool Meets(Ray ray, Vector3 corner, Vector3 side, Vector3 otherSide, out float distance)
    {
        distance = 0;
        var across = Vector3.Cross(ray.Direction, otherSide);
        var size = Vector3.Dot(side, across);
        if (MathF.Abs(size) < 1e-9f) return false;
        var from = (ray.Origin - corner) / size;
        var u = Vector3.Dot(from, across);
        var up = Vector3.Cross(from, side);
        var v = Vector3.Dot(ray.Direction, up);
        distance = Vector3.Dot(otherSide, up);
        return u >= 0 && v >= 0 && u + v <= 1 && distance >= 0;
    }
}
