namespace CoreRack;

/// <summary>
/// The player draws a line through fruit of one colour: from a crate, or, in levels that are played so, from anywhere. When he lets go, the line is
/// played; one that can't be costs nothing.
/// </summary>
public sealed partial class RackInputDragState : RackInputState
{
    private const string FTUE_LEVEL_NAME = "14";
    private const int ShortestLine = 2;
    private const int ShortestOfDragOnly = 3;
    private const float NearFirst = 0.5f;

    private DragPrizedFruitSystem _pfSystem = null!;

    /// <summary>The player has followed a hint: he needs no more of them.</summary>
    private bool disableHint;

    /// <summary>The line began on a super crate.</summary>
    public bool IsSuperCrate { get; private set; }

    /// <summary>The line began on a crate with boots.</summary>
    public bool IsMovableDragger { get; private set; }

    private RackSelection Selection => rack.Selection;

    private bool isPlayable => rack.isDragOnlyLevel() ? Selection.Count >= ShortestOfDragOnly : Selection.IsPlayable;

    private int SelectedFruitCount => Selection.Points.Count(point =>
        rack.GetPiece(point) is { isPieceFruit: true } or { isPieceBarrel: true } or { isPieceDrop: true } or { isPieceColorize: true });

    /// <summary>Only what changed the line is recorded: a replay, which waits for the board, would take what came too early.</summary>
    public override bool RecordsTouches => true;

    public override void OnEnterState()
    {
        base.OnEnterState();
        _pfSystem = new DragPrizedFruitSystem(rack);
        _removedSplitters.Clear();
        _removedPrizedFruit.Clear();
        _superCrateSplitter = null;
    }

    public override void InputTouch(int x, int y)
    {
        var cell = new Vector2(x, y);
        rack.Finger.ResetIdleTimer();
        if (rack.Hints.OrNull() is { IsDragHintShown: true } hints)
        {
            disableHint |= hints.IsCoordinateHinted(cell);
            hints.ResetDraggerHint();
        }

        if (Selection.IsClear)
        {
            if (rack.ActionManager.activeActions.Count > 0) return;
            IsSuperCrate = rack.GetPiece(cell) is { isPieceSuperCrate: true };
            IsMovableDragger = rack.GetPiece(cell) is { isPieceMovableDragger: true };
        }

        if (rack.GetPiece(cell) is not { } piece || !CanTouch(cell, piece)) return;
        rack.Signs.RaiseLineBegun();
        if (CanOnlyShrink())
        {
            if (!Selection.OkToRemove(cell)) return;
            Selection.UndoOne();
            FollowUndo();
        }
        else
        {
            if (!Selection.TryAdd(cell)) return;
            FollowUndo();
            if (!IsSuperCrate && !IsMovableDragger) _pfSystem.ProcessDraggedPrizedFruits();
            if (!Selection.Undone && Selection.Count > 1 && IsSuperCrate) TakeSpecial();
        }

        rack.InputLog.OrNull()?.AddTouchToInputLog(x, y);
        rack.Signs.RaiseLineCounted(IsMovableDragger ? 0 : SelectedFruitCount);
        PingSelection(true);
    }

    /// <summary>
    /// The finger has come back to where it began, though not near enough to be noticed. It counts as a touch there, so that a recording knows of it.
    /// </summary>
    public bool HasTappedBack(Vector2 finger)
    {
        if (Selection.Count != 2) return false;
        var left = finger - Selection.Points[0];
        return MathF.Abs(left.X) <= NearFirst && MathF.Abs(left.Y) <= NearFirst;
    }

    public override void InputAccept()
    {
        if (Selection.IsClear) return;
        rack.Signs.RaiseLineCounted(0);
        rack.Signs.RaiseDragEnded();
        rack.ClearCellIndicators();
        var taught = Host.Lessons?.NumDragPoints ?? 0;
        if (Selection.Count < (taught > 0 ? taught : ShortestLine))
        {
            RemoveSuperCrateSplitter();
            if (taught <= 0) ExplainLines();
            Refuse();
        }
        else if (isPlayable)
        {
            Play();
        }
        else
        {
            ExplainLines();
            Refuse();
        }
    }

