/// <summary>Where things of the board find their goals on the screen.</summary>
public partial class GameHudControl
{
    private static readonly Vector2 MovesPlace = new(-3, 8);

    private readonly Dictionary<string, SceneObject?> _hudFlyToGoMap = [];
    private readonly Queue<RackTarget> _targetCollectQueue = new();
    private int _FlyToRefCount;

    /// <summary>
    /// What a piece flies to. It stands in the board's own world: for something that only the screens know, a mark is set where the player
    /// sees it.
    /// </summary>
    public SceneObject? GetFlyToTargetGO(string? name)
    {
        if (string.IsNullOrEmpty(name)) return null;
        if (_hudFlyToGoMap.GetValueOrDefault(name) is { } known && known.Exists()) return known;
        return _hudFlyToGoMap[name] = Object.Find(name) ?? FindInScene(name);
    }

    public SceneObject? GetFlyToTargetGO(int index) => GetFlyToTargetGO(GameHudClass.GetFlyToUIFromIndex(index));

    /// <summary>Its count has changed; it is shown when a piece arrives.</summary>
    public void QueueTargetCollect(RackTarget target)
    {
        _targetCollectQueue.Enqueue(target);
        if (target.AvatarName == "TellmarHand") GameNotifications.RaiseIncomingPlump();
    }

    /// <summary>Pieces on their way.</summary>
    public int GetFlyToRefCount() => _FlyToRefCount;

    public void SetFlyToRefCount(int count) => _FlyToRefCount = count;

    public Vector3 GetFrogGoalHudPositionOverride() => PlaceOfGoal(RackWinLose.EndCondition.Frogs);

    public Vector3 GetJitterbugGoalHudPosition() => PlaceOfGoal(RackWinLose.EndCondition.Bugs);

    public Vector3 GetBigMoverGoalHudPosition() => PlaceOfGoal(RackWinLose.EndCondition.BigMover);

    /// <summary>In cells of the board: where moves come from and go to.</summary>
    public Vector2 GetMovesGoalHudPosition()
    {
        var spawn = _ActiveHUD.OrNull()?.WinSequenceMovesHUD.OrNull()?.GetBelow<GameHUDWinSequenceMovesCounterViewModel>(true)?.HeroModeSpawnPos;
        if (spawn.Exists())
        {
            var place = CameraHelper.UISpaceToRackSpace(GameSession.Rack!, spawn.Position);
            return new Vector2(place.X, place.Y - 0.5f);
        }

        return MovesPlace + new Vector2(0, GameSession.RackView.OrNull()?.RackVisibleBottomRowIndex ?? 0);
    }

    public Vector3 GetPowerupHudPosition(Vector3 start) =>
        GameSession.Rack.OrNull() is { RackDef: { } rackDef } ? new(Math.Clamp(rackDef.PanelSize * rackDef.CurrentPanel, 0, 1000), 0, 0) : Vector3.Zero;

    private void OnRackItemFly(int foodIndex, RackPiece? piece) => _FlyToRefCount++;

    private void OnFruitConsumed(int foodIndex, RackPiece? piece)
    {
        if (_FlyToRefCount > 0) _FlyToRefCount--;
        _ActiveHUD.OrNull()?.OnFruitConsumed(foodIndex, _targetCollectQueue);
    }

    /// <summary>The number of a goal that is no fruit.</summary>
    private Vector3 PlaceOfGoal(RackWinLose.EndCondition goal) =>
        GameSession.Rack.OrNull()?.WinLose.FindWinCondition(goal) is { } condition
            ? GetFlyToTargetGO(condition._collectorIndex).OrNull()?.Position ?? Vector3.Zero
            : Vector3.Zero;

    private static SceneObject? FindInScene(string name)
    {
        var found = World.Roots.Select(root => root.Find(name)).FirstOrDefault(static thing => thing.Exists());
        if (!found.Exists() || Layers.Name(found.Layer) != UiRoot.LayerName) return found.OrNull();
        var (screen, world) = (UiCamera.Of(found.Layer)?.Camera, GameSession.RackView.OrNull()?.GameCamera);
        if (!screen.Exists() || !world.Exists()) return found;
        var mark = new SceneObject("CollectorTarget", found.Parent);
        mark.Position = world.ViewportToWorld(screen.WorldToViewport(found.Position)) with { Z = 0 };
        return mark;
    }
}
