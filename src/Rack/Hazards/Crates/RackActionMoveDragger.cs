/*
 * Walks a booted crate along the drawn cells and then settles it at the last one. DoAction
 * prepares the pieces on the way, waits for the walk, and then takes one of two ends: Meet when
 * the last piece is another booted crate, Stay otherwise. Both ends lead to the same collapse of
 * the board. The cells and both pieces are taken in InitParams, so that has to run before
 * DoAction.
 */
using System.Collections;

namespace CoreRack;

/// <summary>A crate with boots walks along the line that the player has drawn. If the other one waits at its end, both go, and all around them.</summary>
public sealed class RackActionMoveDragger : RackAction
{
    private const float ADD_PIECE_DELAY = 0.1f;
    private const float PRE_EXPLOSION_DELAY = 0.1f;
    private const float POST_EXPLOSION_DELAY = 0.2f;
    private const float StepTime = 0.1f;
    private const float SpecialsDelay = 0.25f;

    private List<Vector2> _dragCoords = [];
    private RackPiece? _lastPiece;
    private RackPieceDragger? _dragger;

    public static RackActionMoveDragger? QueueAction(Rack rack, RackAction? parent, List<Vector2> cells, RackPiece? lastPiece) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionMoveDragger>(parent, cells, lastPiece);

    public override void InitParams(object?[] args)
    {
        // A copy, so that later changes to the caller's list do not alter the walk.
        _dragCoords = args[0] is List<Vector2> cells ? [.. cells] : [];
        _lastPiece = args[1] as RackPiece;
        // Looked up before anything moves. It stays null if the first cell holds no crate, and
        // Stay then places nothing.
        if (_dragCoords.Count > 0) _dragger = rack.GetPiece(_dragCoords[0]) as RackPieceDragger;
    }

    protected override IEnumerator DoAction()
    {
        if (_dragCoords.Count > 0)
        {
            // This has to come before the walk, because it also sets the flags that the
            // walked-over pieces go off by.
            var delay = ReadyPieces() ? SpecialsDelay : 0;
            yield return WaitForActionToComplete(RackActionMoveFruitOnCoords.QueueAction(rack, this, _dragCoords, StepTime, true));
            if (_lastPiece is RackPieceMovableDragger partner) yield return Meet(partner);
            else yield return Stay();
            if (delay > 0) yield return new WaitForSeconds(delay);
            yield return WaitForAboveActionsToComplete();
            yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, true));
        }

        OnActionComplete();
    }

    /// <summary>Whatever lies on the way goes off when it is reached. True when there are specials among it.</summary>
    private bool ReadyPieces()
    {
        var hasSpecials = false;
        foreach (var cell in _dragCoords)
        {
            if (rack.GetPiece(cell) is not { } piece) continue;
            rack.Signs.RaisePieceReleased(piece, true);
            if (piece.isPiecePrizedFruit || piece.FrostCount > 0) piece.ForceTriggerInstantly = true;
            // Frost alone sets the flag above but earns no extra pause; only prized fruit and
            // splitters do.
            hasSpecials |= piece.isPiecePrizedFruit || piece.HasSplitter;
        }

        return hasSpecials;
    }

    private IEnumerator Stay()
    {
        if (_dragger == null) yield break;
        yield return new WaitForSeconds(ADD_PIECE_DELAY);
        var end = _dragCoords[^1];
        // The cell is emptied first, and the crate gets its new position before the board takes it
        // in again there.
        rack.PieceManager.RemovePieceAt(end, "");
        _dragger.Position = end;
        rack.PieceManager.AddRackPiece(end, _dragger);
    }

    private IEnumerator Meet(RackPieceMovableDragger partner)
    {
        // Only the walker goes at once. The partner stays as the centre of the explosion and is
        // removed after it.
        rack.PieceManager.RemovePiece(_dragger, "");
        _dragger?.Destroy(0);
        partner.Trigger(this, false);
        rack.PopCellMud(partner.Position);
        yield return rack.Signs.Play(new BootsMeeting(partner));
        yield return ExplodeAndCleanFruit(partner);
        // Raised last, when both are gone: RackFeatureMovableDraggers answers by taking two off
        // its set and may start the wait for the next.
        rack.Notifications.RaiseMovableDraggerPairCollected();
    }

    private IEnumerator ExplodeAndCleanFruit(RackPiece partner)
    {
        partner.StartDetonationEffect();
        var size = rack.RackDef.GetFeature<RackFeatureMovableDraggers>()?.GetExplosionSize() ?? RackFeatureMovableDraggers.DEFAULT_EXPLOSION_SIZE;
        yield return WaitForActionToComplete(
            RackActionExplodeFruit.QueueAction(rack, this, new Queue<RackPiece>([partner]), PRE_EXPLOSION_DELAY, POST_EXPLOSION_DELAY, size));
        partner.EndDetonationEffect();
        // Both actions need the partner's place, so they are queued before it is destroyed.
        RackActionCaptureTile.QueueAction(rack, null, partner.Position);
        RackActionUpdatePathTiles.QueueAction(rack, null, partner);
        rack.PieceManager.RemoveAndDestroyPiece(partner, "");
    }
}
