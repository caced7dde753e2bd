namespace CoreRack;

/// <summary>What several kinds that stand in the way have in common.</summary>
public abstract partial class RackPiece
{
    /// <summary>A special that takes the place of the match next to it must not be hit by that match.</summary>
    protected bool IsRootOfMatchOf(RackPiece neighbor) => neighbor.PieceMatchHint?.Root is { } root && root.Position == Position;

    /// <summary>It goes: neighbours don't reach it any more, and a path may lead here.</summary>
    protected void FreePath()
    {
        if (FrostCount >= 1) return;
        IsPopAdjacentTriggerEnabled = false;
        RackActionUpdatePathTiles.QueueAction(_rack, null, this);
    }

    protected void PlayParticle(RackParticle.PoolType kind) => _rack.Signs.RaiseBurst(kind, Position);
}
