/// <summary>Short strokes of light that drift over the painted sea, each row at its own pace, smaller towards the horizon.</summary>
internal sealed class SeaLight : Component
{
    private const int PageWidth = 256, PageHeight = 32, Strokes = 7;

    /// <summary>The water between the far shore and the quay, as shares of the scenery's height from its upper edge.</summary>
    private const float Far = .535f, Near = .68f;

    private const int Rows = 5;

    private static PicturePage? _page;
    private static Color _light = Color.Hex("FFF6DA");

    public SpriteRenderer Scenery = null!;

    private SceneObject _water = null!;

    /// <summary>Soft at their ends; the page goes round.</summary>
    private static PicturePage Page => _page ??= new PicturePage("SeaLight", PageWidth, PageHeight, static () =>
    {
        var pixels = new byte[PageWidth * PageHeight * 4];
        for (var i = 0; i < PageWidth * PageHeight; i++)
        {
            var (x, y, light) = (i % PageWidth, i / PageWidth, 0f);
            for (var stroke = 0; stroke < Strokes; stroke++)
            {
                var (middle, height, half) = (stroke * 97 % PageWidth, 4 + stroke * 11 % (PageHeight - 8), 12 + stroke * 5 % 17);
                var away = Math.Abs(x - middle);
                var (across, up) = (Math.Min(away, PageWidth - away) / (float)half, (y - height) / 1.8f);
                light += MathF.Max(0, 1 - across * across) * MathF.Exp(-up * up);
            }

            pixels.AsSpan(i * 4, 4).Fill((byte)(255 * MathF.Min(1, light)));
        }

        return pixels;
    })
    { Repeats = true };

    /// <summary>The scenery is as large as the window needs it.</summary>
    protected override void OnLateFrame() => _water.LocalScale = new(Scenery.Size ?? Vector2.One, 1);

    protected override void OnCreated() => _water = Scenery.Object.AddChild("Water", static water =>
    {
        for (var i = 0; i < Rows; i++) AddRow(water, i);
    });

    private static void AddRow(SceneObject water, int row) => water.AddChild("Light", strip =>
    {
        var nearness = (row + 1f) / Rows;
        var colour = _light.Fade(.35f + .3f * nearness);
        var mesh = strip.Add<MeshRenderer>(light =>
            (light.Material, light.SortingOrder) = (new Material(new Picture("SeaLight", Page)) { Color = colour }, RegionScenes.Sky + 1)).Mesh;
        var (above, height, start, times) = (.5f - Far - (Near - Far) * row / Rows, (Near - Far) / Rows, row * .37f, 9 - 5 * nearness);
        mesh.Vertices.AddRange([new(-.5f, above, 0), new(.5f, above, 0), new(-.5f, above - height, 0), new(.5f, above - height, 0)]);
        mesh.Uvs.AddRange([new(start, 1), new(start + times, 1), new(start, 0), new(start + times, 0)]);
        mesh.Triangles.AddRange([0, 1, 2, 2, 1, 3]);
        strip.Add<ScrollingTexture>(light => light.UVAnimationRate = new((row % 2 == 0 ? .012f : -.009f) * (.5f + nearness), 0));
    });
}
