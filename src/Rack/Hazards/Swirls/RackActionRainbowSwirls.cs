using System.Collections;

namespace CoreRack;

/// <summary>The flowers go to their next beds, and the board comes to rest.</summary>
public sealed class RackActionRainbowSwirls : RackActionBaseFruitUtil
{
    private List<RackPieceRainbowSwirl> rainbowSwirls = [];

    public static RackActionRainbowSwirls? QueueAction(Rack rack, RackAction? parent, List<RackPieceRainbowSwirl> swirls) =>
        rack.OrNull()?.ActionManager.QueueAction<RackActionRainbowSwirls>(parent, swirls);

    public override void InitParams(object?[] args) => rainbowSwirls = args[0] as List<RackPieceRainbowSwirl> ?? [];

    protected override IEnumerator DoAction()
    {
        if (rack.RackDef.GetFeature<RackFeatureRainbowSwirl>() is { } feature) yield return feature.MoveRainbowSwirls(rainbowSwirls);
        RackActionCollapse.QueueAction(rack, this, true, 0, true);
        yield return WaitForAboveActionsToComplete();
        OnActionComplete();
    }
}
