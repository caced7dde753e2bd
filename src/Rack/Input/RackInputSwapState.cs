namespace CoreRack;

/// <summary>A press on a piece and a short drag towards a neighbour swap the two; two quick taps set some specials off.</summary>
public sealed class RackInputSwapState : RackInputState
{
    private const float DOUBLE_TAP_TIME = 0.3f;

    /// <summary>In cells, from where the finger came down.</summary>
    private const float _dragTileDistanceThreshold = 0.35f;

    private bool _touchDown;
    private float _lastTapTime;
    private Vector2 _lastSelectionCoord;

    /// <summary>What this press has selected: a piece, and for a moment its neighbour.</summary>
    public List<Vector2> Selection { get; private set; } = [];

    /// <summary>Only what was selected is recorded: a replay has no finger whose way could say what a touch meant.</summary>
    public override bool RecordsTouches => true;

    public override void OnEnterState()
    {
        Init();
        IsEnabled = true;
        _lastSelectionCoord = Vector2.Zero;
    }

    public override List<Vector2> GetSelectionPoints() => Selection;

    public override bool IsCaptured() => Selection.Count > 0;

    /// <summary>The next tap is a first one.</summary>
    public override void InputCancel() => _lastTapTime = float.NegativeInfinity;

    public override void InputAccept()
    {
        _touchDown = false;
        if (Selection.Count == 0) return;
        rack.Signs.RaiseChoiceUndone();
        Selection.Clear();
    }

    public override void InputTouch(int x, int y)
    {
        if (rack.ActionManager.GetCountActiveActions<RackActionExecuteSwap>() > 0) return;
        var finger = rack.Finger.Places;
        if (Selection.Count == 0 && finger.Count > 1) return; // the press began elsewhere
        var cell = new Vector2(x, y);
        if (_touchDown && Selection.Count == 1 && finger.Count > 0 && !TryFindNeighbor(finger[^1] - finger[0], out cell)) return;

        var piece = rack.GetPiece(cell);
        if (!IsSelectable(cell, piece)) return;
        var now = Time.time;
        if (cell == _lastSelectionCoord && piece is { _isSpecialDoubleTappable: true })
        {
            if (now - _lastTapTime <= DOUBLE_TAP_TIME) ExecuteDoubleTap(cell);
            else rack.InputLog.OrNull()?.InputCancel(); // a replay, which doesn't pause, would take it for the second of two quick taps
        }

        _lastSelectionCoord = cell;
        _lastTapTime = now;
        _touchDown = true;
        if (Selection.Count > 1 || Selection.Count == 1 && Vector2.DistanceSquared(Selection[0], cell) is < 1 or >= 2) return;

        if (Selection.Count == 0) rack.Signs.RaiseCellChosen(cell);
        Selection.Add(cell);
        rack.InputLog.OrNull()?.AddTouchToInputLog((int)cell.X, (int)cell.Y);
        if (Selection.Count < 2) return;
        rack.Signs.RaiseShaken(cell, FruitEffects.ShakeStyle.RackRequest);
        ExecuteSwap();
        rack.Signs.RaiseChoiceUndone();
        Selection.Clear();
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        Init();
    }

    private void Init()
    {
        Selection = [];
        _touchDown = false;
    }

    /// <summary>The neighbour of the selected piece towards which the finger goes; false while it has hardly moved.</summary>
    private bool TryFindNeighbor(Vector2 way, out Vector2 cell)
    {
        cell = new Vector2((int)Selection[0].X, (int)Selection[0].Y);
        if (way.Length() < _dragTileDistanceThreshold) return false;
        cell += MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector2(way.X > 0 ? 1 : -1, 0) : new Vector2(0, way.Y > 0 ? 1 : -1);
        return true;
    }

    private bool IsSelectable(Vector2 cell, RackPiece? piece)
    {
        if (piece == null)
        {
            // A piece can be moved into an empty cell that can be seen.
            if (Selection.Count != 1 || !rack.CoordIsOnScreen((int)cell.X, (int)cell.Y)) return false;
        }
        else if (!piece.IsSwappable() && !piece.isPieceWildcard || rack.IsScrollingEnabled && !piece.IsVisibleFruit)
        {
            return false;
        }

        return rack.GetCell(cell) is { } found && !found.IsFallThroughOrOOB() && rack.AllowsTouch(cell, Selection.Count == 0) && rack.IsCoordPlayable(cell);
    }

    private void ExecuteSwap()
    {
        Host.SaveMove("swap", Selection);
        if (rack.RackDef.GetFeature<RackFeatureRope>() is { IsEnabled: true } rope && rope.BlockedByDivider(Selection[0], Selection[1]))
            RackActionRopeBounce.QueueAction(rack, null, Selection[0], Selection[1]);
        else
            rack.ActionManager.Queue(new RackActionExecuteSwap(Selection[0], Selection[1]));
    }

    private void ExecuteDoubleTap(Vector2 cell) => RackActionExecuteDoubleTap.QueueAction(rack, null, cell);
}
