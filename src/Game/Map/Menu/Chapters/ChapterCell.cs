using static Stage.Ui;

/// <summary>
/// A chapter on the way: what it is called, what was won there, and the way through it with a point for every few levels. Beside the way stand the player and
/// his friends, each about as far as he is.
/// </summary>
public sealed class ChapterCell : TabbedHudBaseCell
{
    public const float Height = 148;

    private const int Points = 12;
    private const float Wide = 350;
    private const float NameWidth = 184;
    private const float Bulge = 122;

    /// <summary>Points that share a place for faces: more of them would lie on each other.</summary>
    private const int Neighbours = 3;

    private const int MostFaces = 3;
    private const float FaceSize = 30;

    private readonly PictureWidget[] _way = new PictureWidget[Points];
    private readonly FriendFaces[] _friends = new FriendFaces[Points / Neighbours];
    private RegionCellInfo _info = null!;
    private ChapterPanelController _panel = null!;
    private SceneObject _block = null!;
    private PictureWidget _picture = null!;
    private Label _name = null!;
    private Label _completion = null!;
    private SceneObject _flower = null!;
    private SceneObject _lock = null!;
    private SceneObject _pin = null!;

    public static Element Layout() => Frame("row", 0, 0, Space(0)).Shape(static box => (box.FixedWidth, box.FixedHeight) = (Wide, Height - 8))
        .AsButton().Do(static card => card.Add<ChapterCell>().Build(card));

    /// <summary>The next level's place among the points of the way.</summary>
    public static int PointOf(int level, RegionCellInfo info) =>
        info.totalLevels == 0 ? 0 : Math.Clamp((level - info.firstLevelOfRegion) * Points / info.totalLevels, 0, Points - 1);

    public void Setup(RegionCellInfo info, ChapterPanelController panel)
    {
        (_info, _panel) = (info, panel);
        var side = info.regionCount % 2 == 0 ? -1 : 1; // the way winds from card to card
        _block.LocalPosition = new(side * 78, 0, 0);
        _name.Text = QLoc.T2("Regions", info.regionName);
        _picture.PictureName = info.mainMenuIconName;
        _picture.Object.IsActive = info.mainMenuIconName != "";
        _lock.IsActive = info.isRegionLocked;
        _flower.IsActive = _completion.Object.IsActive = !info.isRegionLocked;
        _completion.Text = $"{LocaleFormatter.formatNumber(info.starsCompleted)} / {LocaleFormatter.formatNumber(info.totalLevels * 3)}";
        var isHere = info.playerLevel >= info.firstLevelOfRegion && info.playerLevel <= info.lastLevelOfRegion;
        ((PictureWidget)Get<Button>()!.Face!).PictureName = isHere ? "row-own" : "row";
        var reached = isHere ? PointOf(info.playerLevel, info) : info.playerLevel > info.lastLevelOfRegion ? Points : -1;
        for (var i = 0; i < Points; i++)
        {
            _way[i].Object.IsActive = !info.isFutureRegion;
            _way[i].Object.LocalPosition = PlaceOf(i, side);
            _way[i].PictureName = i <= reached ? "round-amber" : "round-disabled";
        }

        for (var i = 0; i < _friends.Length; i++) ShowFriends(i, side);
        _pin.IsActive = isHere;
        _pin.LocalPosition = PlaceOf(Math.Max(0, reached), side) + new Vector3(0, 20, 0);
    }

    public void OnClickGotoRegion()
    {
        if (!_info.isFutureRegion) _panel.OnClickChangeRegion(_info);
    }

    private static Vector3 PlaceOf(int point, int side)
    {
        var share = (point + .5f) / Points - .5f;
        return new(-side * Bulge * MathF.Cos(share * MathF.PI), share * Height, 0);
    }

    /// <summary>Where the way bulges, they stand on its inner side; where it leads on to the next card, there is room on the outer one.</summary>
    private void ShowFriends(int place, int side)
    {
        var (info, faces, at) = (_info, _friends[place], PlaceOf(place * Neighbours + 1, side));
        var (towards, gap) = MathF.Abs(at.X) > Bulge / 2 ? (side, 12) : (-side, 38);
        faces.Object.Parent!.LocalPosition = at + new Vector3(towards * gap, 0, 0);
        var box = faces.Get<Box>()!;
        box.Pivot = towards > 0 ? Pivot.Left : Pivot.Right;
        box.Change();
        var isHere = FriendFaces.BetweenLevels(info.firstLevelOfRegion, info.lastLevelOfRegion);
        faces.Show(friend => !info.isFutureRegion && isHere(friend) && PointOf(MapHUDMenuSocialTab.LevelOf(friend), info) / Neighbours == place);
    }

    private void Build(SceneObject card)
    {
        card.Get<Button>()!.Clicked += OnClickGotoRegion;
        _block = card.AddChild("Chapter");
        Column(3,
            Stack(Icon("", 74).With<PictureWidget>(picture => _picture = picture), Icon("lock", 34).Do(shut => _lock = shut)),
            Text("", TextStyle.Body.Sized(19)).With<Label>(label => (_name = label).MaxLines = 1).Sized(NameWidth, 26),
            Row(5, Icon("blossom", 20).Do(flower => _flower = flower), Text("", TextStyle.Note).With<Label>(label => _completion = label))).Build(_block);
        for (var i = 0; i < Points; i++)
        {
            var point = i;
            card.AddChild("Point").Add<PictureWidget>(dot => (dot.Width, dot.Height, _way[point]) = (11, 11, dot));
        }

        for (var i = 0; i < _friends.Length; i++)
        {
            var place = i;
            FriendFaces.Layout(FaceSize, MostFaces, null, true).With<FriendFaces>(faces => _friends[place] = faces).Build(card.AddChild("Place"));
        }

        _pin = card.AddChild("Pin");
        _pin.Add<PictureWidget>(static pin => (pin.PictureName, pin.Width, pin.Height) = ("map-pin", 38, 38));
    }
}
