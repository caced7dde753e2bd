/// <summary>The painting in which a page happens that is no sheet: it fills the window behind it.</summary>
public static class EventPlace
{
    private const int Behind = -20;

    private static readonly Vector2 _size = new(1280, 720);

    public static void Show(SceneObject page, string picture) => page.Parent!.AddChild("Place", place =>
    {
        place.Add<CoversScreen>(static cover => cover.Size = _size);
        place.AddChild("Painting").Add<PictureWidget>(painting => (painting.PictureName, painting.Width, painting.Height, painting.Depth) = (picture, _size.X, _size.Y, Behind));
        place.AddChild("Evening").Add<FlatWidget>(static evening => (evening.Color, evening.Width, evening.Height, evening.Depth) = (Color.Hex("2A2452").WithAlpha(.28f), _size.X, _size.Y, Behind + 1));
    });
}
