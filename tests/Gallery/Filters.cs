using Stage;

namespace Gallery;

/// <summary>What lies below a filter changes; what lies above stays as it is.</summary>
[TemplateBook]
internal static class Filters
{
    private static readonly Shading Grey = new("grey", "return vec4(mix(texel.rgb, vec3(dot(texel.rgb, vec3(0.3, 0.6, 0.1))), values[0].x), 1.0);");

    public static void Register() => Scenes.Add("Filters", Build);

    private static void Build()
    {
        Paint.Camera();
        string[] colours = ["C0392B", "E67E22", "F1C40F", "27AE60", "2980B9"];
        for (var i = 0; i < 10; i++)
        {
            var sprite = Paint.Sprite(i < 5 ? Paint.Frame : Paint.Arrow, i % 5 * 2 - 4, i < 5 ? .5f : -.5f, 0, Color.Hex(colours[i % 5]));
            (sprite.Size, sprite.SortingOrder) = (new(2.2f, 3), i < 5 ? 0 : 2);
        }

        var filter = new SceneObject("filter").Add<ScreenFilter>();
        (filter.SortingOrder, filter.Material) = (1, new Material { Shading = Grey });
        filter.Material.Values[0].X = .9f;
    }
}
