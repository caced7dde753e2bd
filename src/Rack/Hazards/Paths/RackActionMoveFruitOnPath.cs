using System.Collections;

namespace CoreRack;

/// <summary>The way is there: he runs home over it, and the door closes behind him.</summary>
public sealed class RackActionMoveFruitOnPath : RackActionMoveFruitOnCoords
{
    private const string Move = "move";
    private const string Idle = "idle";
    private const string Open = "open";
    private const string Close = "close";
    private const float Hop = 0.6f;
    private const float ClosingTime = 0.35f;

    public static RackActionMoveFruitOnPath? QueueAction(Rack rack, RackAction? parent, List<Vector2> path, float secondsPerSwap = 0) => rack.OrNull() is { UpdatePathTiles: true }
        ? secondsPerSwap > 0 ? rack.ActionManager.QueueAction<RackActionMoveFruitOnPath>(parent, path, secondsPerSwap) : rack.ActionManager.QueueAction<RackActionMoveFruitOnPath>(parent, path)
        : null;

    public override void OnActionComplete()
    {
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        base.OnActionComplete();
    }

    protected override void OnPreAnimate(RackPiece start, RackPiece end)
    {
        Tell("pathStartMove");
        Show(start, Move);
        Show(end, Open);
        Tell("pathEndOpen");
        rack.PieceManager.RemovePiece(end, "");
    }

    protected override bool CanMoveOnPath(RackPiece start, RackPiece end) => !CoreRackUtilityLibrary.IsAdjacent(start.Position, end.Position);

    protected override void OnPiecesMoved(RackPiece start, RackPiece end) => RackFeaturePaths.UpdatePieceDirection(start, end);

    protected override IEnumerator HandleOutroSequence(RackPiece start, RackPiece end)
    {
        if (!rack.IsSimulating && start.fruit.Exists() && end.IsThere)
        {
            Show(start, Idle);
            yield return HopIn(start.fruit.Object, end.Position);
            Show(end, Close);
            Tell("pathEndClose");
            yield return new WaitForSeconds(ClosingTime);
            rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_RocketExplode, end.Position);
        }

        start.Destroy(0);
        end.Destroy(0);
    }

    protected override void OnPostAnimate(RackPiece start, RackPiece end)
    {
        Tell("pathReached");
        rack.Tiles.EndWay();
    }

    private static IEnumerator HopIn(SceneObject runner, Vector2 door)
    {
        var start = runner.LocalPosition;
        for (var time = 0f; time < Hop && runner.Exists(); time += Time.deltaTime)
        {
            var way = time / Hop;
            runner.LocalPosition = new Vector3(Vector2.Lerp(new Vector2(start.X, start.Y), door, way) + new Vector2(0, MathF.Sin(MathF.PI * way) / 2), start.Z);
            var scale = Math.Clamp(2 * (1 - way), 0, 1);
            runner.LocalScale = new Vector3(scale, scale, 1);
            yield return null;
        }

        if (runner.Exists()) runner.LocalScale = Vector3.Zero;
    }

    private static void Show(RackPiece piece, string trigger) => piece._fruitObject.OrNull()?.GetBelow<Animator>()?.SetTrigger(trigger);

    private void Tell(string what) => rack.Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PathEvent, what);
}
