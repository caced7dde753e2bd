/*
 * Applies the divider action to ropes and counts destroyed ones towards the Rope goal. Callers go
 * through QueueAction, which checks for ropes, so they needn't do so themselves.
 */
namespace CoreRack;

public sealed class RackActionConsumeRope(
    RackActionConsumeCellDivider.CellDividerConsumeType clearType, Vector2 from, Vector2 to, bool clearAllLevelsInstantly, float popDelay)
    : RackActionConsumeCellDivider(clearType, from, to, clearAllLevelsInstantly, popDelay)
{
    protected override RackWinLose.EndCondition DividerEndCondition => RackWinLose.EndCondition.Rope;

    /// <summary>Null on a level without ropes.</summary>
    public static RackActionConsumeRope? QueueAction(
        Rack rack, RackAction? parentAction, CellDividerConsumeType clearType, Vector2 from, Vector2 to, bool clearAllLevelsInstantly, float popDelay) =>
        rack.Exists() && rack.RackDef.Ropes is { IsEnabled: true }
            ? rack.ActionManager.Queue(new RackActionConsumeRope(clearType, from, to, clearAllLevelsInstantly, popDelay), parentAction)
            : null;

    /// <summary>
    /// Replaces the base's set-up without calling it, so it has to mark the action as set up itself
    /// and look up the rope feature.
    /// </summary>
    protected override void Setup()
    {
        IsSetup = true;
        _cellDividerFeature = rack.RackDef.GetFeature<RackFeatureRope>();
    }
}
