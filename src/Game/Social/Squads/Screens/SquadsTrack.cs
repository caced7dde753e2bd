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

    /// <summary>As wide a track as stands in a narrow window.</summary>
    public const float NarrowWidth = 690;

    private const float Bed = 78;
    private const float NarrowBed = 112; // with two rows of names
    private const float First = 92; // like all heights here from above
    private const float LastAboveGround = 72.5f;
    private const float StalkWidth = 72;
    private const float StalkLength = 330;
    private const float LabelWidth = 106;
    private const float LabelHeight = 50;

    private SceneObject _stalks = null!;
    private SceneObject _squads = null!;
    private Vector2 _size;
    private float _ground;
    private bool _isNarrow;

    public static Element Layout() => Layout(Width, Height, Bed, "");

    /// <summary>The lanes are narrower, the names stand in two rows, and it is as high as there is room.</summary>
    public static Element Narrow(float height) => Layout(NarrowWidth, height, NarrowBed, "-narrow");

    private static Element Layout(float width, float height, float below, string garden) => new Element("Track",
        box => (box.FixedWidth, box.FixedHeight) = (width, height),
        Icon("race-garden" + garden).Shape(box => (box.FixedWidth, box.FixedHeight) = (width, height)))
        .Do(built => built.Add<SquadsTrack>(track =>
        {
            (track._size, track._ground, track._isNarrow) = (new(width, height), height - below, garden != "");
            track._stalks = built.AddChild("Stalks", stalks => stalks.Add<Panel>(panel =>
                (panel.Depth, panel.Clips, panel.BaseClip) = (1, true, Rect.Around(new(0, below / 2), new(width, height - below + 8)))));
            var bed = built.AddChild("Bed", static bed => bed.Add<Panel>(static panel => panel.Depth = 2));
            Icon("race-bed" + garden)
                .Loose()
                .With<PictureWidget>(widget => (widget.Width, widget.Height) = (width, below + 8))
                .Build(bed).LocalPosition = new(0, (below + 8 - height) / 2, 0);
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
            var lane = laneOf(squad);
            var x = (lane + .5f) * _size.X / Lanes - _size.X / 2;
            var before = placeBefore(squad) is >= 0 and var place ? place : squad.Rank;
            var stalk = Icon("race-stalk")
                .Loose()
                .With<PictureWidget>(widget => (widget.Width, widget.Height) = (StalkWidth, LengthOfStalk))
                .Build(_stalks);
            var badge = Badge(squad).Build(_squads);
            var most = (_size.X - LabelWidth) / 2; // the outer lanes may be narrower than a name
            Label(squad).Build(_squads).LocalPosition =
                new(Math.Clamp(x, -most, most), From(_ground + (_isNarrow ? 32 + lane % 2 * LabelHeight : 46)), 0);
            Place(stalk, badge, x, before, 0);
            if (before != squad.Rank) Place(stalk, badge, x, squad.Rank, Seconds);
        }
    }

    private float LengthOfStalk => MathF.Max(StalkLength, _ground - First + 20);

    private float From(float above) => _size.Y / 2 - above;

    private void Place(SceneObject stalk, SceneObject badge, float x, int place, float seconds)
    {
        var top = From(First + Math.Clamp(place, 0, Lanes) * (_ground - LastAboveGround - First) / Lanes);
        var (grown, at) = (new Vector3(x, top - LengthOfStalk / 2, 0), new Vector3(x, top, 0));
        if (seconds == 0)
        {
            (stalk.LocalPosition, badge.LocalPosition) = (grown, at);
            return;
        }

        stalk.MoveTo(grown, seconds).With(Ease.InOutQuad).After(.4f);
        badge.MoveTo(at, seconds).With(Ease.InOutQuad).After(.4f);
    }

    private Element Badge(SquadLBEntry squad)
    {
        var size = squad.IsSelf ? 78 : 64;
        var crowns = LocaleFormatter.formatNumber(squad.Score);
        return SquadParts.Badge(squad.IconIndex, size).AsButton().Named("Squad").OnClick(() => SquadsManager.ShowProfile(SquadFace.Of(squad).Id))
            .Over(.5f, 1, _isNarrow && !squad.IsSelf ? Chip("white", crowns, "", 27) : Price(crowns, "crown", 27), 0, 8);
    }

    private static Element Label(SquadLBEntry squad) => Frame(
        squad.IsSelf ? "race-label-own" : "race-label",
        8, 2,
        Text(squad.GetDisplayName(), TextStyle.Note.Sized(15) with { Color = TextStyle.Ink }).AsWritten().With<Label>(static label => label.MaxLines = 2))
        .Shape(static box => (box.FixedWidth, box.FixedHeight) = (LabelWidth, LabelHeight));
}
