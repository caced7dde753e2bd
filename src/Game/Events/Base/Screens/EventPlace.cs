/// <summary>The painting in which a page happens that is no sheet: it fills the window behind it.</summary>
public static class EventPlace
{
    private const int Behind = -20;

    private static readonly Vector2 _size = new(1280, 720);

    /// <param name="light">Its lamps, which lie over it; without any, evening does.</param>
    public static void Show(SceneObject page, string picture, string light = "") => Add(page, place =>
    {
        Paint(place, picture, Behind);
        if (light != "") Paint(place, light, Behind + 1);
        else
            place.AddChild("Evening")
                .Add<FlatWidget>(static evening =>
                    (evening.Color, evening.Width, evening.Height, evening.Depth) = (Color.Hex("2A2452").WithAlpha(.28f), _size.X, _size.Y, Behind + 1));
    });

    /// <summary>One that isn't a single picture.</summary>
    public static void Put(SceneObject page, Element painting) => Add(page, place => painting.Build(place));

    private static void Add(SceneObject page, Action<SceneObject> fill) => page.Parent!.AddChild("Place", place =>
    {
        place.Add<CoversScreen>(static cover => cover.Size = _size);
        fill(place);
    });

    private static void Paint(SceneObject place, string picture, int depth) =>
        place.AddChild("Painting")
            .Add<PictureWidget>(painting => (painting.PictureName, painting.Width, painting.Height, painting.Depth) = (picture, _size.X, _size.Y, depth));
}
