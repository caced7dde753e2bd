using System.Collections;

namespace CoreRack;

/// <summary>Sets one piece off after a while: its splitter fires, its frost breaks, or it goes off itself.</summary>
public sealed class RackActionTriggerPiece(RackPiece piece, float preDelay, float postDelay, bool isDragChain) : RackAction
{
    public static RackActionTriggerPiece? QueueAction(RackAction? parentAction, RackPiece piece, float preDelay, float postDelay, bool isDragChain) =>
        piece._rack.OrNull()?.ActionManager.Queue(new RackActionTriggerPiece(piece, preDelay, postDelay, isDragChain), parentAction);

    /// <summary>A neighbour may have set it off meanwhile: the board doesn't wait for a burst that has been.</summary>
    private bool HasBurst => piece is RackPiecePrizedFruit { HasBurst: true };

    protected override bool TryDoAtOnce()
    {
        if (postDelay > 0 || preDelay > 0 && !HasBurst) return false;
        SetOff();
        OnActionComplete();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        for (var delay = preDelay; delay > 0 && !HasBurst; delay -= Time.deltaTime) yield return null;
        if (SetOff() && postDelay > 0) yield return new WaitForSeconds(postDelay);
        OnActionComplete();
    }

    /// <summary>False when it is gone.</summary>
    private bool SetOff()
    {
        if (!piece.IsThere) return false;
        if (piece.GetSplitter is { CanFire: true }) piece.FireSplitter();
        if (!piece.BreakFrostIfPresent() || piece.ForceTriggerInstantly) Trigger();
        return true;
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
