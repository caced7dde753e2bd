/*
 * Plays one turn of the guards. Leaders go in order of age: a free one takes its chain a cell on,
 * a blocked one may turn its chain round, and groups that are due bring in a guard. Board
 * positions change at once, while _marching gathers each guard with its starting cell, so that one
 * slide shows all steps together. Only then does the action wait for matches, run a collapse and
 * report itself complete.
 */
using System.Collections;

namespace CoreRack;

/// <summary>All chains of guards march one cell on, eat what stands there, and new guards come in.</summary>
public sealed class RackActionStompels : RackActionBaseFruitUtil
{
    private const float MarchSeconds = .25f;
    private const float EatSeconds = .2f;
    private const float TurnDelay = .1f;
    private const int LevelOfNewGuards = 2;

    private readonly List<(RackPiece Guard, Vector2 From)> _marching = [];

    public static RackActionStompels? QueueAction(Rack rack, RackAction? parent) =>
        rack.Exists() && rack.RackDef.GetFeature<RackFeatureStompels>() is { IsEnabled: true }
            ? rack.ActionManager.QueueAction<RackActionStompels>(parent)
            : null;

    protected override IEnumerator DoAction()
    {
        // A copy, because marching takes pieces out of the manager and puts them back.
        var guards = rack.PieceManager.RackPiecesList.OfType<RackPieceStompel>().ToList();
        // The feature is there, since QueueAction queues nothing without it. This call also resets
        // groups that may respawn, so it belongs here once a turn.
        var arriving = rack.RackDef.GetFeature<RackFeatureStompels>()!.FindArrivals(rack.MoveCount, group => guards.Exists(guard => guard.GroupID == group));
        foreach (var leader in guards.Where(static guard => guard.Parent == null).OrderBy(static guard => guard.Priority).ToList())
        {
            var chain = leader.GetChain();
            // The whole chain decides before anyone moves, from the leader back: each follower
            // aims at the cell its parent still holds and copies the parent's Blocked.
            foreach (var guard in chain) guard.CalculateDirection();
            // A blocked chain stays as it is while its own group is due and incomplete, say with 1
            // of 3 spawned; otherwise it turns round.
            if (!leader.Blocked) March(chain, arriving);
            else if (arriving.Find(group => group.GroupID == leader.GroupID) is not { } group || group.NumberSpawned == group.Number)
                yield return Reverse(leader);
        }

        // Groups that joined no chain during the march come in without a parent, as leaders.
        foreach (var group in arriving) TrySpawn(group, null);
        if (_marching.Count > 0) rack.Notifications.RaiseAudio("StompelMove");
        yield return CoreRackUtilityLibrary.SlidePieces(_marching, MarchSeconds);
        while (rack.IsProcessingMatches || rack.IsProcessingCollapse) yield return null;
        yield return WaitForActionToComplete(RackActionCollapse.QueueAction(rack, this, true, 0, false));
        OnActionComplete();
    }

    /// <summary>Where the last one leaves the cell at which his group comes in, the next joins.</summary>
    private void March(List<RackPieceStompel> chain, List<RackFeatureStompels.RackDefStompel> arriving)
    {
        foreach (var guard in chain)
        {
            var from = guard.Position;
            Move(guard, from, from + guard.Direction);
            // Groups are matched by cell. If the last guard steps from (4,0) to (4,1) and a group
            // enters at (4,0), the newcomer follows that guard; removing the group keeps it from
            // coming in twice this turn.
            if (guard == chain[^1] && arriving.Find(group => group.Position == from) is { } next && TrySpawn(next, guard)) arriving.Remove(next);
        }

        foreach (var guard in chain) guard.ShowChange();
    }

    private bool TrySpawn(RackFeatureStompels.RackDefStompel group, RackPieceStompel? parent)
    {
        // On false the group's count is unchanged, so it stays due for a later turn.
        if (!CanEat(rack.GetPiece(group.Position))) return false;
        if (rack.MakeRackPiece(
            group.Position, null, RackPieceStompel.ID, LevelOfNewGuards, false, RackPiece.SpecialType.NA, -1, 0) is not RackPieceStompel guard)
            return false;
        group.NumberSpawned++;
        (guard.GroupID, guard.Direction) = (group.GroupID, FindWayIn(group.Position));
        // Parent and direction are set before the guard is shown, because its picture takes body
        // and angle from them.
        if (parent != null) guard.Follow(parent);
        rack.Show(guard);
        Move(guard, group.Position - guard.Direction, group.Position);
        return true;
    }

    private void Move(RackPieceStompel guard, Vector2 from, Vector2 to)
    {
        if (rack.GetPiece(to) is { } eaten)
        {
            // What can't be eaten stops the step before anything has changed.
            if (!CanEat(eaten)) return;
            rack.PieceManager.RemovePiece(eaten, "");
            StartRoutine(Eat(eaten));
        }

        // The guard is taken out while Position still names the old cell, then entered under the
        // new one.
        rack.PieceManager.RemovePiece(guard, "");
        guard.Position = to;
        rack.PieceManager.AddRackPiece(to, guard);
        _marching.Add((guard, from));
    }

    /// <summary>It counts for nothing.</summary>
    private static IEnumerator Eat(RackPiece piece)
    {
        yield return CoreRackUtilityLibrary.ScaleFruit(piece, Vector2.One, new Vector2(.5f), EatSeconds, 1);
        piece.Destroy(0);
    }

    /// <summary>
    /// A colorize piece may be eaten whatever else it is; hazards, movable draggers and drops may
    /// not.
    /// </summary>
    private static bool CanEat(RackPiece? piece) =>
        piece == null || piece.isPieceColorize || !(piece.IsHazard() || piece.isPieceMovableDragger || piece.isPieceDrop);

    /// <summary>Towards the middle of the board, along the longer way.</summary>
    private Vector2 FindWayIn(Vector2 position)
    {
        var way = new Vector2(rack.Width / 2, rack.Height / 2) - position;
        // The result is one step long, never zero. On an 8 by 8 board, (4,0) is (0,4) away from
        // the middle and gives (0,1); equal distances go along Y.
        return MathF.Abs(way.X) > MathF.Abs(way.Y) ? new Vector2(MathF.Sign(way.X), 0) : new Vector2(0, way.Y < 0 ? -1 : 1);
    }

    private static IEnumerator Reverse(RackPieceStompel leader)
    {
        var last = leader.GetChain()[^1];
        // A guard on his own turns without burst or delay.
        if (last != leader)
        {
            leader._rack.Notifications.RaiseAudio("StompelMove");
            leader._rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_GhostTile_Select, leader.Position);
            leader._rack.Signs.RaiseBurst(RackParticle.PoolType.Particles_GhostTile_Select, last.Position);
            yield return new WaitForSeconds(TurnDelay);
        }

        leader.ReverseChain();
    }
}
