/// <summary>The levels of a region, as stones along its way. They are buttons like all others, and move with the land; Marzel stands at the one whose turn it is.</summary>
public sealed class LevelStones : Component
{
    private const float Size = .78f;
    private const int Depth = -10; // below all that the HUD shows

    public string Region = "";
    public SceneObject Marzel = null!;

    private readonly List<LevelNode> _stones = [];
    private SceneObject? _mouth;
    private SceneObject? _row;
    private RegionCamera _camera = null!;
    private SceneObject? _selected;

    /// <summary>What Marzel says stands there.</summary>
    public SceneObject? Mouth => _mouth.OrNull();

    protected override void OnFirstRun()
    {
        _camera = Object.GetBelow<RegionCamera>()!;
        if (!JXUIManager.HasLoaded || DevLoadingManager.getRegions()?.FirstOrDefault(region => region.id == Region)?.levels is not { Length: > 0 } levels) return;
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
        var place = RegionPlan.PlaceOf(here, levels.Length);
        Marzel.LocalPosition = RegionPlan.At(place - 84, RegionPlan.WayAt(place - 84) + 6, -.001f);
        _mouth = _row.AddChild("Mouth", mouth => mouth.LocalPosition = Marzel.LocalPosition * SpriteRenderer.CellUnits + new Vector3(200, 190, 0));
        _camera.Get<MapCameraManager>()!.SetCameraPositionX(RegionPlan.At(place, 0).X);
        UIGameNotifications.LevelNodePressed += OnPressed;
        Follow();
    }

    protected override void OnLateFrame()
    {
        Follow();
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
        _row.LocalPosition = new(-_camera.Object.Position.X * SpriteRenderer.CellUnits * scale, 0, 0);
    }

    /// <summary>The row of levels has nodes of its own, and answers for them.</summary>
    private static void OnPressed(ProtoArcadeLevel level, bool isLocked)
    {
        if (MapState.Instance.OrNull()?.IsCurrentState() == true) LevelNodesBarState.PushState(bar => bar.StartingLevel = level);
    }
}
