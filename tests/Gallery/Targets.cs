using Stage;

namespace Gallery;

/// <summary>The left half has few pixels, with a filter of its own; the right half, seen by a camera above, has all of the window's.</summary>
[TemplateBook]
internal static class Targets
{
    private static readonly Shading Warm = new("warm", "return vec4(texel.rgb * vec3(1.0, 0.9, 0.7), 1.0);");

    public static void Register() => Scenes.Add("Targets", Build);

    private static void Build()
    {
        Paint.Camera();
        var lower = World.Get<Camera>()!;
        lower.Target = new("target", 160, 90, static _ => { }) { IsDrawn = true };
        lower.LayerMask = ~Layers.Mask(UiRoot.LayerName);
        new SceneObject("upper") { LocalPosition = lower.Object.LocalPosition }.Add<Camera>(camera =>
            (camera.Depth, camera.LayerMask, camera.OrthographicSize) = (1, Layers.Mask(UiRoot.LayerName), lower.OrthographicSize));
        Paint.Sprite(Paint.Frame, -2, 0, 0, Color.Hex("27AE60")).Size = new(3, 3);
        Paint.Sprite(Paint.Arrow, -2, 0, 0, Color.Hex("F1C40F")).Size = new(2, 2);
        new SceneObject("filter").Add<ScreenFilter>(static filter => (filter.SortingOrder, filter.Material) = (1, new Material { Shading = Warm }));
        var sharp = Paint.Sprite(Paint.Arrow, 2, 0, 0, Color.Hex("F1C40F"));
        (sharp.Size, sharp.Object.Layer) = (new(2, 2), Layers.Index(UiRoot.LayerName));
    }
}
