using Stage;

namespace Gallery;

/// <summary>Some of the game's own pictures, from a quarter to twice their size: they have to stay clear and calm.</summary>
[TemplateBook]
internal static class Pictures
{
    public static void Register() => Scenes.Add("Pictures", Build);

    private static void Build()
    {
        Paint.Camera();
        var pictures = PictureAtlas.All.Where(p => p.Page.Name.StartsWith("pieces-fruits", StringComparison.Ordinal) && p.Width < 110).Take(12).ToArray();
        var y = 4.6f;
        foreach (var scale in (ReadOnlySpan<float>)[.25f, .5f, .8f, 1, 1.5f, 2])
        {
            y -= scale * .6f;
            for (var i = 0; i < pictures.Length; i++)
            {
                var sprite = new SceneObject(pictures[i].Name) { LocalPosition = new((i - 5.5f) * scale * 1.1f, y, 0) }.Add<SpriteRenderer>();
                (sprite.Picture, sprite.PerUnit) = (pictures[i], 72 / scale);
            }

            y -= scale * .6f;
        }
    }
}
