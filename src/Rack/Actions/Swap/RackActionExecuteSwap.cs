using System.Collections;

namespace CoreRack;

/// <summary>
/// The player's move: two pieces change places, specials combine, matches clear, and the turn ends. A swap that does
/// nothing is taken back and costs no move.
/// </summary>
public sealed partial class RackActionExecuteSwap(Vector2 from, Vector2 to) : RackAction
{
    private enum eStage
    {
        Stage_UserSwap = 0,
        Stage_FindMatches = 1,
        Stage_CheckForSupers = 2,
        Stage_ProcessMatches = 3,
        Stage_CheckSwapBack = 4,
        Stage_Complete = 5,
    }

    private RackPiece _fromPiece = null!;
    private RackPiece _toPiece = null!;

    /// <summary>A combination has made a match of the piece.</summary>
    private bool _fromMatch;
    private bool _toMatch;

    private List<PieceMatch>? _matches;
    private eStage _stage;
    private readonly List<Vector2> _selection = [from, to];
    private bool _validMove;
    private bool _initializationError;

    /// <summary>The pieces have changed places, so that they may have to change back.</summary>
    private bool _hasSwapped;

    /// <summary>The second cell is empty: something stands in it for the time of the move.</summary>
    private bool singlePieceSwap;

    internal override void Prepare()
    {
        // Without a piece in the first cell there is nothing to move. The flag makes CanBeExecuted
        // false before it touches _fromPiece, which is still null then.
        if (rack.GetPiece(from) is not { } piece)
        {
            _initializationError = true;
            return;
        }

        _fromPiece = piece;
        _toPiece = rack.GetPiece(to) ?? PlaceStandIn();
        if (_fromPiece.isPieceDragger || _toPiece.isPieceDragger) return;
        // Each piece learns its partner before anything moves. The flag is false for the piece
        // that starts the swap and true for the other.
        _fromPiece.SetComboPiece(_toPiece, false);
        _toPiece.SetComboPiece(_fromPiece, true);
    }

    public override bool CanBeExecuted() => !_initializationError && !_fromPiece.isPieceDragger && !_toPiece.isPieceDragger;

    public override void OnActionComplete()
    {
        base.OnActionComplete();
        // A refused swap passes here too, with _validMove false, so the end of turn learns of both
        // outcomes.
        rack.EndOfTurn(_validMove, false);
        rack.Notifications.RaiseBookmarkCompletedMove(false);
    }

    /// <summary>A rocket's launch blast asks whether a cell is part of the move.</summary>
    public bool ContainsPos(Vector2 coord)
    {
        if (_selection.Contains(coord)) return true;
        // Before a search, or after one that gave null, _matches is null and the comparison with
        // true yields false. Only the root cell of a match counts here, not its other pieces.
        return _matches?.Exists(match => match.Root?.Position == coord) == true;
    }

    protected override void Setup()
    {
        _stage = eStage.Stage_UserSwap;
        base.Setup();
    }

    protected override IEnumerator DoAction()
    {
        rack.Host.TogglePauseButtonEnabled(false, true);
        rack.Notifications.RaiseBookmarkUserMoved();
        rack.Signs.RaiseTrail(RackParticle.PoolType.Particles_SwapEffect, _fromPiece);
        while (_stage != eStage.Stage_Complete)
        {
            switch (_stage)
            {
                case eStage.Stage_UserSwap:
                    _hasSwapped = UserSwap();
                    yield return WaitForAboveActionsToComplete();
                    // Provisional: CheckSwapBack sets it to false again if the swap leads to
                    // nothing.
                    _validMove = _hasSwapped;
                    _stage = !_hasSwapped || IsSpecialSinglePieceAndNonSwappablePiece(_fromPiece, _toPiece)
                        ? eStage.Stage_CheckSwapBack
                        : eStage.Stage_CheckForSupers;
                    break;
                case eStage.Stage_CheckForSupers:
                    // A combination goes straight to processing, so FindMatches is not run for it.
                    _stage = CheckForSupers() ? eStage.Stage_ProcessMatches : eStage.Stage_FindMatches;
                    break;
                case eStage.Stage_FindMatches:
                    FindMatches();
                    _stage = _matches is { Count: > 0 } ? eStage.Stage_ProcessMatches : eStage.Stage_CheckSwapBack;
                    break;
                case eStage.Stage_ProcessMatches:
                    BeginMove();
                    RackActionProcessMatches.QueueAction(rack, this, _matches, true, false, true, false);
                    yield return WaitForAboveActionsToComplete();
                    // Awards given during the first pass can change what matches, so the same two
                    // cells are searched once more. This happens at most once per move, and the
                    // second pass is queued only if something is found.
                    if (rack.AwardsThisTurn != 0)
                    {
                        FindMatches();
                        if (_matches is { Count: > 0 })
                        {
                            RackActionProcessMatches.QueueAction(rack, this, _matches, true, false, false, false);
                            yield return WaitForAboveActionsToComplete();
                        }
                    }

                    if (!rack.isDragOnlyLevel()) rack.AwardPiecesThisTurn.Clear();
                    _stage = eStage.Stage_Complete;
                    break;
                case eStage.Stage_CheckSwapBack:
                    CheckSwapBack();
                    yield return WaitForAboveActionsToComplete();
                    RemoveStandIn();
                    _stage = eStage.Stage_Complete;
                    break;
            }
        }

        if (_validMove) rack.HourglassValidMoveHandler();
        rack.Host.BeginPowerupBatch();
        OnActionComplete();
    }

