using System.Globalization;
using static Stage.Ui;

/// <summary>The tab of the others: the player as they see him, and how far each of them is. Who isn't in the circle is told what it is.</summary>
public class MapHUDMenuSocialTab : Component
{
    private const float ListWidth = 520;
    private const float ListHeight = 430;
    private const float SearchHeight = 64; // with the gap below it
    private const float AsideWidth = 320;
    private const int MostAtAGlance = 20;

    /// <summary>In seconds. Who hasn't been heard of by then doesn't come today.</summary>
    private const float kTimeoutDelay = 10;

    private const float SecondsBetweenLooks = 12;

    private enum Circle
    {
        /// <summary>Nobody answers, or not yet.</summary>
        Silent,
        Outside,
        Inside,
    }

    private List<Friend> _friends = [];
    private SceneObject? _content;
    private RowList? _rows;
    private SceneObject? _wait;
    private Label? _excuse;
    private SceneObject? _nobody;
    private SceneObject? _invite;
    private Circle _seen;
    private bool _hasSearch;
    private string _search = "";
    private (string Name, string? Face) _own;

    public static Element Layout() => new Element("Social").Add<MapHUDMenuSocialTab>();

    /// <summary>People come before the computer's players, and who is furthest first.</summary>
    public static int CompareFriends(Friend one, Friend other) => (one.IsComputer, -LevelOf(one)).CompareTo((other.IsComputer, -LevelOf(other)));

    /// <summary>-1 for somebody who hasn't told.</summary>
    public static int LevelOf(Friend friend) => int.TryParse(friend.Level, NumberStyles.None, CultureInfo.InvariantCulture, out var level) ? level : -1;

    /// <summary>Among a few, nobody has to look for a name.</summary>
    private static bool IsCrowded => SocialManager.AppUserFriends.Count > MostAtAGlance;

    /// <summary>Who has joined is asked for nothing while the circle can't be reached.</summary>
    private static Circle Now => SocialManager.IsFacebookAuthenticated ? Circle.Inside
        : Packages.IsOnline && !SocialManager.IsFacebookEnabled ? Circle.Outside : Circle.Silent;

    private static (string Name, string? Face) Own => (PlayerNames.Own, GameFacebookWrapper.PictureURL);

    protected override void OnEnabled()
    {
        JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;
        JXEngineNotifications.EnteredState += OnEnteredState;
        GameNotifications.PlayerFaceChanged += Build;
        if (!_content.Exists() || _seen != Now) Build();
        else ShowFriends();
        CallEvery(1, 1, FollowCircle);
        CallEvery(0, SecondsBetweenLooks, static () => GameFacebookWrapper.Instance.OrNull()?.LookForNewFriends());
        FacebookGiftingManager.Instance.OrNull()?.LookForNewLetters();
    }

    protected override void OnDisabled()
    {
        JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;
        JXEngineNotifications.EnteredState -= OnEnteredState;
        GameNotifications.PlayerFaceChanged -= Build;
        CancelCalls();
    }

    /// <summary>The player's own name in the circle comes with the others.</summary>
    private void OnFriendsDataUpdated(bool error)
    {
        if (_seen != Now || _own != Own) Build();
        else ShowFriends();
    }

    /// <summary>He comes back from joining, or from thinking better of it.</summary>
    private void OnEnteredState(JXGameState state) => FollowCircle();

    private void FollowCircle()
    {
        if (_seen != Now) Build();
    }

    private void Build()
    {
        _content.OrNull()?.Destroy();
        (_rows, _wait, _excuse, _seen, _own, _hasSearch, _search) = (null, null, null, Now, Own, IsCrowded, "");
        _content = MapHUDMenuTemplates.Halves(30, Aside(), _seen switch
        {
            Circle.Inside => Friends(),
            Circle.Outside => Offer(),
            _ => Silence(),
        }).Build(Object);
        ShowFriends();
    }

    private void StopWaiting(SceneObject wait)
    {
        if (!wait.Exists() || !wait.IsActive) return;
        wait.IsActive = false;
        if (_friends.Count == 0) Excuse(QLoc.T("Dialogs", "LoginError_Facebook"));
    }

