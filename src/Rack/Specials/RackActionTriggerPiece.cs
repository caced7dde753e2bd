using System.Collections;

namespace CoreRack;

/// <summary>Sets one piece off after a while: its splitter fires, its frost breaks, or it goes off itself.</summary>
public sealed class RackActionTriggerPiece(RackPiece piece, float preDelay, float postDelay, bool isDragChain) : RackAction
{
    public static RackActionTriggerPiece? QueueAction(RackAction? parentAction, RackPiece piece, float preDelay, float postDelay, bool isDragChain) =>
        piece._rack.OrNull()?.ActionManager.Queue(new RackActionTriggerPiece(piece, preDelay, postDelay, isDragChain), parentAction);

    /// <summary>The same for a piece that goes off now, as one of many: it needs no action of its own.</summary>
    public static void TriggerNow(RackAction parent, RackPiece piece, bool isDragChain)
    {
        try
        {
            SetOff(parent, piece, isDragChain);
        }
        catch (Exception error)
        {
            StageLog.Error($"{piece.ClassName} at {piece.Position} failed when it was set off.", error); // the others go off all the same
        }
    }

    /// <summary>A neighbour may have set it off meanwhile: the board doesn't wait for a burst that has been.</summary>
    private bool HasBurst => piece is RackPiecePrizedFruit { HasBurst: true };

    protected override bool TryDoAtOnce()
    {
        if (postDelay > 0 || preDelay > 0 && !HasBurst) return false;
        SetOff(this, piece, isDragChain);
        OnActionComplete();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        for (var delay = preDelay; delay > 0 && !HasBurst; delay -= Time.deltaTime) yield return null;
        if (SetOff(this, piece, isDragChain) && postDelay > 0) yield return new WaitForSeconds(postDelay);
        OnActionComplete();
    }

    /// <summary>False when it is gone.</summary>
    private static bool SetOff(RackAction action, RackPiece piece, bool isDragChain)
    {
        if (!piece.IsThere) return false;
        if (piece.GetSplitter is { CanFire: true }) piece.FireSplitter();
        if (!piece.BreakFrostIfPresent() || piece.ForceTriggerInstantly) Trigger(action, piece, isDragChain);
        return true;
    }

    private static void Trigger(RackAction action, RackPiece piece, bool isDragChain)
    {
        var rack = piece._rack;
        piece.ScorePiece();
        if (piece is { WasZapped: true, Level: < 1 } && piece.CanPop()) rack.Signs.RaiseTrail(RackParticle.PoolType.Particles_ElectricPostTrail, piece);
        piece.Trigger(action, isDragChain);
        rack.Notifications.RaisePieceTriggered(action, piece);
        if (piece is { Combo: RackPiece.ECombo.EC_Seeker, ComboPiece: { } partner }) rack.Notifications.RaisePieceTriggered(action, partner);
    }
}
