using System.Globalization;
using static Stage.Ui;

/// <summary>A player's page: who it is, how far he has come, and photographs of his rooms.</summary>
public sealed class PlayerProfileRichView(Friend player) : ModalDialog, IHasLayout
{
    private const int DaysOfActive = 30;
    private const float PhotoHeight = 122;
    private const int Photos = 2;
    private const float HelpWidth = 250;
    private const float SecondsOfNotice = 5;

    private Label _name = null!;
    private Label _friends = null!;
    private Button _friendsButton = null!;
    private FacePictureUpdater _face = null!;

    public static PlayerProfileRichView Example => new(
        new Friend
        {
            PlayerID = "1000001",
            Name = "Mira",
            isFriend = true,
            Level = "12",
            LastUnlockedZone = "socketZone_02",
            ZoneClearPercentage = 40,
            GuildId = 7,
            NumTimesChampion = 2,
            NumberOfTimesHelpedFriends = 14
        });

    public Element Layout() => Dialog("teal", player.isSelf ? Say("RichProfile_Own") : Say("RichProfile_Other", "name", player.ContextSensitiveName),
        Column(20, Space(0, 14), Halves(40, Left(), Right()), Row(16, [.. Buttons()])), 980).Title(static title => title.HasMarkup = false).CanClose();

    protected override void OnFirstRun()
    {
        base.OnFirstRun();
        StatManager.TrackCount("dialog", "player_profile_dialog", "view", "", player.isFriend ? "friend_rich" : "friend_of_friend", "", 1);
        Count("view");
        ShowNumber(0);
        PlayerProfileManager.GetFriendsOfPlayer(player.PlayerID!, friends =>
        {
            if (this.Exists()) ShowNumber(friends?.Count ?? 0);
        });
    }

    /// <summary>From left to right: the room that he furnishes, and the one before.</summary>
    private IEnumerable<(ProtoSocketZone Zone, float Done)> Rooms()
    {
        var number = SocketManager.GetZoneIndex(player.LastUnlockedZone);
        for (var i = number; i > Math.Max(0, number - Photos); i--)
            if (SocketManager.GetZone(i) is { } zone) yield return (zone, i == number ? player.ZoneClearPercentage / 100f : 1);
    }

    private Element Left()
    {
        var portrait = Frame("row", 22, 18, FacePictureUpdater.Layout(160, player).With<FacePictureUpdater>(face => _face = face))
            .Over(.5f, 0, Icon("tape-teal", 26), 0, 2);
        if (player.isSelf) SubscriptionPanels.HangOn(portrait);
        var name = Text(player.isSelf ? PlayerNames.Own : player.ContextSensitiveName, TextStyle.Headline)
            .AsWritten()
            .With<Label>(label => (label.MaxLines, _name) = (1, label));
        return Column(
            12, portrait,
            player.isSelf ? Row(12, name, Press("round-white", Icon("pencil", 28), 46).Named("ChangeName").OnClick(ChangeName))
                : player.GuildId == 0 ? name.Sized(260, 44)
                : Row(12,
                    name.Shape(static box => box.MostWidth = 210),
                    Press("round-white", Icon("badge-shield-teal", 30), 46)
                        .Named("Squad")
                        .Add<TooltipShower>(static words => words.Key = "Squads_HUD")
                        .OnClick(SeeSquad)),
            Frame("well", 18, 10, Column(2, [.. About()])).Shape(static box => box.Least = new(216, 0))).Sized(270);
    }

    private IEnumerable<Element> About()
    {
        yield return Text("", TextStyle.Body).With<Label>(label => _friends = label);
        if (!player.isSelf && LastSeen() != "") yield return Text(LastSeen(), TextStyle.Note);
        var (received, given) = player.isSelf ? default : InboxManager.Instance.OrNull()?.HelpBetween(player) ?? default;
        if (received > 0) yield return Help("RichProfile_HelpedYou", received);
        if (given > 0) yield return Help("RichProfile_YouHelped", given);
        if (Merits(received).ToArray() is { Length: > 0 } merits) yield return Row(8, merits);
    }

    private Element Help(string who, int times) => Row(
        10, Line(Say(who, "name", player.ContextSensitiveName), TextStyle.Note).AsWritten().With<Label>(static label => label.MaxLines = 1),
        Text(times == 1 ? Say("RichProfile_Time") : Say("RichProfile_Times", "x", LocaleFormatter.formatNumber(times)), TextStyle.Note)).Sized(HelpWidth, 24);

    /// <summary>First places, and help, when others than the player have had some of it, too.</summary>
    private IEnumerable<Element> Merits(int received)
    {
        if (player.NumTimesChampion > 0) yield return Chip("white", LocaleFormatter.formatNumber(player.NumTimesChampion), "cup", 32);
        if (player.NumberOfTimesHelpedFriends > received)
            yield return Chip("white", LocaleFormatter.formatNumber(player.NumberOfTimesHelpedFriends), "heart", 32);
    }

