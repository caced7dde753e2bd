using System.Collections;

namespace CoreRack;

/// <summary>The pictures of the mud. They come when the board has flown in, and go before it flies out.</summary>
public partial class RackFeatureMud
{
    private const float FadeSpeed = 4;
    private const float TileDepth = -4.02f;

    private readonly Dictionary<Vector2, SceneObject> _mudTiles = [];
    private bool _visible;

    public IReadOnlyDictionary<Vector2, SceneObject> Tiles => _mudTiles;

    public void PopulateMudTiles()
    {
        _visible = true;
        if (rack.RackView.OrNull() is { HasRackIntro: true })
        {
            rack.Notifications.RackTransitionInCompleted += OnRackTransitionInComplete;
            _visible = false;
        }

        if (rack.RackView.OrNull() is { HasRackOutro: true }) rack.Notifications.RackTransitionOutStarted += OnRackTransitionOutStarted;
        foreach (var (coord, level) in _mud.ToArray()) AddMudTile(coord, level);
    }

    public void UpdateMudTile(Vector2 coord, int level)
    {
        if (_mudTiles.Remove(coord, out var tile)) tile.Destroy();
        if (level > 0) AddMudTile(coord, level);
    }

    public void AddMudTile(Vector2 coord, int level)
    {
        if (rack.DisableGraphics) return;
        if (_mudTiles.ContainsKey(coord))
        {
            UpdateMudTile(coord, level);
            return;
        }

        if (level is < 1 or > MAX_LEVEL || Templates.Find($"RackArt/Hazard_Mud_0{level}") is not { } template) return;
        var tile = template.Copy(rack.RackView.BackgroundObject);
        tile.LocalScale = Vector3.One;
        tile.LocalPosition = new Vector3(coord, TileDepth);
        tile.LocalRotation = Quaternion.Identity;
        tile.IsActive = _visible;
        _mudTiles.Add(coord, tile);
    }

    /// <summary>The board has scrolled.</summary>
    public void UpdateVisibleTiles(int bottomRow, int topRow, int leftColumn, int rightColumn)
    {
        foreach (var (coord, tile) in _mudTiles)
            tile.IsActive = _visible && coord.X >= leftColumn && coord.X <= rightColumn && coord.Y >= bottomRow && coord.Y <= topRow;
    }

    private void OnRackTransitionInComplete()
    {
        rack.Notifications.RackTransitionInCompleted -= OnRackTransitionInComplete;
        if (!_rack.Exists()) _rack = rack;
        if (_rack.Exists()) _rack.StartRoutine(FadeInMud());
    }

    private void OnRackTransitionOutStarted()
    {
        rack.Notifications.RackTransitionOutStarted -= OnRackTransitionOutStarted;
        if (_rack.Exists()) _rack.StartRoutine(FadeOutMud());
    }

    private IEnumerator FadeInMud()
    {
        _visible = true;
        foreach (var (coord, tile) in _mudTiles) tile.IsActive = rack.RackView.OrNull()?.IsCoordVisible((int)coord.X, (int)coord.Y) == true;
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

    private List<SpriteRenderer> FindPictures() => [.. _mudTiles.Values.Where(static tile => tile.IsActive).Select(static tile => tile.Get<SpriteRenderer>()).OfType<SpriteRenderer>()];

    private static void SetOpacity(List<SpriteRenderer> sprites, float opacity)
    {
        foreach (var sprite in sprites)
            if (sprite.Exists()) sprite.Tint = Color.White with { A = Math.Clamp(opacity, 0, 1) };
    }
}
