using static Stage.Ui;

/// <summary>Which friends are at some place: their faces, the furthest first, and how many more there are. Where nobody is, nothing stands.</summary>
public class FriendFaces : Component
{
    private const float Overlap = .25f;

    private Func<Friend, bool>? _isHere;
    private SceneObject? _faces;
    private float _size;
    private int _most;

    /// <summary>Faces that lie over something else; a click goes to what is below.</summary>
    public static Element Layout(float size, int most, Func<Friend, bool>? isHere = null) =>
        new Element("Faces", box => box.FixedHeight = size).Add<FriendFaces>(faces => (faces._size, faces._most, faces._isHere) = (size, most, isHere));

    public static Func<Friend, bool> AtLevel(ProtoArcadeLevel level) => friend => friend.Level == level.name;

    public static Func<Friend, bool> InZone(ProtoSocketZone zone) => friend => friend.LastUnlockedZone == zone.id;

    public static Func<Friend, bool> BetweenLevels(int first, int last) => friend => MapHUDMenuSocialTab.LevelOf(friend) is var level && level >= first && level <= last;

    public void Show(Func<Friend, bool> isHere)
    {
        _isHere = isHere;
        Build();
    }

    protected override void OnEnabled()
    {
        JXEngineNotifications.FriendsDataUpdated += OnFriendsDataUpdated;
        Build();
    }

    protected override void OnDisabled() => JXEngineNotifications.FriendsDataUpdated -= OnFriendsDataUpdated;

    private void OnFriendsDataUpdated(bool error) => Build();

    private void Build()
    {
        _faces.OrNull()?.Destroy();
        _faces = null;
        if (_isHere == null || !SocialManager.FriendSummariesLoaded) return;
        List<Friend> here = [.. SocialManager.GetFriends().Values.Where(static friend => friend.isAppUser).Where(_isHere).Order(Comparer<Friend>.Create(MapHUDMenuSocialTab.CompareFriends))];
        if (here.Count == 0) return;
        var shown = here.Count > _most ? _most - 1 : here.Count;
        List<Element> faces = [.. here.Take(Math.Max(1, shown)).Select(friend => Icon(JXSocialPictureCache.Find(friend.Picture), _size).Shape(box => box.FixedWidth = _size))];
        if (here.Count > faces.Count) faces.Add(Chip("white", "+" + LocaleFormatter.formatNumber(here.Count - faces.Count), "", _size * .62f));
        _faces = Row(-_size * Overlap, [.. faces]).Build(Object);
    }
}
