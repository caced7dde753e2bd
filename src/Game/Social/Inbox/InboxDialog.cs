using static Stage.Ui;

/// <summary>The letter box, open.</summary>
/// <param name="reason">The text that says why, where it opens by itself.</param>
public sealed class InboxDialog(string? reason) : ModalDialog, IHasLayout
{
    private const float Width = 730;
    private const float ListHeight = 430;

    private List<InboxItem> _letters = [];
    private RowList _rows = null!;
    private SceneObject _empty = null!;

    public InboxDialog() : this(null)
    {
    }

    /// <summary>Most letters bring some: here one sees how many there are.</summary>
    public SceneObject Lives { get; private set; } = null!;

    /// <summary>The chocolate that he has, and the way to open it: not everybody has machines yet, beside which it lies otherwise.</summary>
    public SceneObject Bars { get; private set; } = null!;

    public Element Layout() => Dialog("rose", Say("Inbox_title"), Column(
        0, Space(0, 14),
        reason == null ? Space(0) : Text(Say(reason), TextStyle.Lead).Sized(Width - 60, 50), Stack(
        Rows(Width, ListHeight, LetterCard.Height, 0, LetterCard.Layout, (row, place) => row.Get<LetterCard>()!.Show(_letters[place], place == 0))
            .With<RowList>(rows => _rows = rows),
        Nothing().Do(empty => _empty = empty))), 830).CanClose().WithPurse(LivesWidget.Layout().Do(purse => Lives = purse.Find("Icon")!))
        .Do(built => MarzelBarHud.WithButtons(OpenBars).Build(Bars = built.Parent!.AddChild("Bars", static corner =>
            corner.Add<ScreenCorner>(static at => (at.Corner, at.Offset) = (new(0, 1), new(40, -32))))));

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "inbox", "view", 1);
        GameNotifications.InboxItemsChanged += Show;
        GameNotifications.InboxItemsRemoved += Show;
        JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;
        FacebookGiftingManager.Instance.OrNull()?.LookForNewLetters();
        FriendAppendBlobManager.Instance.OrNull()?.LookForNewLetters();
        Show();
    }

    protected override void OnDestroyed()
    {
        GameNotifications.InboxItemsChanged -= Show;
        GameNotifications.InboxItemsRemoved -= Show;
        JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;
    }

    /// <summary>Who isn't in the circle knows only his squad that could write.</summary>
    private Element Nothing()
    {
        if (!SocialManager.CanBeJoined) return Column(14, Icon("mail", 130), Text(Say("Inbox_Empty"), TextStyle.Lead).Sized(Width - 160, 80));
        var hasSquad = SquadsManager.Instance.OrNull()?.InGuild == true;
        return Column(
            hasSquad ? 14 : 26, Icon("mail", 110), hasSquad ? Text(Say("Inbox_Squad"), TextStyle.Lead).Sized(Width - 160, 80) : Space(0),
            Text(Say("MapHUD_Social_Connect"), hasSquad ? TextStyle.Note : TextStyle.Lead).Sized(Width - 160, hasSquad ? 50 : 80),
            FBConnectDialog.JoinButton(hasSquad ? "white" : "green", 280, hasSquad ? 56 : 72, () => Object))
            .Add<Panel>(static panel => panel.Depth = 1); // the list takes no presses meant for it
    }

    private void OpenBars()
    {
        Dialogs.Close(this);
        MarzelBarState.Open();
    }

    /// <summary>Somebody who has just joined has a name now.</summary>
    private void OnFriendsDataUpdated(bool error) => Show();

    private void Show()
    {
        _letters = InboxManager.Instance.OrNull()?.InboxItems ?? [];
        _rows.Count = _letters.Count;
        _rows.Refresh();
        _empty.IsActive = _letters.Count == 0;
        Bars.IsActive = InventoryHelper.GetMarzelBarOwned() > 0;
    }
}
