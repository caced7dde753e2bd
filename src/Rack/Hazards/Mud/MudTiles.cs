using System.Collections;

namespace CoreRack;

/// <summary>The pictures of the mud. They come when the board has flown in, and go before it flies out.</summary>
public sealed class MudTiles : RackPicture
{
    private const float FadeSpeed = 4;
    private const float TileDepth = -4.02f;

    private readonly Dictionary<Vector2, SceneObject> _mudTiles = [];
    private RackFeatureMud _mud = null!;
    private RackView _view = null!;
    private bool _visible;

    public IReadOnlyDictionary<Vector2, SceneObject> Tiles => _mudTiles;

    public void PreStart(RackView view, RackFeatureMud mud)
    {
        _view = view;
        _mud = mud;
        _mud.Changed += OnMudChanged;
        _visible = !view.HasRackIntro;
        if (view.HasRackIntro) _view.Rack.Notifications.RackTransitionInCompleted += OnRackTransitionInComplete;
        if (view.HasRackOutro) _view.Rack.Notifications.RackTransitionOutStarted += OnRackTransitionOutStarted;
        foreach (var coord in mud.Cells) UpdateMudTile(coord);
    }

    /// <summary>The board has scrolled.</summary>
    public override void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        foreach (var (coord, tile) in _mudTiles)
            tile.IsActive = _visible && coord.X >= leftColumn && coord.X <= rightColumn && coord.Y >= bottomRow && coord.Y <= topRow;
    }

    public void UpdateMudTile(Vector2 coord)
    {
        if (_mudTiles.Remove(coord, out var old)) old.Destroy();
        if (_mud.GetMudLevel(coord) is not (> 0 and var level) || Templates.Find($"RackArt/Hazard_Mud_0{level}") is not { } template) return;
        var tile = template.Copy(_view.BackgroundObject);
        tile.LocalScale = Vector3.One;
        tile.LocalPosition = new Vector3(coord, TileDepth);
        tile.LocalRotation = Quaternion.Identity;
        tile.IsActive = _visible;
        _mudTiles.Add(coord, tile);
    }

    protected override void OnDestroyed()
    {
        base.OnDestroyed();
        _mud.Changed -= OnMudChanged;
        _view.Rack.Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        _view.Rack.Notifications.RackTransitionOutStarted -= OnRackTransitionOutStarted;
    }

    private void OnMudChanged(Vector2 coord, bool isHit)
    {
        UpdateMudTile(coord);
        if (isHit)
            _view.Particle.OrNull()?.Play(_mud.GetMudLevel(coord) < 1 ? RackParticle.PoolType.Particles_Mud : RackParticle.PoolType.Particles_Mud2, coord);
    }

    private void OnRackTransitionInComplete()
    {
        _view.Rack.Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        StartRoutine(FadeInMud());
    }

    private void OnRackTransitionOutStarted()
    {
        _view.Rack.Notifications.RackTransitionOutStarted -= OnRackTransitionOutStarted;
        StartRoutine(FadeOutMud());
    }

    private IEnumerator FadeInMud()
    {
        _visible = true;
        foreach (var (coord, tile) in _mudTiles) tile.IsActive = _view.IsCoordVisible((int)coord.X, (int)coord.Y);
        var fading = FindPictures();
        for (var shown = 0f; shown <= 1;)
        {
            shown += Time.deltaTime * FadeSpeed;
            SetOpacity(fading, shown);
            yield return null;
        }
    }

    private IEnumerator FadeOutMud()
    {
        var fading = FindPictures();
        for (var hidden = 0f; hidden <= 1;)
        {
            hidden += Time.deltaTime * FadeSpeed;
            SetOpacity(fading, 1 - hidden);
            yield return null;
        }

        _visible = false;
        foreach (var sprite in fading)
            if (sprite.Exists()) sprite.Object.IsActive = false;
    }

    private List<SpriteRenderer> FindPictures() =>
        [.. _mudTiles.Values.Where(static tile => tile.IsActive).Select(static tile => tile.Get<SpriteRenderer>()).OfType<SpriteRenderer>()];

    private static void SetOpacity(List<SpriteRenderer> sprites, float opacity)
    {
        foreach (var sprite in sprites)
            if (sprite.Exists()) sprite.Tint = Color.White with { A = Math.Clamp(opacity, 0, 1) };
    }
}
