using static Stage.Ui;

/// <summary>
/// Who the friends of a player are. Each leads to his own page, and that to the next list. Escape goes back along this way; the list's own button leaves it.
/// </summary>
public sealed class PlayersFriendsView(Friend player) : ModalDialog, IHasLayout
{
    private const float Width = 560;
    private const float Height = 380;
    private const int LongestSearch = 20;
    private const int GrownUp = 18;

    private readonly List<Friend> _all = [];
    private List<Friend> _found = [];
    private RowList _rows = null!;
    private SceneObject _wait = null!;
    private SceneObject _nobody = null!;
    private Label _why = null!;
    private string _search = "";

    public static PlayersFriendsView Example => new(new Friend { PlayerID = "1000001", Name = "Mira", isFriend = true });

    public Element Layout() => Dialog("teal",
        player.isSelf ? Say("RichProfile_Friends") : QLoc.T2("PartyPlay", "PlayersFriends_Title", "PlayerName", player.ContextSensitiveName),
        Column(
            12, Space(0, 10), Field("", Width - 20, Say("MFS_Search")).Named("Search").With<TextInput>(input =>
            {
                input.MaxLength = LongestSearch;
                input.Changed += OnSearch;
            }),
            Stack(
                Rows(Width, Height, PlayerCard.Height, 0, PlayerCard.Layout, Show)
                    .With<RowList>(rows => _rows = rows),
                DialogWords.Spinner(70).Do(spinner => _wait = spinner),
                Column(18, Icon("friends", 130), Text("", TextStyle.Lead).With<Label>(label => _why = label).Sized(Width - 100))
                    .Do(nobody => (_nobody = nobody).IsActive = false))),
        660)
        .Title(static title => title.HasMarkup = false)
        .Corner(Close().Answers("Close", true, "click_close").With<JXButtonCloseDialog>(static close => close.OnCloseButtonPressed += CloseWay));

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        this.CountAs("player_friend_dialog");
        PlayerProfileManager.GetFriendsOfPlayer(player.PlayerID!, friends =>
        {
            if (!this.Exists()) return;
            _wait.IsActive = false;
            _all.AddRange((friends?.Values ?? []).Where(IsShown));
            Find();
        });
    }

    /// <summary>The pages and lists that have led here. Escape leaves them.</summary>
    private static void CloseWay()
    {
        if (Input.WasReleased(Key.Escape)) return;
        var sheets = JXUIManager.Instance.OrNull()?.GetOpenDialogs() ?? [];
        foreach (var sheet in sheets.Reverse().Skip(1).TakeWhile(static sheet => sheet.Get<ModalDialog>() is PlayerProfileRichView or PlayersFriendsView))
            sheet.CloseDialog(immediately: true);
    }

    /// <summary>Children who are strangers to the player aren't shown to him.</summary>
    private static bool IsShown(Friend friend) => !friend.Invisible && (friend.isFriend || friend.MinAge >= GrownUp);

    private void Show(SceneObject row, int place)
    {
        var card = row.Get<PlayerCard>()!;
        card.setPlayer(_found[place]);
        card.Chosen = friend => StatManager.TrackCount(
            "dialog", Kingdom, "click_player", "", friend.getStatsFamilyType(), GlobalHelper.IsOnline ? "online" : "offline", 1);
    }

    private void OnSearch(string text)
    {
        _search = text;
        if (!_wait.IsActive) Find();
    }

    private void Find()
    {
        _found = _all.FindAll(friend => friend.ContextSensitiveName.Contains(_search, StringComparison.CurrentCultureIgnoreCase));
        _rows.Count = _found.Count;
        _rows.Refresh();
        _nobody.IsActive = _found.Count == 0;
        _why.Text = _found.Count > 0 ? "" : _search == "" ? QLoc.T("PartyPlay", "PlayersFrineds_NoResults") : Say("RichProfile_NotFound_Title");
    }
}
