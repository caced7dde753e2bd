namespace CoreRack;

/// <summary>The player pulls a slingshot towards a neighbour and sees what it will take; letting go shoots the other way.</summary>
public sealed class RackInputSlingShotDragState : RackInputState
{
    /// <summary>The angle at which it stands for a shot straight up; the others follow clockwise.</summary>
    private const int AngleUp = 17;

    private RackPieceSlingShot? _touchedSlingShotPiece;
    private SlingShotAim? _aim;
    private bool _isVeiled;

    /// <summary>Where the finger is.</summary>
    public Vector2 LastTouch { get; private set; }

    public override bool RecordsTouches => true;

    public override void InputTouch(int x, int y)
    {
        if (rack.ActionManager.activeActions.Count > 0) return;
        rack.Finger.ResetIdleTimer();
        var cell = new Vector2(x, y);
        if (_touchedSlingShotPiece == null)
        {
            if (rack.GetPiece(cell) is not RackPieceSlingShot touched || !rack.AllowsTouch(cell, true)) return;
            (_touchedSlingShotPiece, LastTouch) = (touched, cell);
            rack.InputLog.OrNull()?.AddTouchToInputLog(x, y);
            return;
        }

        if (cell == LastTouch || !IsAllowed(cell)) return;
        LastTouch = cell;
        rack.InputLog.OrNull()?.AddTouchToInputLog(x, y);
        var direction = _touchedSlingShotPiece.Position - cell;
        if (direction == Vector2.Zero) Release();
        else if (MathF.Max(MathF.Abs(direction.X), MathF.Abs(direction.Y)) == 1) Pull(_touchedSlingShotPiece, direction);
    }

    public override void InputAccept()
    {
        var isShot = _aim is { HitsNothing: false } && LastTouch != _touchedSlingShotPiece?.Position;
        if (isShot) RackActionSlingShot.QueueAction(rack, null, _aim!, _isVeiled);
        else Release();
        _touchedSlingShotPiece = null;
        if (rack.Exists()) rack.EndOfTurn(isShot, false);
    }

    /// <summary>The finger is lost: nothing is shot.</summary>
    public override void InputCancel()
    {
        Release();
        _touchedSlingShotPiece = null;
    }

    protected override void OnDestroyed()
    {
        if (_touchedSlingShotPiece != null) Release();
        base.OnDestroyed();
    }

    private bool IsAllowed(Vector2 cell) => rack.AllowsTouch(cell, false) || Host.Lessons?.ScrimList.Contains(cell) == true;

    private void Pull(RackPieceSlingShot slingshot, Vector2 direction)
    {
        _aim = new SlingShotAim(rack, slingshot, direction);
        slingshot.Turn(AngleUp - MathF.Round(MathF.Atan2(direction.X, direction.Y) * 180 / MathF.PI));
        Notifications.RaiseAudio("SlingShotPulled");
        if (DisableGraphics || Host.Lessons is not { } tutorial) return;
        _isVeiled = true;
        tutorial.ScrimList.Clear();
        foreach (var piece in _aim.Hits.Concat(_aim.Blast))
            if (piece.IsVisibleFruit && !tutorial.ScrimList.Contains(piece.Position)) tutorial.ScrimList.Add(piece.Position);
        rack.Signs.RaiseVeiled(true);
    }

    /// <summary>It stands as before, and the whole board is seen.</summary>
    private void Release()
    {
        _aim = null;
        _touchedSlingShotPiece?.Turn(null);
        if (_isVeiled) rack.OrNull()?.Signs.RaiseVeiled(false);
        _isVeiled = false;
    }
}
