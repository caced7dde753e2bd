using System.Collections;
using TinyTweenSystem;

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
        var ropes = rack.RackDef.GetFeature<RackFeatureRope>();
        if (ropes?.GetDividerDefBetween(from, to) is { } rope && ropes.FindElement(rope.Position, rope.Direction) is { } element && rack.GetPiece(from)?.fruit.OrNull() is { } fruit)
        {
            RackFeatureRope.Bounce(element, rope);
            var start = fruit.Object.LocalPosition;
            yield return Move(fruit, new Vector3(Vector2.Lerp(from, to, CoreRackSettings.GetSetting("RopeBend_MoveScale")), start.Z));
            yield return Move(fruit, start);
            if (fruit.Exists()) SpriteUtil.SetSortingOrder(fruit.Object, 0);
        }

        OnActionComplete();
    }

    private WaitForFrames Move(Fruit fruit, Vector3 goal)
    {
        float duration = CoreRackSettings.GetSetting("RopeBend_Duration");
        if (fruit.Exists() && !rack.IsSimulating) TinyTween.To(fruit.Object, duration, TinyTweenType.TransformLocalPosition, goal, TinyTweenEaseType.EaseOutCubic);
        return new WaitForSeconds(duration);
    }
}
