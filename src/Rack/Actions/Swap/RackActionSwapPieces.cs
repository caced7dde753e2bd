using System.Collections;

namespace CoreRack;

/// <summary>Two pieces change places, before everybody's eyes if somebody looks.</summary>
public sealed class RackActionSwapPieces(RackPiece? from, RackPiece? to, bool doVisuals, bool isValidSwap) : RackAction
{
    private const float DepthOfMoved = -1;
    private const float DepthOfOther = -0.5f;

    /// <summary>The moved piece swells during the first part of the way and shrinks during the rest.</summary>
    private const float SwellShare = 0.4f;

    private float _swapDuration;
    private float _swapScale;
    private readonly RackPiece? _from = from;
    private readonly RackPiece? _to = to;
    private float _fromZ;
    private float _toZ;

    protected override void Setup()
    {
        _swapDuration = CoreRackSettings.GetSetting("Orchel_Rack_SwapDuration");
        _swapScale = CoreRackSettings.GetSetting("Orchel_Rack_SwapScale");
        base.Setup();
    }

    protected override bool TryDoAtOnce()
    {
        if (doVisuals && !rack.IsSimulating) return false;
        OnSwapComplete();
        return true;
    }

    protected override IEnumerator DoAction()
    {
        if (_from?.fruit.OrNull() is { } moved && _to?.fruit.OrNull() is { } other) yield return DoSwapPiecesVisuals(moved.Object, other.Object);
        OnSwapComplete();
    }

    private IEnumerator DoSwapPiecesVisuals(SceneObject from, SceneObject to)
    {
        rack.Notifications.RaiseRackItemMoved(_from!, isValidSwap);
        var (fromPoint, toPoint) = (from.LocalPosition, to.LocalPosition);
        (_fromZ, _toZ) = (fromPoint.Z, toPoint.Z);
        var fromEnd = toPoint with { Z = DepthOfMoved + GetScrimHeight(_to!.Position) };
        var toEnd = fromPoint with { Z = DepthOfOther + GetScrimHeight(_from!.Position) };
        var scale = from.LocalScale;
        var swell = _swapDuration * SwellShare;
        TinyTween.To(from, swell, TinyTweenType.TransformLocalScale, scale * _swapScale, TinyTweenEaseType.EaseOutQuad, 0);
        TinyTween.To(from, _swapDuration - swell, TinyTweenType.TransformLocalScale, scale, TinyTweenEaseType.EaseOutCubic, swell);
        TinyTween.To(from, _swapDuration, TinyTweenType.TransformLocalPosition, fromEnd, TinyTweenEaseType.EaseOutCubic, 0);
        TinyTween.To(to, _swapDuration, TinyTweenType.TransformLocalPosition, toEnd, TinyTweenEaseType.EaseOutCubic, 0);
        yield return new WaitForSeconds(_swapDuration);
        if (from.Exists()) from.LocalPosition = fromEnd;
        if (to.Exists()) to.LocalPosition = toEnd;
    }

    private float GetScrimHeight(Vector2 cell) =>
        rack.Host.Lessons is { ScrimList: { } lit } tutorial && lit.Contains(cell) ? tutorial.GetScrimHeight() : 0;

    private void OnSwapComplete()
    {
        if (_from != null && _to != null && _from != _to && _from.Position != _to.Position && rack.PieceManager.Exists())
        {
            rack.PieceManager.SwapPieces(_from.Position, _to.Position);
            Settle(_from.SeenFruit, _fromZ);
            Settle(_to.SeenFruit, _toZ);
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
