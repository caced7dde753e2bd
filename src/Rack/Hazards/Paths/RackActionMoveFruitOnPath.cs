using System.Collections;

namespace CoreRack;

/// <summary>The way is there: he runs home over it, and the door closes behind him.</summary>
public sealed class RackActionMoveFruitOnPath : RackActionMoveFruitOnCoords
{
    private const string Move = "move";
    private const string Open = "open";

    /// <summary>With the door, which closes behind him.</summary>
    private const float SecondsToEnter = 0.95f;

    public static RackActionMoveFruitOnPath? QueueAction(Rack rack, RackAction? parent, List<Vector2> path, float secondsPerSwap = 0) =>
        rack.OrNull() is { UpdatePathTiles: true }
            ? secondsPerSwap > 0
                ? rack.ActionManager.QueueAction<RackActionMoveFruitOnPath>(parent, path, secondsPerSwap)
                : rack.ActionManager.QueueAction<RackActionMoveFruitOnPath>(parent, path)
            : null;

    public override void OnActionComplete()
    {
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        base.OnActionComplete();
    }

    protected override void OnPreAnimate(RackPiece start, RackPiece end)
    {
        Tell("pathStartMove");
        start.SetAnimationTrigger(Move);
        end.SetAnimationTrigger(Open);
        Tell("pathEndOpen");
        rack.PieceManager.RemovePiece(end, "");
    }

    protected override bool CanMoveOnPath(RackPiece start, RackPiece end) => !CoreRackUtilityLibrary.IsAdjacent(start.Position, end.Position);

    protected override void OnPiecesMoved(RackPiece start, RackPiece end) => RackFeaturePaths.UpdatePieceDirection(start, end);

    protected override IEnumerator HandleOutroSequence(RackPiece start, RackPiece end)
    {
        rack.Signs.RaiseRunnerCameHome(start, end);
        yield return new WaitForSeconds(SecondsToEnter);
        rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_RocketExplode, end.Position);
        start.Destroy(0);
        end.Destroy(0);
    }

    protected override void OnPostAnimate(RackPiece start, RackPiece end)
    {
        Tell("pathReached");
        rack.Tiles.EndWay();
    }

    private void Tell(string what) => rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PathEvent, what);
}
