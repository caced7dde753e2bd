/// <summary>A painting: whole and framed, or so many of its pieces on the pencil drawing.</summary>
public static class PaintingView
{
    private const int Pieces = 4;
    private const float PaintedWidth = 300;
    private const float PaintedHeight = 200;
    private const float Thin = .4f;

    /// <param name="pieces">Of four.</param>
    public static Element Layout(string painting, int pieces, float width)
    {
        var (size, height) = (width / PaintedWidth, width * PaintedHeight / PaintedWidth);
        return new Element("Painting", box => (box.FixedWidth, box.FixedHeight) = (width, height)).Do(place =>
        {
            if (pieces >= Pieces) Put(place, painting, size, 1);
            else
            {
                Put(place, painting + "-pencil", size, 1);
                for (var piece = 1; piece <= pieces; piece++) Put(place, $"{painting}-{piece}", size, 1 + piece);
            }

            var isWhole = pieces >= Pieces;
            place.AddChild("Frame").Add<PictureWidget>(frame =>
                (frame.PictureName, frame.Width, frame.Height, frame.Depth) = (isWhole ? "frame-gold" : "album-corners", width + (isWhole ? 28 : 4),
                    height + (isWhole ? 28 : 4), 7));
        });
    }

    /// <summary>Thin colours over the drawing: so it will look.</summary>
    public static Element ToCome(string painting, float width) => new Element("Painting", box =>
        (box.FixedWidth, box.FixedHeight) = (width, width * PaintedHeight / PaintedWidth)).Do(
        place =>
        {
            Put(place, painting + "-pencil", width / PaintedWidth, 1);
            Put(place, painting, width / PaintedWidth, 2);
            place.Find(painting)!.Get<PictureWidget>()!.Alpha = Thin;
        });

    /// <summary>All of its pictures lie on one point: so the pieces fit.</summary>
    private static void Put(SceneObject place, string picture, float size, int depth) =>
        EventView.Part(place, picture, EventView.Middle.X, EventView.Middle.Y, size, depth);
}