    /// <summary>False when the pieces can't change places; then nothing has happened.</summary>
    private bool UserSwap()
    {
        // The squared distance is 1 only for direct neighbours on whole coordinates: (2,3) and
        // (3,3) give 1, a diagonal gives 2, the same cell gives 0. These checks come before the
        // swap and the gravity change, so a refusal leaves both pieces in place.
        rack.LastCollapseActionCausedMove = false;
        if (Vector2.DistanceSquared(_fromPiece.Position, _toPiece.Position) != 1 || !_fromPiece.IsSwappable() || !_toPiece.IsSwappable()) return false;
        rack.DoSwapPieces(_fromPiece, _toPiece, true, true);
        if (rack.RackDef.GetFeature<RackFeatureDynamicGravity>() is { IsEnabled: true } gravity)
        {
            gravity.ChangeFlowDirection(gravity.CalculateSwapDirection(_fromPiece, _toPiece), false, false);
            // The seekers are sorted again only after the flow direction has changed.
            rack.RackDef.GetFeature<RackFeatureSeekers>()?.RefreshSort();
        }

        return true;
    }

    /// <summary>
    /// Replaces _matches with what the two cells give now, which also changes the answers of
    /// ContainsPos. The splitters are brought up to date first, so the search runs on their present
    /// state. Matches without either swapped piece get no motion.
    /// </summary>
    private void FindMatches()
    {
        rack.SplitterSystem?.UpdateFromSelection(false, true);
        rack.FullRackMatchDirty = false;
        _matches = rack.FindNewMatches(_selection);
        if (_matches == null) return;
        foreach (var match in _matches)
            if (match.Pieces.Contains(_fromPiece) || match.Pieces.Contains(_toPiece)) match.SetMotion(_fromPiece, _toPiece);
    }

    /// <summary>The move counts from here on.</summary>
    private void BeginMove()
    {
        rack.CountUserMove();
        rack.OnGamePing(new GamePingEventArgs(GamePingType.SelectionComplete));
        if (rack.Host.Lessons is { ScrimList: { } lit })
        {
            // A piece that a combination has already made a match of is passed over here.
            if (!_fromMatch) TakeFromScrim(lit, from, _fromPiece);
            if (!_toMatch) TakeFromScrim(lit, to, _toPiece);
        }

        RemoveStandIn();
        rack.CollapseCountThisTurn = 0;
        rack.Notifications.RaiseBeginTurn();
        rack._rackStats.ResetFirstMatch();
        rack.Notifications.RaiseRackMatchAdded();
    }

    private static void TakeFromScrim(List<Vector2> lit, Vector2 cell, RackPiece piece)
    {
        // Remove both tests and takes the cell out. A cell that was not lit raises no notification
        // and leaves the fruit as it is.
        if (!lit.Remove(cell)) return;
        piece._rack.Notifications.RaiseRackScrimChanged();
        piece.fruit.OrNull()?.StepBehindVeil();
    }

    private void CheckSwapBack()
    {
        // Every way into this method ends as a move that is not valid, even when there is nothing
        // to undo.
        _validMove = false;
        if (!_hasSwapped) return;
        // A special single piece with a non-swappable partner is changed back without asking for a
        // super type. For others, a super type found at the two cells leaves the pieces in their
        // new places.
        if (!IsSpecialSinglePieceAndNonSwappablePiece(_fromPiece, _toPiece) && CheckSuperType(_fromPiece.Position, _toPiece.Position) != Supertypes.None)
            return;
        rack.ErrorMovesCount++;
        rack.DoSwapPieces(_fromPiece, _toPiece, true, false);
        rack.SplitterSystem?.UpdateFromSelection(false, true);
    }

    /// <summary>
    /// Called only when the second cell is empty, so that the rest of the move can work with two
    /// pieces. The flag set here is what lets RemoveStandIn destroy _toPiece; a real piece is never
    /// taken by it.
    /// </summary>
    private RackPiece PlaceStandIn()
    {
        singlePieceSwap = true;
        var piece = RackPieceFruit.CreatePiece(rack, (int)to.X, (int)to.Y, null, 0);
        piece.FoodIndex = -1;
        rack.PieceManager.AddRackPiece(to, piece);
        rack.Show(piece);
        return piece;
    }

    private void RemoveStandIn()
    {
        if (!singlePieceSwap) return;
        // Cleared before the removal, so a second call does nothing.
        singlePieceSwap = false;
        rack.PieceManager.RemoveAndDestroyPiece(_toPiece, "");
    }
}
