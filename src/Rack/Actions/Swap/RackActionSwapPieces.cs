using System.Collections;

namespace CoreRack;

/// <summary>Two pieces change places, before everybody's eyes if somebody looks.</summary>
public sealed class RackActionSwapPieces(RackPiece from, RackPiece to, bool isShown, bool isValid) : RackAction
{
    private const float DepthOfMoved = -1;
    private const float DepthOfOther = -0.5f;

    /// <summary>The moved piece swells during the first part of the way and shrinks during the rest.</summary>
    private const float SwellShare = 0.4f;

    private float _fromZ;
    private float _toZ;

    protected override bool TryDoAtOnce()
    {
        if (isShown && !rack.IsSimulating && from.fruit.Exists() && to.fruit.Exists()) return false;
        OnSwapComplete();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        yield return DoSwapPiecesVisuals(from.fruit!.Object, to.fruit!.Object);
        OnSwapComplete();
    }

    private IEnumerator DoSwapPiecesVisuals(SceneObject moved, SceneObject other)
    {
        rack.Notifications.RaiseRackItemMoved(from, isValid);
        float duration = CoreRackSettings.GetSetting("Orchel_Rack_SwapDuration");
        float largest = CoreRackSettings.GetSetting("Orchel_Rack_SwapScale");
        var (fromPoint, toPoint) = (moved.LocalPosition, other.LocalPosition);
        (_fromZ, _toZ) = (fromPoint.Z, toPoint.Z);
        var fromEnd = toPoint with { Z = DepthOfMoved + GetScrimHeight(to.Position) };
        var toEnd = fromPoint with { Z = DepthOfOther + GetScrimHeight(from.Position) };
        var scale = moved.LocalScale;
        var swell = duration * SwellShare;
        TinyTween.To(moved, swell, TinyTweenType.TransformLocalScale, scale * largest, TinyTweenEaseType.EaseOutQuad, 0);
        TinyTween.To(moved, duration - swell, TinyTweenType.TransformLocalScale, scale, TinyTweenEaseType.EaseOutCubic, swell);
        TinyTween.To(moved, duration, TinyTweenType.TransformLocalPosition, fromEnd, TinyTweenEaseType.EaseOutCubic, 0);
        TinyTween.To(other, duration, TinyTweenType.TransformLocalPosition, toEnd, TinyTweenEaseType.EaseOutCubic, 0);
        yield return new WaitForSeconds(duration);
        if (moved.Exists()) moved.LocalPosition = fromEnd;
        if (other.Exists()) other.LocalPosition = toEnd;
    }

    private float GetScrimHeight(Vector2 cell) =>
        rack.Host.Lessons is { ScrimList: { } lit } tutorial && lit.Contains(cell) ? tutorial.GetScrimHeight() : 0;

    private void OnSwapComplete()
    {
        if (from != to && from.Position != to.Position && rack.PieceManager.Exists())
        {
            rack.PieceManager.SwapPieces(from.Position, to.Position);
            Settle(from.SeenFruit, _fromZ);
            Settle(to.SeenFruit, _toZ);
        }

        OnActionComplete();
    }

    private void Settle(Fruit? fruit, float depth)
    {
        if (!fruit.Exists()) return;
        fruit.Object.LocalPosition = fruit.Object.LocalPosition with { Z = depth };
        if (!rack.DisableGraphics) fruit.SetSortingOrder(0);
    }
}
