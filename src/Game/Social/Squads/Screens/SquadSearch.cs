using Orvane.Qkit.Services.Guilds;
using static Stage.Ui;

/// <summary>A list of squads, and a field above it to find others by their names.</summary>
public sealed class SquadSearch : Component
{
    private const float Search = 330;
    private const float NarrowSearch = 230;
    private const int LongestSearch = 24;

    private IReadOnlyList<SquadFace>? _usual;
    private IReadOnlyList<SquadFace> _shown = [];
    private bool _areRanked;
    private bool _isFound;
    private bool _isAsking;
    private bool _isReady;
    private RowList _rows = null!;
    private TextInput _field = null!;
    private Label _nobody = null!;
    private SceneObject _wait = null!;

    /// <param name="beside">What stands at the right of the field.</param>
    public static Element Layout(Vector2 room, Element beside)
    {
        SquadSearch own = null!;
        var isNarrow = room.X < SquadsPanel.Wide;
        return Column(
            14,
            Row(
                12,
                Field("", isNarrow ? NarrowSearch : Search, Say("Squads_Search"))
                    .Named("Search")
                    .With<TextInput>(static input => input.MaxLength = LongestSearch),
                Press("round-white", Mark("search", 24, TextStyle.Ink), 50).Named("Find").OnClick(() => own.OnSearchButtonClicked()), Spring(), beside)
                .Sized(room.X - 20, 54),
            Stack(
                Rows(room.X, room.Y - 68, isNarrow ? SquadsPanel.NarrowHeight : SquadsPanel.Height, 0, isNarrow ? SquadsPanel.Narrow : SquadsPanel.Layout,
                    (row, place) => own.Fill(row, place)),
                DialogWords.Spinner(70).Named("Wait"), Text("", TextStyle.Lead).Named("Nobody").Sized(room.X - 300, 70)))
            .Do(built => own = built.Add<SquadSearch>(static list =>
            {
                (list._rows, list._field) = (list.Object.GetBelow<RowList>(true)!, list.Object.GetBelow<TextInput>(true)!);
                (list._wait, list._nobody) = (list.Object.Find("Wait")!, list.Object.Find("Nobody")!.Get<Label>()!);
            }));
    }

    /// <summary>Those that stand there until he looks for others.</summary>
    /// <param name="areRanked">They stand on a board, and each shows its place.</param>
    public void Show(IReadOnlyList<SquadFace> squads, bool areRanked = false)
    {
        (_usual, _areRanked) = (squads, areRanked);
        if (!_isFound && _isReady) Fill(_usual);
    }

    /// <summary>Nobody knows which there are.</summary>
    public void ShowFailed()
    {
        if (_isFound) return;
        _wait.IsActive = false;
        _nobody.Text = Say("SS_Error_Again");
    }

    protected override void OnFirstRun()
    {
        _isReady = true;
        if (_usual != null) Fill(_usual);
        _field.Submitted += _ => OnSearchButtonClicked();
        if (_field.Value != "") OnSearchButtonClicked(); // the window has another shape now
        _field.Changed += text =>
        {
            if (text == "" && _isFound) Forget();
        };
    }

    private static string Say(string key) => QLoc.T("Dialogs", key);

    private void Fill(SceneObject row, int place) =>
        row.Get<SquadsPanel>()!.Show(_shown[place], _areRanked && !_isFound ? place + 1 : 0, place == 0 && !_areRanked && !_isFound);

    private void Fill(IReadOnlyList<SquadFace> squads)
    {
        _shown = squads;
        _wait.IsActive = false;
        _nobody.Text = squads.Count == 0 ? Say(_isFound ? "SS_Error1" : "Squads_None") : "";
        _rows.Count = squads.Count;
        _rows.Refresh();
    }

    private void Forget()
    {
        _isFound = false;
        Fill(_usual ?? []);
    }

    private void OnSearchButtonClicked()
    {
        var query = _field.Value.Trim();
        StatManager.TrackCount("squad", "search_ui", "view", query, "", "", 1);
        if (_isAsking || !SquadsManager.OnlineCheck()) return;
        if (query == "")
        {
            ErrorMessage.ShowWithKey("SS_Error_9");
            return;
        }

        _isAsking = _wait.IsActive = true;
        SquadsManager.SearchGuilds(OnGetAllGuilds, query);
    }

    private void OnGetAllGuilds(IReadOnlyList<GuildBlob?>? found)
    {
        if (!this.Exists()) return;
        _isAsking = _wait.IsActive = false;
        if (found == null)
        {
            if (SquadsManager.OnlineCheck()) ErrorMessage.ShowWithKey("SS_Error_Again");
            return;
        }

        _isFound = true;
        Fill([.. found.Select(SquadFace.Of).OfType<SquadFace>()]);
    }
}
