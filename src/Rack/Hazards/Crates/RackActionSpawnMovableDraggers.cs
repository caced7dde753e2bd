/*
 * Wraps the placing of the next set in an action, so that it takes its turn in the queue, and
 * completes even if the level has no such feature or there was no room.
 */
using System.Collections;

namespace CoreRack;

/// <summary>The next crates with boots come.</summary>
public sealed class RackActionSpawnMovableDraggers : RackAction
{
    public static RackActionSpawnMovableDraggers? QueueAction(Rack rack, RackAction? parent) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionSpawnMovableDraggers>(parent);

    protected override IEnumerator DoAction()
    {
        rack.RackDef.GetFeature<RackFeatureMovableDraggers>()?.SpawnMovableDraggerSet(true);
        OnActionComplete();
        yield break;
    }
}