    private Element Right()
    {
        _ = int.TryParse(player.Level, NumberStyles.None, CultureInfo.InvariantCulture, out var level);
        var won = Math.Max(level - 1, player.TotalOneStars + player.TotalTwoStars + player.TotalThreeStars); // behind the last level none is next
        return Column(
            14, Row(
                14, Count("map-pin", won, "RichProfile_Levels", Say("PostLevelWin_Score", "points", LocaleFormatter.formatNumber(player.TotalScore))),
                Count("medal-gold", player.HighScore, "RichProfile_TopScores", BestLevel()),
                Count("blossom", player.TotalThreeStars,
                    "RichProfile_ThreeStars",
                    Say("Percent", "percent", Math.Min(100, 100 * player.TotalThreeStars / Math.Max(1, won))))),
            Divider(440), Row(22, [.. Rooms().Select(Photo)]).Shape(static box => box.FixedHeight = 226));
    }

    private string BestLevel() =>
        player.HighScore > 0 && DevLoadingManager.GetLevelFromName(player.HighScoreLevelName) is { } best
            ? LevelTitle.Of(best, best is { levelNum: > 0, Kind.IsOnTheWay: false } ? best.GetLevelNumberInRegion() : best.name)
            : "";

    /// <param name="more">What there is to say about it.</param>
    private static Element Count(string picture, long number, string what, string more) => Column(
        0,
        Icon(picture, 42),
        Text(LocaleFormatter.formatNumber(number), TextStyle.Figure),
        Text(Say(what), TextStyle.Note),
        Text(more, TextStyle.Note).With<Label>(static label => label.MaxLines = 1).Sized(150, 22))
        .Sized(150);

    /// <summary>With a white edge; below it the name of the room and how much of it is there.</summary>
    private Element Photo((ProtoSocketZone Zone, float Done) room, int place)
    {
        var view = player.isSelf ? HousePictures.Zone(room.Zone, true, PhotoHeight) : HousePictures.Card(room.Zone.iconName ?? "", room.Done, PhotoHeight);
        var photo = Frame("panel-small", 9, 10, view)
            .Over(.5f, 0, Icon(place % 2 == 0 ? "tape-rose" : "tape-teal", 20))
            .Do(built => built.LocalAngles = new(0, 0, place % 2 == 0 ? 1.6f : -1.4f));
        return Column(10, photo, Text(room.Zone.GetItemName()), Bar(room.Done < 1 ? "gold" : "green", room.Done, 190));
    }

    private IEnumerable<Element> Buttons()
    {
        yield return Button("white", Say("RichProfile_Friends"), 170, 68)
            .Named("SeeFriends")
            .OnClick(SeeFriends)
            .With<Button>(button => _friendsButton = button);
        yield return SendGiftButton.Layout(new MFSModelSendLives(), [player], Button("green", Say("MFS_inbox_SendLives_title"), 240, 68, "heart"));
        if (MFSModelSendMoves.IsAway(player))
            yield return SendGiftButton.Layout(new MFSModelSendMoves(), [player], Button("white", Say("MFS_inbox_SendMoves_title"), 240, 68, "moves-3"));
        if (player is { isSelf: false, IsComputer: false }) yield return Button("white", Say("SD_Dialog5_Title"), 170, 68).Named("Report").OnClick(Report);
        if (player.isSelf && SocialManager.CanBeJoined) yield return FBConnectDialog.JoinButton("white", 240, 68, () => Object);
        if (player.isSelf) yield return Button("green", Say("RichProfile_ChangePicture"), 260, 68).Named("ChangePicture").OnClick(ChangePicture);
    }

    private string LastSeen()
    {
        var days = player.NumDaysSinceLastOnline;
        if (player.IsComputer) return Say("RichProfile_Computer");
        return player.LastOnline == 0 ? "" : days <= DaysOfActive ? QLoc.T("PartyPlay", "Profile_LastOnlineNow")
            : QLoc.T2("PartyPlay", "Profile_LastOnline", "days", days, "hours", (JXTime.CurrentUnix() - player.LastOnline) / 3600 % 24);
    }

    private void ShowNumber(int friends)
    {
        _friends.Text = QLoc.T2("PartyPlay", "Profile_Friends", "num_friends", friends);
        _friendsButton.IsUsable = friends > 0;
    }

    private void Count(string what) => PlayerProfileManager.Count("player_profile_dialog", what, player);

    private void SeeFriends()
    {
        Count("click_friend");
        Dialogs.OpenNext(new PlayersFriendsView(player));
    }

    private void SeeSquad()
    {
        Count("click_squad");
        SquadsManager.ShowProfile(player.GuildId);
    }

    /// <summary>Whoever looks after the publisher hears of it through the help.</summary>
    private void Report()
    {
        Count("click_report");
        if (GameHelper.GenericOnlineCheck()) JXGameManager.showFAQ();
        else ToasterHelper.ShowMDSToaster(SecondsOfNotice);
    }

    private void ChangeName()
    {
        Count("click_edit_name");
        var answer = Dialogs.Open(new ContractSignDialog());
        answer.OnCompleted(() =>
        {
            if (_name.Exists()) _name.Text = PlayerNames.Own;
        });
    }

    private void ChangePicture()
    {
        var answer = Dialogs.Open(new PictureChoiceDialog(player));
        answer.OnCompleted(() =>
        {
            if (_face.Exists()) _face.Show(player);
        });
    }
}
