using static Stage.Ui;

/// <summary>A squad in a list. A click opens its page.</summary>
public sealed class SquadsPanel : Component
{
    public const float Height = 88;
    public const float NarrowHeight = 116;

    /// <summary>What a list needs for the wider ones.</summary>
    public const float Wide = 900;

    private SquadFace? _squad;
    private PictureWidget _frame = null!;
    private PictureWidget _badge = null!;
    private Label _place = null!;
    private Label _name = null!;
    private Label _note = null!;
    private Label _members = null!;
    private Label _computer = null!;
    private Label _cups = null!;
    private Label _level = null!;
    private SceneObject _ranked = null!;
    private SceneObject _won = null!;
    private SceneObject _from = null!;
    private SceneObject _join = null!;
    private SceneObject _see = null!;

    public static Element Layout() => Layout(Height,
        SquadParts.Named("", "", 2),
        Column(0, Members(), Text("", TextStyle.Note).Named("Computer").With<Label>(static label => label.MaxLines = 1)).Sized(120, 60),
        Won(), Text("", TextStyle.Note).Sized(116, 44).Named("From"));

    /// <summary>Where its row is narrow, more stands below its name.</summary>
    public static Element Narrow() => Layout(NarrowHeight,
        Column(2, SquadParts.Named("", "", 2),
            Row(12, Members(), Text("", TextStyle.Note).Named("Computer"), Text("", TextStyle.Note).Named("From"), Spring())).Growing(),
        Won());

    /// <param name="place">1 for the first of a board; 0 in a list without places.</param>
    /// <param name="isFirstChoice">It can be joined right here.</param>
    public void Show(SquadFace squad, int place, bool isFirstChoice)
    {
        _squad = squad;
        _ranked.IsActive = _won.IsActive = place > 0;
        _from.IsActive = place == 0;
        (_join.IsActive, _see.IsActive) = (isFirstChoice, place == 0 && !isFirstChoice);
        _place.Text = LocaleFormatter.formatNumber(place);
        _frame.PictureName = isFirstChoice || SquadsManager.IsOwn(squad.Id) ? "row-own" : "row";
        _badge.PictureName = SquadParts.BadgePicture(squad.Badge);
        (_name.Text, _note.Text) = (squad.Name, squad.Note);
        _members.Text = QLoc.T2("Dialogs", "Squads_Members", "count", squad.Members, "max", SquadsManager.MAX_MEMBERS);
        _computer.Text = squad.IsComputer ? QLoc.T("Dialogs", "Squads_Computer") : "";
        _cups.Text = LocaleFormatter.formatNumber(squad.Trophies);
        _level.Text = squad.FromLevel > 0 ? QLoc.T2("Dialogs", "Squads_FromLevel", "level", squad.FromLevel) : "";
    }

    public void ViewProfile()
    {
        if (_squad != null) SquadsManager.ShowProfile(_squad.Id);
    }

    private static Element Members() => Row(6, Mark("person", 24, TextStyle.SoftInk), Text("").Named("Members"));

    private static Element Won() => Row(8, Icon("cup", 36), Text("", TextStyle.Figure).Named("Cups")).Sized(120, 36).Named("Won");

    private static Element Layout(float height, params ReadOnlySpan<Element> about) => Frame("row", 18, 0, Row(
            14, [Text("", TextStyle.Figure).Named("Place").Sized(40, 30).Named("Ranked"), SquadParts.Badge(0, 62), .. about,
                Button("green", QLoc.T("Dialogs", "Squads_Join"), 122, 50).Named("Join"),
                Button("white", QLoc.T("Dialogs", "Squads_See"), 122, 50).Named("See")])
        .Shape(box => box.FixedHeight = height - 8))
        .AsButton().Named("Panel").Growing().Padded(10, 0).Add<SquadsPanel>(static panel =>
        {
            panel._frame = panel.Object.Find("Panel")!.Child("Body")!.Get<PictureWidget>()!;
            panel._badge = panel.Object.Find("Badge")!.Get<PictureWidget>()!;
            (panel._ranked, panel._won, panel._from, panel._join, panel._see) =
                (panel.Object.Find("Ranked")!, panel.Object.Find("Won")!, panel.Object.Find("From")!, panel.Object.Find("Join")!, panel.Object.Find("See")!);
            (panel._place, panel._name, panel._note, panel._members, panel._computer, panel._cups, panel._level) =
                (panel.LabelOf("Place"), panel.LabelOf("Name"), panel.LabelOf("Note"), panel.LabelOf("Members"), panel.LabelOf("Computer"),
                    panel.LabelOf("Cups"), panel.LabelOf("From"));
            panel.Object.Find("Panel")!.Get<Button>()!.Clicked += panel.ViewProfile;
            panel._see.Get<Button>()!.Clicked += panel.ViewProfile;
            panel._join.Get<Button>()!.Clicked += panel.Join;
        });

    private void Join()
    {
        if (_squad?.Squad is { } squad) SquadsManager.Instance.OrNull()?.Questions.Join(squad);
    }

    private Label LabelOf(string name) => Object.Find(name)!.GetBelow<Label>(true)!;
}
