/// <summary>The hill on which everybody stands, and the kites above it. Places are those of the painting.</summary>
public static class KiteSky
{
    public const string Place = "kite-hill";

    private const float HalfKite = 65;

    /// <summary>Who flies highest stands not always on the left.</summary>
    private static readonly float[] _places = [360, 620, 446, 716, 532, 808];

    private static readonly string[] _colours = ["violet", "green", "blue", "rose", "teal"];

    /// <summary>Of the neighbours; the red one is the player's. Everybody keeps his.</summary>
    public static string ColourOf(BaseLeaderboardMember member) =>
        _colours[(int)(member.PlayerId.Aggregate(17u, static (sum, letter) => sum * 31 + letter) % (uint)_colours.Length)];

    /// <summary>A kite on its line; whoever moves it takes the line along.</summary>
    /// <param name="y">Of its middle.</param>
    /// <param name="size">1 is a kite 130 high, without its tail.</param>
    /// <param name="hand">Where the line ends.</param>
    public static SceneObject Fly(SceneObject scene, string colour, float x, float y, float size, Vector2 hand)
    {
        var kite = scene.AddChild("kite-" + colour, kite =>
        {
            kite.LocalPosition = EventView.At(x, y);
            kite.Add<FigureWidget>(widget =>
                (widget.Figure, widget.Pivot, widget.Height, widget.Depth) = ("kite-" + colour, Pivot.Bottom, HalfKite * size, 2)).Puppet?.Play("fly");
        });
        var end = EventView.At(hand.X, hand.Y);
        scene.AddChild("Line").Add<KiteLine>(line => (line.Kite, line.Hand, line.Depth) = (kite, new(end.X, end.Y), 1));
        return kite;
    }

    /// <summary>Six who fly about as high as the player. If he has moved since he last looked, his kite does so now.</summary>
    public static Element Neighbours(List<BaseLeaderboardMember>? members, int lastSeenRank)
    {
        List<BaseLeaderboardMember> all = [.. (members ?? []).OrderBy(static member => member.Rank)];
        var own = all.FindIndex(static member => member.IsOwn);
        var first = Math.Clamp(own - 1, 0, Math.Max(0, all.Count - _places.Length));
        return EventView.Layout(Place, 380, 470, .42f, scene =>
        {
            for (var i = 0; i < _places.Length && first + i < all.Count; i++)
            {
                var (member, x) = (all[first + i], _places[i]);
                var isOwn = first + i == own;
                var kite = Fly(scene, isOwn ? "red" : ColourOf(member), x + 12, HeightOf(i), isOwn ? .95f : .62f, new(x, 600));
                EventView.Thing(scene, JXSocialPictureCache.Find(member.GetPlayerImageUrl()), x, 626, 62, 3);
                if (!isOwn || lastSeenRank < 0 || lastSeenRank == own) continue;
                var place = kite.LocalPosition;
                kite.LocalPosition = EventView.At(x + 12, HeightOf(Math.Clamp(lastSeenRank - first, 0, _places.Length)));
                kite.MoveTo(place, 2).After(.6f).With(Ease.InOutSine);
            }
        });
    }

    /// <summary>Over the heads there is room for whoever has something to say.</summary>
    private static float HeightOf(int place) => 104 + place * 41;
}
