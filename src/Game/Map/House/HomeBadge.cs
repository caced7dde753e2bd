using static Stage.Ui;

/// <summary>
/// The way home, from the map. As long as the player's stars are enough for something there, it is larger, shows what that is and for how many things they are
/// enough, and moves now and then.
/// </summary>
public sealed class HomeBadge : Component
{
    private const string HomePicture = "home-map";
    private const float Grown = 1.12f; // no more, or it would lie on a level
    private const float Room = 48;
    private const int SecondsBetweenMoves = 6;

    private PictureWidget _picture = null!;
    private SceneObject _house = null!;
    private SceneObject _badge = null!;
    private int _seconds;

    public static Element Layout() => ImaginationRoomMapHudButton.Layout(HomePicture)
        .Over(.12f, .88f, Icon(HomePicture, 30).Named("House"))
        .Over(.88f, .1f, Badge("1"))
        .Add<HomeBadge>();

    protected override void OnCreated()
    {
        (_house, _badge) = (Object.Find("House")!, Object.Find("Badge")!);
        _picture = Object.Find("Icon")!.Get<PictureWidget>()!;
    }

    protected override void OnEnabled() => CallEvery(0, 1, () =>
    {
        var things = SocketManager.Instance.OrNull()?.CountAffordable() ?? 0;
        _house.IsActive = _badge.IsActive = things > 0;
        _badge.GetBelow<Label>(true)!.Text = LocaleFormatter.formatNumber(things);
        _picture.PictureName = things > 0 ? HousePictures.Painted(SocketManager.Instance!.GetNextUnlockableSockets()[0]) : HomePicture;
        var size = HousePictures.Fit(_picture.PictureName, Room, Room);
        (_picture.Get<Box>()!.FixedWidth, _picture.Get<Box>()!.FixedHeight) = (size.X, size.Y);
        Object.LocalScale = new(things > 0 ? Grown : 1);
        if (things > 0 && _seconds++ % SecondsBetweenMoves == 1) _picture.Object.Punch(.25f, .8f);
    });
}
