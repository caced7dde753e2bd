using System.Numerics;
using Stage;

namespace Gallery;

/// <summary>What lies above what: by depth, by order, by layer, by group, by camera.</summary>
[TemplateBook]
internal static class Sorting
{
    public static void Register() => Scenes.Add("Sorting", Build);

    private static void Build()
    {
        Paint.Camera();
        Row(3, sprite => sprite.Object.LocalPosition += new Vector3(0, 0, -sprite.Object.Position.X)); // the right one is nearer
        Row(1, sprite => sprite.SortingOrder = (int)(sprite.Object.Position.X * -10)); // the left one lies above
        Row(-1, sprite => sprite.SortingLayer = SortingLayers.Index(sprite.Object.Position.X is > -4.5f and < -4 ? "Front" : "Default")); // the middle
        Row(-3, sprite => sprite.SortingGroup = sprite.Object.Position.X < -4 ? 2 : 1); // the left three

        // A second camera draws its layer into a part of the window, over the first.
        var above = Layers.Index("Above");
        new SceneObject("second camera") { LocalPosition = new(0, 0, -10) }.Add<Camera>(c =>
        {
            (c.LayerMask, c.Depth, c.Viewport, c.OrthographicSize, c.Background) = (1 << above, 1, new(.6f, .3f, .35f, .4f), 2, Color.Hex("54405E"));
        });
        World.Get<Camera>()!.LayerMask = ~(1 << above);
        for (var i = 0; i < 5; i++) Paint.Sprite(Paint.Arrow, i * 1.2f - 2.4f, 0, 0, Color.Hex("F4D03F")).Object.Layer = above;
    }

    private static void Row(float y, Action<SpriteRenderer> change)
    {
        string[] colours = ["C0392B", "E67E22", "F1C40F", "27AE60", "2980B9"];
        for (var i = 0; i < colours.Length; i++)
        {
            var sprite = Paint.Sprite(Paint.Frame, i * .9f - 6, y, 0, Color.Hex(colours[i]));
            sprite.Size = new Vector2(1.5f);
            change(sprite);
        }
    }
}
