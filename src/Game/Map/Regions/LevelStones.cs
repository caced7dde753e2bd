/// <summary>
/// The levels of a region, as stones along its way. They are buttons like all others, and move with the land; Marzel stands at the one whose turn it is.
/// </summary>
public sealed class LevelStones : Component
{
    private const float Size = .78f;

    /// <summary>So far before the stone he stands.</summary>
    private const float Beside = 84;

    private const int Depth = -10; // below all that the HUD shows

    /// <summary>Where he stood when the player was on the map last.</summary>
    private static (string Region, int Level) _lastSeen = ("", 0);

    public string Region = "";
    public SceneObject Marzel = null!;

    private readonly List<LevelNode> _stones = [];
    private SceneObject? _mouth;
    private MapStoryteller _marzel = null!;

    /// <summary>The stone to which he walks as soon as the player sees it.</summary>
    private float _goal;
    private SceneObject? _row;
    private RegionCamera _camera = null!;
    private SceneObject? _selected;
    private ProtoArcadeLevel? _wish;

    /// <summary>What Marzel says stands there.</summary>
    public SceneObject? Mouth => _mouth.OrNull();

    protected override void OnFirstRun()
    {
        _camera = Object.GetBelow<RegionCamera>()!;
        if (!JXUIManager.HasLoaded || DevLoadingManager.getRegions()?.FirstOrDefault(region => region.id == Region)?.levels is not { Length: > 0 } levels)
            return;
        _row = JXUIManager.Instance!.Object.AddChild("LevelStones", static row => row.Add<Panel>(static panel => panel.Depth = Depth));
        var current = GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel();
        for (var i = 0; i < levels.Length; i++)
        {
            var stone = LevelNode.Build(_row).Get<LevelNode>()!;
            var x = RegionPlan.PlaceOf(i, levels.Length);
            stone.Setup(levels[i], false, levels[i] == current);
            stone.Object.LocalPosition = new(x - RegionPlan.Width / 2, RegionPlan.Height / 2 - RegionPlan.WayAt(x), 0);
            stone.Object.LocalScale = new(Size);
            stone.NodeButton.Object.Add<UiEvents>(events => events.Dragged += delta => _camera.Pull(delta.X));
            _stones.Add(stone);
        }

        var here = Math.Max(0, Array.IndexOf(levels, current));
        if (current != null && Array.IndexOf(levels, current) < 0 && GameProgressManager.Instance!.GetLevelUnlocked(levels[^1])) here = levels.Length - 1;
        var start = _lastSeen.Region == Region ? Math.Min(_lastSeen.Level, here) : here;
        _lastSeen = (Region, here);
        (_marzel, _goal) = (Marzel.Get<MapStoryteller>()!, RegionPlan.PlaceOf(here, levels.Length));
        _marzel.StandAt(RegionPlan.PlaceOf(start, levels.Length) - Beside);
        _mouth = _row.AddChild("Mouth");
        _camera.Get<MapCameraManager>()!.SetCameraPositionX(RegionPlan.At(RegionPlan.PlaceOf(start, levels.Length), 0).X);
        UIGameNotifications.LevelNodePressed += OnPressed;
        Follow();
    }

    protected override void OnLateFrame()
    {
        Follow();
        OpenWish();
        if (_goal > 0 && MapState.Instance.OrNull()?.IsCurrentState() == true)
        {
            if (_marzel.WalkTo(_goal - Beside)) _camera.TravelTo(RegionPlan.At(_goal, 0).X);
            _goal = 0;
        }

        if (UiKeys.Selected == _selected) return;
        _selected = UiKeys.Selected;
        if (UiKeys.AreUsed && _stones.Find(stone => stone.NodeButton.Object == _selected) is { } stone)
            _camera.TravelTo(stone.Object.LocalPosition.X / SpriteRenderer.CellUnits);
    }

    protected override void OnEnabled()
    {
        if (_row.Exists()) _row.IsActive = true;
    }

    protected override void OnDisabled()
    {
        if (_row.Exists()) _row.IsActive = false;
    }

    protected override void OnDestroyed()
    {
        UIGameNotifications.LevelNodePressed -= OnPressed;
        if (_row.Exists()) _row.Destroy();
    }

    private void Follow()
    {
        if (!_row.Exists()) return;
        var scale = UiRoot.ScreenSize.Y / RegionPlan.Height;
        _row.LocalScale = new(scale);
        if (_mouth.Exists()) _mouth.LocalPosition = Marzel.LocalPosition * SpriteRenderer.CellUnits + new Vector3(200, 190, 0);
        _row.LocalPosition = new(-_camera.Object.Position.X * SpriteRenderer.CellUnits * scale, 0, 0);
    }

    /// <summary>The row of levels has nodes of its own, and answers for them.</summary>
    private void OnPressed(ProtoArcadeLevel level, bool isLocked)
    {
        if (World.Get<LevelNodesBarDialog>() is null or { IsLeaving: true }) _wish = level; // the row may still be on its way out
    }

    private void OpenWish()
    {
        if (_wish is not { } level || MapState.Instance.OrNull()?.IsCurrentState() != true) return;
        _wish = null;
        LevelNodesBarState.PushState(bar => bar.StartingLevel = level);
    }
}
