using System.Collections;

/// <summary>A painting: whole and framed, or so many of its pieces on the pencil drawing.</summary>
public static class PaintingView
{
    private const int Pieces = 4;
    private const float PaintedWidth = 300;
    private const float PaintedHeight = 200;
    private const float Thin = .4f;
    private const int InHand = 8; // before the frame
    private const float Held = 1.3f;
    private const float Lowered = 12;
    private const float Tilt = 7;
    private const float SecondsInHand = .9f;
    private const float SecondsOfLaying = .35f;

    /// <param name="pieces">Of four.</param>
    public static Element Layout(string painting, int pieces, float width) =>
        new Element("Painting", box => (box.FixedWidth, box.FixedHeight) = (width, width * PaintedHeight / PaintedWidth))
            .Do(place => Fill(place, painting, pieces, width));

    /// <summary>Another piece is held up for a moment, then it lies in its place. The last one brings the frame.</summary>
    /// <param name="place">Shows the pieces that were there before.</param>
    public static IEnumerator Add(SceneObject place, string painting, int piece, float width)
    {
        var added = Put(place, $"{painting}-{piece}", width / PaintedWidth, InHand);
        var home = added.LocalPosition;
        (added.LocalPosition, added.LocalScale, added.LocalAngles) = (home - new Vector3(0, Lowered, 0), new(Held), new(0, 0, piece % 2 == 0 ? -Tilt : Tilt));
        yield return Wait.Seconds(SecondsInHand);
        added.ScaleTo(1, SecondsOfLaying).With(Ease.InQuad);
        added.AnglesTo(Vector3.Zero, SecondsOfLaying);
        yield return added.MoveTo(home, SecondsOfLaying).With(Ease.InQuad);
        JXEngineNotifications.RaiseAudio(FormattableString.Invariant($"piece_reveal_{piece}"));
        place.DestroyChildren();
        Fill(place, painting, piece, width);
        place.Punch(piece < Pieces ? .03f : .08f, .5f);
        if (piece == Pieces) RewardSparks.Burst(place, 24);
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

    private static void Fill(SceneObject place, string painting, int pieces, float width)
    {
        var (size, isWhole) = (width / PaintedWidth, pieces >= Pieces);
        if (isWhole) Put(place, painting, size, 1);
        else
        {
            Put(place, painting + "-pencil", size, 1);
            for (var piece = 1; piece <= pieces; piece++) Put(place, $"{painting}-{piece}", size, 1 + piece);
        }

        place.AddChild("Frame").Add<PictureWidget>(frame =>
            (frame.PictureName, frame.Width, frame.Height, frame.Depth) = (isWhole ? "frame-gold" : "album-corners", width + (isWhole ? 28 : 4),
                width * PaintedHeight / PaintedWidth + (isWhole ? 28 : 4), 7));
    }

    /// <summary>All of its pictures lie on one point: so the pieces fit.</summary>
    private static SceneObject Put(SceneObject place, string picture, float size, int depth) =>
        EventView.Part(place, picture, EventView.Middle.X, EventView.Middle.Y, size, depth);
}
