using Stage;

namespace Gallery;

/// <summary>Windows with hard and soft edges, one within another, upright while what they show turns.</summary>
[TemplateBook]
internal static class Clipping
{
    public static void Register() => Scenes.Add("Clipping", Build);

    private static void Build()
    {
        Paint.Camera();
        Window(-5.5f, 0, default);
        var soft = Window(0, 0, new(.8f, .8f));
        Window(5.5f, 0, new(0, 1.2f));
        // Within the soft window another one that reaches beyond it.
        var inner = soft.AddChild("inner");
        inner.Add<ClipArea>(c => c.Area = new(0, -3, 4, 2.5f));
        var cover = Paint.Sprite(Paint.Frame, 0, 0, -1, Color.Hex("C0392B"));
        (cover.Size, cover.Kind) = (new(6, 6), SpriteKind.Sliced);
        cover.Object.SetParent(inner);
    }

    private static SceneObject Window(float x, float y, System.Numerics.Vector2 softness)
    {
        var window = new SceneObject("window") { LocalPosition = new(x, y, 0) };
        window.Add<ClipArea>(c => (c.Area, c.Softness) = (new(-2, -3, 4, 6), softness));
        for (var i = 0; i < 30; i++)
        {
            var sprite = Paint.Sprite(
                i % 3 == 0 ? Paint.Spot : Paint.Arrow, i % 5 - 2, i / 5 - 2.5f, 0, i % 2 == 0 ? Color.Hex("2980B9") : Color.Hex("27AE60"));
            sprite.Object.Angle = i * 17;
            sprite.Object.SetParent(window);
        }

        return window;
    }
}
