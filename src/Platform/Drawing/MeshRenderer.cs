using System.Numerics;

namespace Stage;

/// <summary>Shows a mesh, each of its parts in its material. A part without one takes the renderer's own.</summary>
public sealed class MeshRenderer : Renderer
{
    private static Vertex[] _seen = new Vertex[256];

    public Mesh Mesh { get; set; } = new();

    /// <summary>One for each part of the mesh.</summary>
    public List<Material> Materials { get; } = new(0);

    public override Rect Bounds => Mesh.Bounds;

    protected internal override void Draw(Painter painter)
    {
        var colours = painter.Colours;
        for (var part = 0; part < Mesh.PartCount; part++)
        {
            if (Mesh.Part(part).Count == 0) continue;
            var material = Material;
            if (part < Materials.Count)
            {
                painter.Colours = colours;
                painter.Use(material = Materials[part]);
            }

            Look(painter, material);
            painter.DrawSeen(material?.Picture?.Page, _seen, Mesh.Part(part));
        }
    }

    /// <summary>Sees each corner once, however many triangles meet there.</summary>
    private void Look(Painter painter, Material? material)
    {
        var count = Mesh.Vertices.Count;
        if (_seen.Length < count) _seen = new Vertex[count * 2];
        var white = painter.Ink(Color.White);
        var picture = material?.Picture;
        for (var i = 0; i < count; i++)
        {
            var ink = i < Mesh.Colors.Count ? painter.Ink(Mesh.Colors[i]) : white;
            ref var vertex = ref _seen[i];
            if (picture == null)
            {
                Painter.Put(ref vertex, painter.See(Mesh.Vertices[i]), -1, -1, ink);
            }
            else
            {
                var uv = (i < Mesh.Uvs.Count ? Mesh.Uvs[i] : Vector2.Zero) * material!.Scale + material.Offset;
                Painter.Put(ref vertex, painter.See(Mesh.Vertices[i]),
                    picture.U0 + (picture.U1 - picture.U0) * uv.X, picture.V1 + (picture.V0 - picture.V1) * uv.Y, ink);
            }

            if (i < Mesh.Uvs2.Count) (vertex.U2, vertex.V2) = (Mesh.Uvs2[i].X, Mesh.Uvs2[i].Y);
        }
    }
}
