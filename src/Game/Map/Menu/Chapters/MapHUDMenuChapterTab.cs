using static Stage.Ui;

/// <summary>The tab of how far one has come: above the rooms of the house, below the chapters of the journey.</summary>
public class MapHUDMenuChapterTab : ViewModelBase
{
    private const float CardWidth = 170;
    private const float BarRoom = 34;

    private static (int Columns, float Width, float Height) Shape => MapHUDMenuTemplates.IsUpright ? (3, 540, 940) : (5, 900, 470);

    private List<RegionCellInfo> _chapters = [];
    private List<ProtoSocketZone> _zones = [];

    public List<RegionCellInfo> ChapterInfoList => _chapters;

    public List<ProtoSocketZone> SocketZoneList => _zones;

    public static Element Layout() => new Element("Chapters").Add<MapHUDMenuChapterTab>().Do(static tab => Scroll(Shape.Width + BarRoom, Shape.Height, Column(
        16,
        Text(QLoc.T("Dialogs", "MapHUD_Rooms"), TextStyle.Lead),
        Grid(Shape.Columns, 12).ShowsList<MapHUDZoneCard>(nameof(SocketZoneList), Room),
        Text(QLoc.T("Dialogs", "TabbedHUD_ChapterTitle"), TextStyle.Lead),
        Grid(Shape.Columns, 12).ShowsList<MapHUDChapterMapChapterCell>(nameof(ChapterInfoList), Chapter))).Build(tab).LocalPosition = new(BarRoom / 2, 0, 0));

    protected override void OnEnabled()
    {
        base.OnEnabled();
        _chapters = MapHUDMenuUIState.InitChapterMapData();
        _zones =
            [.. JXProtoDatabase.GetDataByType<ProtoSocketZone>(true)?.Values.OrderBy(static zone => zone.zoneNumber) ?? Enumerable.Empty<ProtoSocketZone>()];
        Initialize(null, null);
        NotifyAllPropertiesChanged();
    }

    private static Element Room() => Card(
        nameof(MapHUDZoneCard.Paper), nameof(MapHUDZoneCard.OnPressed),
        Drawn.From<MapHUDZoneCard>(nameof(MapHUDZoneCard.Zone), static card => card.Zone == null ? Space(0) : HousePictures.Zone(card.Zone, !card.IsLocked, 84)
            .Over(.5f, card.IsComplete ? 1.72f : .5f, card.IsComplete ? Icon("stamp", 38) : card.IsLocked ? Icon("lock", 42) : Space(0))
            .Over(.5f, .06f, FriendFaces.Layout(32, 4, FriendFaces.InZone(card.Zone), true))),
        Words(nameof(MapHUDZoneCard.Name), nameof(MapHUDZoneCard.BarLabel)));

    private static Element Chapter() => Card(
        nameof(MapHUDChapterMapChapterCell.Paper), nameof(MapHUDChapterMapChapterCell.OnPressed),
        Stack(
            Icon("", 84).ShowsPicture(nameof(MapHUDChapterMapChapterCell.Picture)),
            Icon("lock", 40).ShownIf(nameof(MapHUDChapterMapChapterCell.IsOpen), true))
            .Over(.5f, .06f,
                Drawn.From<MapHUDChapterMapChapterCell>(nameof(MapHUDChapterMapChapterCell.Name), static cell => FriendFaces.Layout(32, 4, cell.IsHere, true)))
            .Over(.5f, 1,
                Price("", "blossom", 28).Shows(nameof(MapHUDChapterMapChapterCell.Stars)).ShownIf(nameof(MapHUDChapterMapChapterCell.IsOpen)),
                0, -16),
        Words(nameof(MapHUDChapterMapChapterCell.Name), nameof(MapHUDChapterMapChapterCell.Levels)));

    /// <summary>
    /// As high as three lines, so that the pictures of all cards stand side by side. A name that is too long for two of them is written smaller.
    /// </summary>
    private static Element Words(string name, string note) => Column(
        0, Text("", TextStyle.Body.Sized(19)).Shows(name).With<Label>(static label => label.MaxLines = 2).Sized(CardWidth - 16, 46),
        Text("", TextStyle.Note).Shows(note)).Sized(CardWidth - 16, 70);

    private static Element Card(string paper, string pressed, params ReadOnlySpan<Element> inside) => Frame("row", 10, 10, Column(4, inside))
        .ShowsPicture(paper).Shape(static box => (box.FixedWidth, box.FixedHeight) = (CardWidth, 174)).AsButton().Calls(pressed);
}
