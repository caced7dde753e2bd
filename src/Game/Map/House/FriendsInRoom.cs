using static Stage.Ui;

/// <summary>Who of the circle is at work in a room, and how much of it stands there; beside them the way to more friends.</summary>
public sealed class FriendsInRoom : Component
{
    private const int Most = 5;
    private const int Done = 100;
    private const float Height = 124;
    private const float Width = 500;
    private const float FaceSize = 62;

    private ProtoSocketZone? _zone;
    private SceneObject? _content;

    public static Element Layout() => new Element("Friends", static box => (box.FixedWidth, box.FixedHeight) = (Width, Height)).Add<FriendsInRoom>();

    /// <summary>Who is nearest to the end comes first, and who is done with it last.</summary>
    public static List<Friend> Find(ProtoSocketZone zone) => !SocialManager.FriendSummariesLoaded ? []
        : [.. SocialManager.AppUserFriends.Values.Where(FriendFaces.InZone(zone))
            .OrderByDescending(static friend => friend.ZoneClearPercentage >= Done ? -1 : friend.ZoneClearPercentage)];

    public void Show(ProtoSocketZone zone)
    {
        _zone = zone;
        Build();
    }

    protected override void OnEnabled() => JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;

    protected override void OnDisabled() => JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;

    private void OnFriendsDataUpdated(bool error) => Build();

    private void Build()
    {
        _content.OrNull()?.Destroy();
        if (_zone == null) return;
        var here = Find(_zone);
        _content = (here.Count > 0 ? Row(here) : Nobody()).Build(Object);
    }

    private static Element Row(List<Friend> here)
    {
        var isCrowded = here.Count > Most;
        List<Element> cells = [.. here.Take(isCrowded ? Most - 1 : Most)
            .Select(static friend => SpreadFaces.Face(friend, FaceSize, PlayerProfileManager.ShowRichProfile, Progress))];
        if (isCrowded) cells.Add(More(here, here.Count - cells.Count));
        if (MFSModelSendInvites.IsPossible)
            cells.Add(Sign("Invite", Mark("plus", FaceSize * .4f, TextStyle.Ink), QLoc.T("Dialogs", "MapHUD_Social_Invite"), MFSModelSendInvites.Open));
        return Column(6, Text(QLoc.T("Dialogs", "Mini_Map_Zone_Dialog_Friends"), TextStyle.Note), Ui.Row(0, [.. cells]));
    }

    /// <summary>All of them, with the first ones among them, so that nobody has to be looked for in two places.</summary>
    private static Element More(List<Friend> here, int others)
    {
        SceneObject place = null!;
        return Sign("Others",
            Text("+" + LocaleFormatter.formatNumber(others), TextStyle.Figure),
            "",
            () => SpreadFaces.Open(place, here, PlayerProfileManager.ShowRichProfile, Progress)).Do(built => place = built);
    }

    private static Element Sign(string name, Element inside, string words, Action act) =>
        Column(9,
            Press("round-white", inside, FaceSize).Named(name).OnClick(act),
            Text(words, TextStyle.Note).With<Label>(static label => label.MaxLines = 1).Sized(SpreadFaces.Width - 6, 20))
            .Sized(SpreadFaces.Width, SpreadFaces.Height);

    /// <summary>Who isn't in the circle yet reads who friends are.</summary>
    private static Element Nobody()
    {
        var (words, way) = SocialManager.IsFacebookEnabled
            ? (QLoc.T("PartyPlay", "PlayersFrineds_NoResults"), MFSModelSendInvites.IsPossible
                ? Way("Invite", QLoc.T("Dialogs", "MapHUD_Social_Invite"), MFSModelSendInvites.Open)
                : Space(0))
            : (QLoc.T("Dialogs", "MapHUD_Social_Connect"), SocialManager.IsFacebookExperimentEnabled
                ? Way("Join", SocialManager.ConnectText, FBConnectDialog.Offer)
                : Space(0));
        return Column(10, Text(words, TextStyle.Note).Sized(Width, 44), way);
    }

    private static Element Way(string name, string words, Action act) => Button("white", words, 0, 48, "friends").Named(name).OnClick(act);

    private static string Progress(Friend friend) => QLoc.T2("Dialogs", "Percent", "percent", friend.ZoneClearPercentage);
}
