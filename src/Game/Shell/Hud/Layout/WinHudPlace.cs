/// <summary>
/// The small sheet of the bonus round stands beside the board, or lies above it where there is no room at the side. Where only moves count, it is smaller.
/// </summary>
internal sealed class WinHudPlace : Component
{
    private static readonly Vector2 _standing = new(270, 300);
    private static readonly Vector2 _lying = new(250, 162);

    private const float OnlyMovesStanding = 156, OnlyMovesLying = 84;
    private const float Height = 60;
    private const float Edge = 10;
    private const float AboveRibbon = 430;
    private const float SmallFigure = .6f;

    public SceneObject Sheet = null!;
    public SceneObject Moves = null!;
    public SceneObject Caption = null!;
    public SceneObject Line = null!;
    public SceneObject Score = null!;

    /// <summary>What the level's kind counts in place of a score.</summary>
    public SceneObject Gathered = null!;

    protected override void OnEnabled()
    {
        Screen.Resized += Place;
        RackNotifications.Shown.RackViewCameraRefreshed += Place;
        Place();
    }

    protected override void OnDisabled()
    {
        Screen.Resized -= Place;
        RackNotifications.Shown.RackViewCameraRefreshed -= Place;
    }

    private void Place()
    {
        var isAbove = GameHudPlaces.IsUpright || BoardRoom.IsNeeded;
        var hasMore = Get<GameHUDWinSequenceMovesCounterViewModel>()!.ShowScore || Gathered.Children.Count > 0;
        var size = isAbove ? _lying : _standing;
        if (!hasMore) size.Y = isAbove ? OnlyMovesLying : OnlyMovesStanding;
        var inCorner = (UiRoot.ScreenSize - size) / 2 - new Vector2(Edge);
        Object.LocalPosition =
            BoardRoom.IsNeeded ? new(-inCorner.X, inCorner.Y, 0) : isAbove ? new(0, AboveRibbon, 0) : new(GameHudPlaces.MiddleBeside, Height, 0);
        Line.IsActive = hasMore && !isAbove;
        Moves.LocalScale = new(isAbove ? SmallFigure : 1);
        Put(Moves, isAbove ? new(-88, 40) : new(0, 60));
        Put(Caption, isAbove ? new(30, 42) : new(0, 114));
        foreach (var counted in (SceneObject[])[Score, Gathered]) Put(counted, isAbove ? new(0, 102) : new(0, 216));
        var caption = Caption.Get<Box>()!;
        (caption.FixedWidth, caption.FixedHeight) = isAbove ? (160, 32) : (230, 30);
        var sheet = Sheet.Get<Box>()!;
        (sheet.FixedWidth, sheet.FixedHeight) = (size.X, size.Y);
        sheet.Change();
    }

    /// <summary>The middle of a part, seen from the middle of the upper edge.</summary>
    private static void Put(SceneObject part, Vector2 place) => part.Get<Box>()!.Over = new(.5f, 0, place.X, place.Y);
}
