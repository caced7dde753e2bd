using static Stage.Ui;

/// <summary>
/// Which friends are at some place: their faces, the furthest first, and how many more there are. Where nobody is, nothing stands.
/// A click opens the page of the one who is there; several are spread out first.
/// </summary>
public class FriendFaces : Component
{
    private const float Overlap = .25f;

    private Func<Friend, bool>? _isHere;
    private List<Friend> _here = [];
    private SceneObject? _faces;
    private float _size;
    private int _most;
    private bool _hasPlayer;

    protected bool IsAnybodyHere => _here.Count > 0;

    /// <param name="hasPlayer">The player's own face stands before those of his friends.</param>
    public static Element Layout(float size, int most, Func<Friend, bool>? isHere = null, bool hasPlayer = false) =>
        Layout<FriendFaces>(size, most, isHere, hasPlayer);

    public static Func<Friend, bool> InZone(ProtoSocketZone zone) => friend => friend.LastUnlockedZone == zone.id;

    public static Func<Friend, bool> BetweenLevels(int first, int last) =>
        friend => MapHUDMenuSocialTab.LevelOf(friend) is var level && level >= first && level <= last;

    public void Show(Func<Friend, bool> isHere)
    {
        _isHere = isHere;
        Build();
    }

    protected static Element Layout<T>(float size, int most, Func<Friend, bool>? isHere, bool hasPlayer) where T : FriendFaces, new() =>
        new Element("Faces", box => box.FixedHeight = size).Add<T>(faces =>
            (faces._size, faces._most, faces._isHere, faces._hasPlayer) = (size, most, isHere, hasPlayer));

    /// <param name="chosen">Whose page opens; null when they are only spread out.</param>
    /// <param name="expanded">They were spread out before.</param>
    protected virtual void Count(Friend? chosen, bool expanded)
    {
        if (chosen != null)
            StatManager.TrackCount(
                "ui_nav", "map", "Chapter_Tab", "click", "friend profile", GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name, 1);
    }

    protected override void OnEnabled()
    {
        JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;
        Build();
    }

    protected override void OnDisabled() => JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;

    private void OnFriendsDataUpdated(bool error) => Build();

    private void OnClick()
    {
        if (_here is [var only]) ShowProfile(only, false);
        else
        {
            Count(null, false);
            SpreadFaces.Open(Object, _here, friend => ShowProfile(friend, true));
        }
    }

    private void ShowProfile(Friend friend, bool expanded)
    {
        Count(friend, expanded);
        PlayerProfileManager.ShowRichProfile(friend);
    }

    private void Build()
    {
        _faces.OrNull()?.Destroy();
        _faces = null;
        _here = _isHere == null ? [] : [.. FindHere(_isHere)];
        if (!IsAnybodyHere) return;
        var shown = _here.Count > _most ? _most - 1 : _here.Count;
        List<Element> faces =
            [.. _here.Take(Math.Max(1, shown)).Select(friend => Icon(JXSocialPictureCache.Find(friend.Picture), _size).Shape(box => box.FixedWidth = _size))];
        if (_here.Count > faces.Count) faces.Add(Chip("white", "+" + LocaleFormatter.formatNumber(_here.Count - faces.Count), "", _size * .62f));
        var row = Row(-_size * Overlap, [.. faces]);
        _faces = (PlayerProfileManager.HasPages ? row.AsButton().Named("Friends").OnClick(OnClick) : row).Build(Object);
    }

    private IEnumerable<Friend> FindHere(Func<Friend, bool> isHere)
    {
        if (_hasPlayer && BlobSummaryManager.GetActivePlayer() is { } player && isHere(player)) yield return player;
        if (!SocialManager.FriendSummariesLoaded) yield break;
        foreach (var friend in SocialManager.GetFriends().Values
            .Where(static friend => friend.isAppUser)
            .Where(isHere)
            .Order(Comparer<Friend>.Create(MapHUDMenuSocialTab.CompareFriends)))
            yield return friend;
    }
}
