using System.Collections;

namespace CoreRack;

/// <summary>Sets one piece off after a while: its splitter fires, its frost breaks, or it goes off itself.</summary>
public sealed class RackActionTriggerPiece : RackAction
{
    private RackPiece? _piece;
    private float _preDelay;
    private float _postDelay;
    private bool _isDragChain;

    public static RackActionTriggerPiece? QueueAction(RackAction? parentAction, RackPiece piece, float preDelay, float postDelay, bool isDragChain) =>
        piece._rack.OrNull()?.ActionManager.QueueAction<RackActionTriggerPiece>(parentAction, piece, preDelay, postDelay, isDragChain);

    public override void InitParams(object?[] args)
    {
        _piece = args[0] as RackPiece;
        _preDelay = (float)args[1]!;
        _postDelay = (float)args[2]!;
        _isDragChain = (bool)args[3]!;
    }

    protected override IEnumerator DoAction()
    {
        // A neighbour may have set it off meanwhile: the board doesn't wait for a burst that has been.
        for (; _preDelay > 0 && _piece is not RackPiecePrizedFruit { HasBurst: true }; _preDelay -= Time.deltaTime) yield return null;
        if (_piece != null && _piece.fruit.Exists())
        {
            if (_piece.GetSplitter is { CanFire: true }) _piece.FireSplitter();
            if (!_piece.BreakFrostIfPresent() || _piece.ForceTriggerInstantly) Trigger(_piece);
            if (_postDelay > 0) yield return new WaitForSeconds(_postDelay);
        }

        OnActionComplete();
    }

    private void Trigger(RackPiece piece)
    {
        piece.ScorePiece();
        if (piece is { WasZapped: true, Level: < 1 } && piece.CanPop()) rack.Signs.RaiseTrail(RackParticle.PoolType.Particles_ElectricPostTrail, piece.fruit!);
        piece.Trigger(this, _isDragChain);
        rack.Notifications.RaisePieceTriggered(this, piece);
        if (piece is { Combo: RackPiece.ECombo.EC_Seeker, ComboPiece: { } partner }) rack.Notifications.RaisePieceTriggered(this, partner);
    }
}
