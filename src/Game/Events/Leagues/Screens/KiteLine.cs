/// <summary>The line between a kite and a hand. It hangs a little.</summary>
public sealed class KiteLine : Widget
{
    private const int Pieces = 14;
    private const float Thickness = 1.1f;

    private static readonly Color _thread = Color.Hex("6B4A5A").Fade(.6f);

    public SceneObject Kite { get; set; } = null!;
    public Vector2 Hand { get; set; }

    protected override void Draw(Painter painter)
    {
        if (!Kite.Exists() || FinalAlpha < .002f) return;
        var top = new Vector2(Kite.LocalPosition.X, Kite.LocalPosition.Y);
        var bend = (top + Hand) / 2 + new Vector2(26, -50);
        var colour = _thread.Fade(FinalAlpha);
        var (before, side) = (top, Vector2.Zero);
        for (var i = 1; i <= Pieces; i++)
        {
            var t = (float)i / Pieces;
            var next = (1 - t) * (1 - t) * top + 2 * t * (1 - t) * bend + t * t * Hand;
            var across = Vector2.Normalize(new(before.Y - next.Y, next.X - before.X)) * Thickness;
            if (i == 1) side = across;
            painter.DrawQuad(null, Corner(before + side), Corner(next + across), Corner(next - across), Corner(before - side));
            (before, side) = (next, across);
        }

        Corner Corner(Vector2 place) => new(place.X, place.Y, -1, -1, colour);
    }
}
