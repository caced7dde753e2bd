using System.Collections;

namespace CoreRack;

/// <summary>A finger shows the opponent's move.</summary>
public sealed class RackActionAnimateHand : RackAction
{
    private static readonly Vector3 FingerTip = new(75, 80, 0);

    private List<Vector2> _motionCoords = [];

    public static RackActionAnimateHand? QueueAction(Rack rack, RackAction? parent, List<Vector2> cells) =>
        rack.OrNull() is { IsInVersusLevel: true } ? rack.ActionManager.QueueAction<RackActionAnimateHand>(parent, cells) : null;

    public override void InitParams(object?[] args) => _motionCoords = args[0] as List<Vector2> ?? [];

    protected override IEnumerator DoAction()
    {
        if (rack.RackView.OrNull()?.TileManager.OrNull()?.HandObject.OrNull() is { } hand)
        {
            if (_motionCoords.Count > 1) yield return Show(hand);
            if (hand.Exists()) hand.IsActive = false;
        }

        OnActionComplete();
    }

    private IEnumerator Show(SceneObject hand)
    {
        float speed = CoreRackSettings.GetSetting("Hand_Speed_VS");
        var point = _motionCoords[0];
        if (hand.Child("Sprite").OrNull() is { } sprite) sprite.LocalPosition = FingerTip;
        hand.IsActive = !rack.DisableGraphics;
        hand.Position = Rack.RackToUI(rack, point);
        yield return new WaitForSeconds(CoreRackSettings.GetSetting("Hand_Wait_VS"));
        for (var next = 1; next < _motionCoords.Count && hand.Exists();)
        {
            var way = _motionCoords[next] - point;
            var step = speed * Time.deltaTime;
            if (step > 0 && way.Length() > step) point += Vector2.Normalize(way) * step;
            else point = _motionCoords[next++]; // without a speed it jumps: the turn mustn't wait for it
            hand.Position = Rack.RackToUI(rack, point);
            yield return null;
        }
    }
}