    public override void InputCancel() => rack.Signs.RaiseLineCounted(0);

    /// <summary>No line was played: whatever the player saw of it goes, and the turn ends without a move.</summary>
    public void InputAcceptComplete(bool moved)
    {
        if (IsMovableDragger || disableHint || rack.Hints.OrNull()?.DisplayDragHint() != true)
        {
            GiveBackSpecials(true);
            rack.Signs.RaiseChoiceUndone(Selection.Count);
            rack.Signs.RaiseChoiceEnded();
            Selection.Clear();
            rack.SplitterSystem?.UpdateFromSelection(moved, !IsMovableDragger);
            _pfSystem.ProcessDraggedPrizedFruits();
            rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Selection));
            rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Splitter));
        }

        rack.EndOfTurn(moved, false);
    }

    protected override void OnDestroyed()
    {
        StopAllRoutines();
        if (rack.Exists())
        {
            rack.Signs.RaiseLineCounted(0);
            if (!Selection.IsClear) Refuse();
        }

        base.OnDestroyed();
    }

    private bool CanTouch(Vector2 cell, RackPiece piece)
    {
        if (piece.WasTriggered || !piece.IsDraggable() || piece is RackPieceElectricPost) return false;
        if (rack.IsScrollingEnabled && !piece.IsVisibleFruit) return false;
        if (piece.isPieceDragger && piece.isPieceMovableDragger != IsMovableDragger) return false;
        if (piece.IsFalling) return false;
        return rack.AllowsTouch(cell, Selection.IsClear) || !Selection.IsClear && Host.Lessons?.ScrimList.Contains(cell) != false;
    }

    /// <summary>What ends a line has joined it.</summary>
    private bool CanOnlyShrink() => Selection.Count > 1
        && (rack.GetPiece(Selection.Points[1]) is { isPieceDragger: true } || Selection.Last is { isPieceBarrel: true } or { isPieceMovableDragger: true });

    private void FollowUndo()
    {
        if (Selection.UndonePiece is not { } undone) return;
        rack.Signs.RaisePieceSwungBack(undone);
        if (!IsSuperCrate) return;
        undone.RemoveSplitterModifier(false);
        GiveBackSpecials(false);
        AddSuperCrateSplitter();
    }

    private void PingSelection(bool isDrag)
    {
        rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Selection));
        if (rack.SplitterSystem?.UpdateFromSelection(isDrag, !IsMovableDragger) == true) rack.OnSwipingPing(new SwipingPingEventArgs(SwipingPingType.Splitter));
    }

    private void Play()
    {
        _pfSystem.HandleDragChainPrizedFruits();
        rack.Signs.RaiseLineEnded(true);
        Selection.First?.ResetCombo();
        rack.GetPiece(Selection.Points[1])?.ResetCombo();
        rack.OnGamePing(new GamePingEventArgs(GamePingType.SelectionComplete));
        Notifications.RaiseSwipeCompleted();
        _removedSplitters.Clear();
        _removedPrizedFruit.Clear();
        _superCrateSplitter = null;
        Host.SaveMove("drag", Selection.Points);
        rack.ActionManager.QueueAction<RackActionPlayDrag>(null, Selection.Points);
        rack.Signs.RaiseChoiceEnded();
        Selection.Clear();
    }

    /// <summary>Whoever hasn't drawn one yet may have wanted to swap. A tap means nothing.</summary>
    private void ExplainLines()
    {
        if (!rack.isDragOnlyLevel() || rack.MoveCount > 0 && rack.RackDef.Level?.name != FTUE_LEVEL_NAME) return;
        var hasMoved = Selection.Count > 1 || rack.Finger.Places is [.., var finger] && Vector2.Distance(finger, Selection.Points[0]) > NearFirst;
        if (hasMoved) ModalDialog.DoModal<SwapInterruptPopup>();
    }

    private void Refuse()
    {
        rack.Signs.RaiseLineEnded(false);
        InputAcceptComplete(false);
    }
}
