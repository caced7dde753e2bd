namespace CoreRack;

public sealed class RackActionConsumeRope : RackActionConsumeCellDivider
{
    protected override RackWinLose.EndCondition DividerEndCondition => RackWinLose.EndCondition.Rope;

    /// <summary>Null on a level without ropes.</summary>
    public static RackActionConsumeRope? QueueAction(Rack rack, RackAction? parentAction, CellDividerConsumeType clearType, Vector2 from, Vector2 to, bool clearAllLevelsInstantly, float popDelay) =>
        rack.Exists() && rack.RackDef.Ropes is { IsEnabled: true }
            ? rack.ActionManager.QueueAction<RackActionConsumeRope>(parentAction, clearType, from, to, clearAllLevelsInstantly, popDelay)
            : null;

    protected override void Setup()
    {
        IsSetup = true;
        _cellDividerFeature = rack.RackDef.GetFeature<RackFeatureRope>();
    }
}
