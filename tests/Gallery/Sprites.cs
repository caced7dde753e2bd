using System.Numerics;
using Stage;

namespace Gallery;

/// <summary>Every way in which a picture can be shown.</summary>
[TemplateBook]
internal static class Sprites
{
    public static void Register() => Scenes.Add("Sprites", Build);

    private static void Build()
    {
        Paint.Camera();
        Paint.Sprite(Paint.Arrow, -7, 3.5f);
        Paint.Sprite(Paint.Arrow, -5.5f, 3.5f).FlipX = true;
        Paint.Sprite(Paint.Arrow, -4, 3.5f).FlipY = true;
        Paint.Sprite(Paint.Arrow, -2.5f, 3.5f).Object.Angle = 45;
        Paint.Sprite(Paint.Arrow, -1, 3.5f, color: Color.Hex("C0392B"));
        Paint.Sprite(Paint.Arrow, .5f, 3.5f).Tint = new(1, 1, 1, .4f);

        Framed(SpriteKind.Plain, -6, 1);
        Framed(SpriteKind.Sliced, -2, 1);
        Framed(SpriteKind.Tiled, 2, 1);

        for (var way = FillDirection.LeftToRight; way <= FillDirection.CounterClockwise; way++)
        {
            var sprite = Paint.Sprite(Paint.Frame, -7 + (int)way * 1.5f, -1.5f, color: Color.Hex("2E86C1"));
            (sprite.Kind, sprite.Fill, sprite.FillDirection) = (SpriteKind.Filled, .7f, way);
        }

        // Glowing and plain spots over a dark field, taking turns.
        var field = Paint.Sprite(Paint.Frame, 4, -3, 1, Color.Hex("54405E"));
        (field.Kind, field.Size) = (SpriteKind.Sliced, new Vector2(7, 2.5f));
        for (var i = 0; i < 9; i++)
        {
            var spot = Paint.Sprite(Paint.Spot, 1.4f + i * .65f, -3, 0, Color.Hex(i % 2 == 0 ? "F39C12" : "2ECC71"));
            spot.Glow = i < 5 ? 1 : 0;
        }
    }

    private static void Framed(SpriteKind kind, float x, float y)
    {
        var sprite = Paint.Sprite(Paint.Frame, x, y, color: Color.Hex("F5CBA7"));
        (sprite.Kind, sprite.Size) = (kind, new Vector2(3.5f, 1.8f));
    }
}