    private Element Aside()
    {
        if (BlobSummaryManager.GetActivePlayer() is not { } player) return Space(AsideWidth);
        var (hasSquads, notes) = (SquadsManager.IsEligibleCriteria, string.Join(", ", PlayerCard.Notes(player)));
        var card = Frame("row", 20, 16, hasSquads // the squad's button needs room, too
            ? Row(14,
                FacePictureUpdater.Layout(66, player),
                Column(0,
                    Line(PlayerNames.Own, TextStyle.Headline.Sized(24)).AsWritten().With<Label>(static name => name.MaxLines = 1),
                    Line(notes, TextStyle.Note)).Growing())
            : Column(8,
                FacePictureUpdater.Layout(92, player),
                Text(PlayerNames.Own, TextStyle.Headline.Sized(28)).AsWritten().With<Label>(static name => name.MaxLines = 1).Sized(AsideWidth - 60, 36),
                Text(notes, TextStyle.Note)));
        var leave = SocialManager.FacebookChannelAuthenticated
            ? Button("white", QLoc.T("Dialogs", "FacebookConnect_Logout_Button"), 0, 44).Named("Leave").OnClick(SocialManager.Logout)
            : Space(0);
        var gifts = SocialManager.IsFacebookAuthenticated
            ? Column(12, LettersButton.Layout(AsideWidth),
                Button("white", QLoc.T("Dialogs", "MapHUD_Social_SendLives"), AsideWidth, 56, "heart").Named("SendLives")
                    .OnClick(static () => Dialogs.OpenOnce(new ArcadeMFSDialog(new MFSModelSendLives { ClassValue = "maphud" }))))
                : LettersButton.Layout(AsideWidth);
        return Column(12,
            card.Shape(static box => box.FixedWidth = AsideWidth).AsButton().Named("Own").OnClick(ShowOwnPage),
            hasSquads ? SquadsHUD.Layout(AsideWidth) : Space(0),
            gifts,
            Row(10, Invite(), leave));
    }

    private Element Invite() => MFSModelSendInvites.IsPossible || SocialManager.IsFacebookAuthenticated && InviteRewardManager.InviteEnabled
        ? Button("white", QLoc.T("Dialogs", "MapHUD_Social_Invite"), 0, 44).Named("Invite").OnClick(MFSModelSendInvites.Open).Do(button => _invite = button)
        : Space(0);

    private static void ShowOwnPage()
    {
        StatManager.TrackCount("ui_nav", "map", "rich_profile", "class", "menu_category", GameProgressManager.GetLastUnlockedLevelName(), 1);
        PlayerProfileManager.ShowOwnProfile();
    }

    private Element Friends() => _hasSearch ? Column(12, FriendSearch.Layout(ListWidth, Find), People(ListHeight - SearchHeight)) : People(ListHeight);

    private void Show(SceneObject row, int place)
    {
        var card = row.Get<PlayerCard>()!;
        card.setPlayer(_friends[place]);
        card.Chosen = static _ =>
            StatManager.TrackCount("ui_nav", "map", "Social_Tab", "click", "friend profile", GameProgressManager.GetLastUnlockedLevelName(), 1);
    }

    private Element People(float height) => Stack(
        Rows(ListWidth, height, PlayerCard.Height, 0, PlayerCard.Layout, Show)
            .With<RowList>(rows => _rows = rows),
        DialogWords.Spinner(70).Do(spinner => _wait = spinner),
        Column(18, Icon("friends", 130), Text("", TextStyle.Lead).With<Label>(excuse => _excuse = excuse).Sized(ListWidth - 120))
            .Do(nobody => _nobody = nobody));

    /// <summary>Who is in the circle says the sheet to which the button leads.</summary>
    private static Element Offer() => Column(
        18, Icon("friends", 110), Text(QLoc.T("Dialogs", "MapHUD_Social_Connect"), TextStyle.Lead).Sized(470, 64), Space(0, 2),
        SocialManager.IsFacebookExperimentEnabled ? FBConnectDialog.JoinButton("green", 280, 72) : Space(0))
        .Sized(ListWidth, ListHeight);

    private static Element Silence() => Column(
        18, Icon("no-connection", 130), Text(QLoc.T("Dialogs", "Offline_Title"), TextStyle.Lead), Text(QLoc.T("Dialogs", "Offline_Desc")).Sized(400))
        .Sized(ListWidth, ListHeight);

    /// <summary>Why there is nobody to see; "" when there is somebody.</summary>
    private void Excuse(string why) => (_excuse!.Text, _nobody!.IsActive) = (why, why != "");

    private void Find(string text)
    {
        _search = text;
        ShowFriends();
    }

    private void ShowFriends()
    {
        if (!_rows.Exists()) return;
        if (IsCrowded && !_hasSearch)
        {
            Build();
            return;
        }

        _friends = [.. SocialManager.AppUserFriends.Values.Where(friend =>
            friend.ContextSensitiveName.Contains(_search, StringComparison.CurrentCultureIgnoreCase)).Order(Comparer<Friend>.Create(CompareFriends))];
        _rows.Count = _friends.Count;
        if (_invite.Exists()) _invite.IsActive = MFSModelSendInvites.IsPossible;
        var wait = _wait!;
        wait.IsActive = !SocialManager.FriendSummariesLoaded;
        Excuse(
            wait.IsActive || _friends.Count > 0 ? ""
                : _search == "" ? QLoc.T("PartyPlay", "PlayersFrineds_NoResults")
                : QLoc.T("Dialogs", "RichProfile_NotFound_Title"));
        if (wait.IsActive) CallLater(kTimeoutDelay, () => StopWaiting(wait));
    }
}
