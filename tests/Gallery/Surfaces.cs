using System.Numerics;
using Stage;

namespace Gallery;

/// <summary>Meshes with colours, pictures and a shading of their own; lines; a floor seen in perspective.</summary>
[TemplateBook]
internal static class Surfaces
{
    private static readonly Shading Rings = new("rings", """
        float ring = smoothstep(0.4, 0.6, abs(fract(length(uv2 - 0.5) * values[0].x) - 0.5) * 2.0);
        return color * ring;
        """);

    public static void Register() => Scenes.Add("Surfaces", Build);

    private static void Build()
    {
        Paint.Camera();
        var wheel = new SceneObject("wheel") { LocalPosition = new(-6, 2, 0) }.Add<MeshRenderer>().Mesh;
        wheel.Vertices.Add(default);
        wheel.Colors.Add(Color.White);
        for (var i = 0; i < 12; i++)
        {
            var (sine, cosine) = MathF.SinCos(i * MathF.Tau / 12);
            wheel.Vertices.Add(new(cosine * 1.8f, sine * 1.8f, 0));
            wheel.Colors.Add(new(.5f + cosine / 2, .5f + sine / 2, .5f - cosine / 2));
            wheel.Triangles.AddRange([0, i + 1, i == 11 ? 1 : i + 2]);
        }

        var shaded = new SceneObject("shaded") { LocalPosition = new(-2.5f, 2, 0) }.Add<MeshRenderer>();
        shaded.Mesh.AddQuad(new(-1.5f, -1.5f, 0), new(-1.5f, 1.5f, 0), new(1.5f, 1.5f, 0), new(1.5f, -1.5f, 0));
        shaded.Mesh.Uvs2.AddRange([Vector2.Zero, Vector2.UnitY, Vector2.One, Vector2.UnitX]);
        shaded.Material = new Material { Color = Color.Hex("8E44AD"), Shading = Rings };
        shaded.Material.Values[0].X = 8;

        var line = new SceneObject("line") { LocalPosition = new(-8, -3, 0) }.Add<LineRenderer>();
        line.Points.AddRange([new(0, 0, 0), new(1.5f, 2, 0), new(3, 0, 0), new(4, 2, 0), new(7, 2, 0)]);
        (line.StartWidth, line.EndWidth, line.StartColor, line.EndColor) = (.6f, .15f, Color.Hex("C0392B"), Color.Hex("F1C40F"));
        var ring = new SceneObject("ring") { LocalPosition = new(-1, -2.5f, 0) }.Add<LineRenderer>();
        ring.Points.AddRange([new(0, 0, 0), new(0, 1.5f, 0), new(1.5f, 1.5f, 0), new(1.5f, 0, 0)]);
        (ring.StartWidth, ring.EndWidth, ring.IsClosed, ring.StartColor, ring.EndColor) = (.2f, .2f, true, Color.Black, Color.Black);

        var room = Layers.Index("Room");
        World.Get<Camera>()!.LayerMask = ~(1 << room);
        new SceneObject("room camera") { LocalPosition = new(0, 3, -6), LocalAngles = new(25, 0, 0) }.Add<Camera>(c =>
        {
            (c.IsOrthographic, c.LayerMask, c.Depth, c.Viewport, c.Background) = (false, 1 << room, 1, new(.55f, .1f, .4f, .8f), Color.Hex("AED6F1"));
        });
        for (var x = -6; x < 6; x++)
        {
            for (var z = -8; z < 14; z++) // some of it lies behind the camera
            {
                var tile = new SceneObject("tile") { LocalPosition = new(x, 0, z), LocalAngles = new(90, 0, 0), Layer = room }.Add<SpriteRenderer>();
                (tile.Picture, tile.PerUnit, tile.Color) = (Paint.Frame, 64, Color.Hex((x + z) % 2 == 0 ? "FAD7A0" : "D35400"));
            }
        }

        var post = Paint.Sprite(Paint.Arrow, 0, .5f, 3, Color.Hex("27AE60"));
        post.Object.Layer = room;
        post.SortingOrder = 1;
    }
}
