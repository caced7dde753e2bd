namespace CoreRack;

/// <summary>The chutes above the cells into which they pour. Once the board stands they are there.</summary>
[ShownOnBoard(typeof(RackFeatureSpawners))]
public sealed class ChuteWindows : RackPicture
{
    /// <summary>So far above its cell a chute ends; higher up it hides what falls through it.</summary>
    private const float Mouth = .55f;

    private readonly Dictionary<Vector2, RackSpawnerIndicator> _chutes = [];
    private RackFeatureSpawners _feature = null!;
    private SceneObject? _container;
    private bool _isScrolling;

    protected override void OnCreated()
    {
        _feature = rack.RackDef.GetFeature<RackFeatureSpawners>()!;
        if (_feature.CellSpawnerDefs.Count == 0) return;
        Notifications.RackTransitionInCompleted += Build;
        Notifications.RackTransitionOutStarted += Remove;
        Notifications.PanelChanged += Refresh;
        Notifications.RevealCells += Refresh;
        Notifications.ScrollingStarted += OnScrollStarted;
        Notifications.ScrollCompleted += OnScrollCompleted;
        Notifications.EndTurn += OnEndTurn;
        rack.Signs.ChuteOpened += Open;
    }

    protected override void OnDestroyed()
    {
        Notifications.RackTransitionInCompleted -= Build;
        Notifications.RackTransitionOutStarted -= Remove;
        Notifications.PanelChanged -= Refresh;
        Notifications.RevealCells -= Refresh;
        Notifications.ScrollingStarted -= OnScrollStarted;
        Notifications.ScrollCompleted -= OnScrollCompleted;
        Notifications.EndTurn -= OnEndTurn;
        Remove();
        base.OnDestroyed();
    }

    private void Build()
    {
        Notifications.RackTransitionInCompleted -= Build;
        if (StandingMarks.MakeRoot(rack, "SpawnerIndicators") is not { } container) return;
        _container = container;
        foreach (var (cell, index) in _feature.CellSpawnerDefs)
            if (_feature.SpawnerDefs[index] is { indicator.Length: > 0 } spawner)
                _chutes[cell] = RackSpawnerIndicator.Build(container, _feature, cell, spawner);
        Refresh();
    }

    private void Remove()
    {
        _container.OrNull()?.Destroy();
        _chutes.Clear();
    }

    /// <summary>A new piece sets off there: the chute lets go of what it showed.</summary>
    private void Open(Vector2 cell, RackPiece piece)
    {
        if (_chutes.GetValueOrDefault(cell).OrNull() is not { } chute || piece.fruit.OrNull() is not { } fruit) return;
        fruit.spawnerClip = cell.Y + Mouth;
        if (!_feature.ShowsNextPiece(cell)) return;
        fruit.IsCascadingFromCustomSpawner = true;
        chute.FadeOutIndicator();
    }

    private void OnScrollStarted() => SetScrolling(true);

    private void OnScrollCompleted() => SetScrolling(false);

    private void SetScrolling(bool isScrolling)
    {
        _isScrolling = isScrolling;
        Refresh();
    }

    private void Refresh()
    {
        foreach (var (cell, chute) in _chutes)
            if (chute.Exists())
                chute.Object.IsActive = !_isScrolling
                    && rack.Exists()
                    && rack.IsOnCurrentPanel(cell)
                    && rack.IsCoordPlayable(cell)
                    && rack.IsCoordVisible((int)cell.X, (int)cell.Y);
    }

    private void OnEndTurn(bool usedMove)
    {
        foreach (var chute in _chutes.Values) chute.OrNull()?.OnEndTurn();
    }
}
