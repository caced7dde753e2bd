using System.Collections;

namespace CoreRack;

/// <summary>The player wants to swap across a rope: the piece runs into it and springs back.</summary>
public sealed class RackActionRopeBounce(Vector2 from, Vector2 to) : RackAction
{
    public static RackActionRopeBounce? QueueAction(Rack rack, RackAction? parentAction, Vector2 from, Vector2 to) =>
        rack.Exists() && rack.RackDef.GetFeature<RackFeatureRope>() is { IsEnabled: true }
            ? rack.ActionManager.Queue(new RackActionRopeBounce(from, to), parentAction)
            : null;

    protected override IEnumerator DoAction()
    {
        if (rack.RackDef.GetFeature<RackFeatureRope>()?.GetDividerDefBetween(from, to) is { } rope) yield return rack.Signs.Play(new RopePull(from, to, rope));
        OnActionComplete();
    }
}
