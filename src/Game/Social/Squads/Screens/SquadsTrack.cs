using System.Numerics;
using static Stage.Ui;

/// <summary>The squads of a race as beanstalks in a garden: the better its place, the higher its badge. Whoever has changed places climbs or sinks.</summary>
public sealed class SquadsTrack : Component
{
    public const float Width = 1008;
    public const float Height = 400;
    public const int Lanes = 9;
    public const int Middle = Lanes / 2;

    /// <summary>So long they climb.</summary>
    public const float Seconds = 1.6f;

    private const float Ground = 322; // like all heights here from above
    private const float First = 92;
    private const float BetweenPlaces = 17.5f;
    private const float StalkLength = 330;

    private SceneObject _stalks = null!;
    private SceneObject _squads = null!;

    public static Element Layout() => new Element("Track",
        static box => (box.FixedWidth, box.FixedHeight) = (Width, Height),
        Icon("race-garden").Shape(static box => (box.FixedWidth, box.FixedHeight) = (Width, Height)))
        .Do(static built => built.Add<SquadsTrack>(track =>
        {
            track._stalks = built.AddChild("Stalks", static stalks => stalks.Add<Panel>(static panel =>
                (panel.Depth, panel.Clips, panel.BaseClip) = (1, true, Rect.Around(new(0, From(Ground / 2)), new(Width, Ground + 8)))));
            var bed = built.AddChild("Bed", static bed => bed.Add<Panel>(static panel => panel.Depth = 2));
            Icon("race-bed")
                .Loose()
                .With<PictureWidget>(static widget => (widget.Width, widget.Height) = (Width, Height - Ground + 8))
                .Build(bed).LocalPosition = new(0, From((Ground - 8 + Height) / 2), 0);
            track._squads = built.AddChild("Squads", static squads => squads.Add<Panel>(static panel => panel.Depth = 3));
        }));

    /// <summary>The own squad grows in the middle; the others keep their lanes all week, whatever their places are.</summary>
    public static Dictionary<string, int> LanesOf(IReadOnlyCollection<SquadLBEntry> squads)
    {
        var first = squads.Count switch { < 4 => 3, < 6 => 2, < 8 => 1, _ => 0 };
        var free = new Queue<int>(Enumerable.Range(0, squads.Count).Select(i => first + i < Middle ? first + i : first + i + 1));
        return squads.OrderBy(static squad => squad.PlayerId, StringComparer.Ordinal)
            .ToDictionary(static squad => squad.PlayerId, squad => squad.IsSelf ? Middle : free.Dequeue());
    }

    /// <param name="placeBefore">Where it stood when the player last saw it; below 0 for one that he sees for the first time.</param>
    public void Show(IReadOnlyCollection<SquadLBEntry> squads, Func<SquadLBEntry, int> laneOf, Func<SquadLBEntry, int> placeBefore)
    {
        _stalks.DestroyChildren();
        _squads.DestroyChildren();
        foreach (var squad in squads.OrderByDescending(static squad => squad.Rank))
        {
            var x = (laneOf(squad) + .5f) * Width / Lanes - Width / 2;
            var before = placeBefore(squad) is >= 0 and var place ? place : squad.Rank;
            var stalk = Icon("race-stalk", StalkLength).Loose().With<PictureWidget>(static widget => widget.Height = StalkLength).Build(_stalks);
            var badge = Badge(squad).Build(_squads);
            Label(squad).Build(_squads).LocalPosition = new(x, From(Ground + 46), 0);
            Place(stalk, badge, x, before, 0);
            if (before != squad.Rank) Place(stalk, badge, x, squad.Rank, Seconds);
        }
    }

    private static float From(float above) => Height / 2 - above;

    private static void Place(SceneObject stalk, SceneObject badge, float x, int place, float seconds)
    {
        var top = From(First + Math.Clamp(place, 0, Lanes) * BetweenPlaces);
        var (grown, at) = (new Vector3(x, top - StalkLength / 2, 0), new Vector3(x, top, 0));
        if (seconds == 0)
        {
            (stalk.LocalPosition, badge.LocalPosition) = (grown, at);
            return;
        }

        stalk.MoveTo(grown, seconds).With(Ease.InOutQuad).After(.4f);
        badge.MoveTo(at, seconds).With(Ease.InOutQuad).After(.4f);
    }

    private static Element Badge(SquadLBEntry squad)
    {
        var size = squad.IsSelf ? 78 : 64;
        return SquadParts.Badge(squad.IconIndex, size).AsButton().Named("Squad").OnClick(() => SquadsManager.ShowProfile(SquadFace.Of(squad).Id))
            .Over(.5f, 1, Price(LocaleFormatter.formatNumber(squad.Score), "crown", 27), 0, 8);
    }

    private static Element Label(SquadLBEntry squad) => Frame(
        squad.IsSelf ? "race-label-own" : "race-label",
        8, 2,
        Text(squad.GetDisplayName(), TextStyle.Note.Sized(15) with { Color = TextStyle.Ink }).AsWritten().With<Label>(static label => label.MaxLines = 2))
        .Shape(static box => (box.FixedWidth, box.FixedHeight) = (106, 50));
}
