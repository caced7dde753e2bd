using static Stage.Ui;

/// <summary>All that goes on now, with the way there. It answers with the one that the player wants to see.</summary>
public sealed class EventsDialog : ModalDialog, IHidesHud, IAsks<IEventAtHome>, IFollows
{
    private const float Width = 520;
    private const float RowHeight = 92;
    private const float ScrollBar = 44;
    private const int UsualRows = 5, UprightRows = 10;

    public static void Open()
    {
        var answer = Dialogs.Open(new EventsDialog());
        answer.OnCompleted(() => answer.Value?.OpenFromHome());
    }

    public object? Facts => EventsAtHome.All.Any()
        ? (MostRows, string.Join('\n', EventsAtHome.All.Select(static one => (one.TitleKey, one.HasGift, one.Standing, one.Stock))))
        : null;

    private static int MostRows => WideSheet.IsNarrow ? UprightRows : UsualRows;

    public Element Layout()
    {
        IEventAtHome[] events = [.. EventsAtHome.All];
        var rows = Column(8, [.. events.Select(one => Frame(one.HasGift ? "row-own" : "row", 18, 6, Row(18,
            Icon(one.Icon, 68).Sized(76, 68),
            Column(2, Line(Say(one.TitleKey)), Line(StateOf(one), TextStyle.Note).Add<EventTimer>(timer => timer.Says = () => StateOf(one))).Growing(),
            one.Stock is var (icon, number, words) ? Chip("white", words != "" ? words : number, icon, 32) : Space(0),
            one.Standing is { } place ? Chip(place.Colour, Say("Ranking_Place", "rank", place.Text), "", 32) : Space(0)))
            .Shape(static box => (box.FixedWidth, box.FixedHeight) = (Width, RowHeight)).AsButton().OnClick(() => this.Answer(one)))]);
        return Dialog("teal", Say("Events_Title"),
            Column(0, Space(Width, 22), events.Length <= MostRows ? rows : Scroll(Width + ScrollBar, MostRows * (RowHeight + 8), rows)),
            660).CanClose();
    }

    private static string StateOf(IEventAtHome one) => one.OpensAtLevel > 0 ? Say("Event_Locked", "level", one.OpensAtLevel)
        : one.HasGift ? Say("Event_SignGift") is var sign && sign != "" ? char.ToUpperInvariant(sign[0]) + sign[1..] : "" : one.News != "" ? one.News
        : one.ComesAgain ? Say("Event_WatchAgain", "time", EventsAtHome.TimeLeft(one.NextTimestamp))
        : Say("Event_TimeLeft", "time", EventsAtHome.TimeLeft(one.NextTimestamp));
}
