/// <summary>
/// The scenery behind the board. It fills the window, whatever shape that has, and nothing of it is stretched. Where a board goes on, it is larger, and moves a
/// little against it.
/// </summary>
public sealed class Game3DBackground : RackPart
{
    private const string UsualScenery = "orchard";
    private const float Depth = 6;

    /// <summary>So much of the window's size the scenery moves from one end of a board to the other.</summary>
    private const float Travel = .12f;

    private SpriteRenderer _mid = null!;
    private Camera? _gameCamera;
    private (Vector3 Place, float Size, float Aspect, Vector2? Way) _fitted;

    /// <summary>Null for a board that shows all of itself.</summary>
    private Vector2? Way => rack.OrNull()?.RackDef?.ScrollManager is { IsScrollingEnabled: true } scroll ? scroll.ShareOfWay : null;

    /// <summary>What the board wears may bring its own.</summary>
    public static Picture SceneryOf(ProtoArcadeLevel? level) => Known(RackHost.Game.Scenery) ?? Known(level?.BackgroundName) ?? PictureAtlas.Find(UsualScenery);

    /// <summary>Shows the scenery of a level.</summary>
    public void Show(ProtoArcadeLevel? level)
    {
        _mid.Picture = SceneryOf(level);
        Fit();
    }

    public void Initialize(Camera? camera)
    {
        _gameCamera = camera;
        Fit();
    }

    protected override void OnCreated()
    {
        _mid = Object.AddChild("mid").Add<SpriteRenderer>();
        if (rack.RackView.OrNull() is { } view) view.BackgroundPieces = this;
    }

    /// <summary>The camera shakes and comes nearer; the scenery keeps still.</summary>
    protected override void OnLateFrame()
    {
        if (_gameCamera.Exists() && _fitted != (_gameCamera.Object.Position, _gameCamera.OrthographicSize, _gameCamera.Aspect, Way)) Fit();
    }

    private static Picture? Known(string? name) => string.IsNullOrEmpty(name) ? null : PictureAtlas.Look(name);

    private void Fit()
    {
        if (_mid.Picture is not { } picture || !_gameCamera.Exists()) return;
        var (window, body) = (new Vector2(_gameCamera.Aspect, 1) * _gameCamera.OrthographicSize * 2, new Vector2(picture.BodyWidth, picture.BodyHeight));
        _fitted = (_gameCamera.Object.Position, _gameCamera.OrthographicSize, _gameCamera.Aspect, Way);
        _mid.Size = body * MathF.Max(window.X / body.X, window.Y / body.Y) * (_fitted.Way == null ? 1 : 1 + Travel);
        _mid.Object.Position = _fitted.Place + new Vector3((new Vector2(.5f) - (_fitted.Way ?? new(.5f))) * window * Travel, 0);
        _mid.Object.LocalPosition = _mid.Object.LocalPosition with { Z = Depth };
    }
}
