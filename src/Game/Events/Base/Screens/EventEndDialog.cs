using static Stage.Ui;

/// <summary>An event is over: what came of it, and no word about what the player has missed.</summary>
/// <param name="countedAs">Under which it is counted; empty for none.</param>
/// <param name="values">For the words, as name, value, name, value.</param>
public sealed class EventEndDialog(
    BaseEvent_UIData look, string headline, string words, Element gained, string countedAs = "", params object?[] values) : ModalDialog, IHasLayout
{
    /// <summary>So far its picture stands out above the sheet.</summary>
    public const float PictureAbove = 125;

    private const float WidthBeside = 360;

    public static EventEndDialog Example =>
        new(new() { icon = "event-honey", texts = "GatherEvent001" }, "GatherEvent001_End_Title", "GatherEvent001_End_Body", Space(0));

    private readonly List<EventEndDialog> _others = [];

    /// <summary>What else is over stands beside it, and all of it is told at once.</summary>
    public void Add(EventEndDialog other) => _others.Add(other);

    public Element Layout() => _others.Count == 0
        ? Frame("panel-large", 56, 40, Column(12, [Space(480, 62), .. Told(460), gained, Space(0, 4), Ok]))
            .Named("Sheet").Shape(static box => box.MostWidth = 660).FitsWindow(PictureAbove).Add<HitArea>()
            .Over(.5f, 0, Icon(look.icon, 138), 0, -56).Over(.5f, 0, Ribbon(look.ribbon, Say(look.texts + "_Title")).Named("Title"), 0, 50)
        : Frame("panel-large", 40, 36, Column(20, Row(20, [Beside(), .. _others.Select(static other => other.Beside())]), Ok))
            .Named("Sheet").FitsWindow().Add<HitArea>();

    private Element Ok => Button("green", Say("OK"), 260, 76).OnEnter().Answers("OK", true);

    private Element[] Told(float width, float height = 0) =>
        [Text(Say(headline), TextStyle.Headline).Sized(width), Text(Say(words, values), TextStyle.Lead.Sized(21)).Sized(width, height)];

    /// <summary>All are as high as each other.</summary>
    private Element Beside() => Column(12, [Icon(look.icon, 130).Sized(WidthBeside, 140), .. Told(WidthBeside, 76), Column(0, gained).Sized(WidthBeside, 124)]);

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        Count();
        foreach (var other in _others) other.Count();
    }

    private void Count()
    {
        if (countedAs != "") StatManager.TrackCount("dialog", countedAs, "view", "", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
    }
}
