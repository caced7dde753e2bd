using System.Collections;

namespace CoreRack;

/// <summary>Sets one piece off after a while: its splitter fires, its frost breaks, or it goes off itself.</summary>
public sealed class RackActionTriggerPiece(RackPiece piece, float preDelay, float postDelay, bool isDragChain) : RackAction
{
    public static RackActionTriggerPiece? QueueAction(RackAction? parentAction, RackPiece piece, float preDelay, float postDelay, bool isDragChain) =>
        piece._rack.OrNull()?.ActionManager.Queue(new RackActionTriggerPiece(piece, preDelay, postDelay, isDragChain), parentAction);

    protected override IEnumerator DoAction()
    {
        // A neighbour may have set it off meanwhile: the board doesn't wait for a burst that has been.
        for (var delay = preDelay; delay > 0 && piece is not RackPiecePrizedFruit { HasBurst: true }; delay -= Time.deltaTime) yield return null;
        if (piece.fruit.Exists())
        {
            if (piece.GetSplitter is { CanFire: true }) piece.FireSplitter();
            if (!piece.BreakFrostIfPresent() || piece.ForceTriggerInstantly) Trigger();
            if (postDelay > 0) yield return new WaitForSeconds(postDelay);
        }

        OnActionComplete();
    }

    private void Trigger()
    {
        piece.ScorePiece();
        if (piece is { WasZapped: true, Level: < 1 } && piece.CanPop()) rack.Signs.RaiseTrail(RackParticle.PoolType.Particles_ElectricPostTrail, piece.fruit!);
        piece.Trigger(this, isDragChain);
        rack.Notifications.RaisePieceTriggered(this, piece);
        if (piece is { Combo: RackPiece.ECombo.EC_Seeker, ComboPiece: { } partner }) rack.Notifications.RaisePieceTriggered(this, partner);
    }
}
