using System.Collections;

namespace CoreRack;

/// <summary>How it is seen to change its place, and to go.</summary>
public sealed partial class Fruit
{
    private const float DepthOfMoved = -1;
    private const float DepthOfOther = -0.5f;

    /// <summary>The moved piece swells during the first part of the way and shrinks during the rest.</summary>
    private const float SwellShare = 0.4f;

    /// <summary>The moved piece passes in front of the other.</summary>
    public static void DoSwapPiecesVisuals(RackPiece from, RackPiece to, float duration)
    {
        if (from.fruit.OrNull() is not { } moved || to.fruit.OrNull() is not { } other) return;
        float largest = CoreRackSettings.GetSetting("Orchel_Rack_SwapScale");
        var (fromPoint, toPoint) = (moved.Object.LocalPosition, other.Object.LocalPosition);
        var scale = moved.Object.LocalScale;
        var swell = duration * SwellShare;
        TinyTween.To(moved.Object, swell, TinyTweenType.TransformLocalScale, scale * largest, TinyTweenEaseType.EaseOutQuad, 0);
        TinyTween.To(moved.Object, duration - swell, TinyTweenType.TransformLocalScale, scale, TinyTweenEaseType.EaseOutCubic, swell);
        moved.SlideTo(toPoint with { Z = DepthOfMoved + GetScrimHeight(to) }, duration);
        other.SlideTo(fromPoint with { Z = DepthOfOther + GetScrimHeight(from) }, duration);
    }

    /// <summary>They are no longer in front of the others.</summary>
    public static void EndSwap(RackPiece from, RackPiece to)
    {
        from.fruit.OrNull()?.SetSortingOrder(0);
        to.fruit.OrNull()?.SetSortingOrder(0);
    }

    /// <summary>Until it neither swells nor shakes.</summary>
    public static IEnumerator WaitForRest(RackPiece piece)
    {
        while (piece.fruit.OrNull() is { } shaking && (shaking.HasScale() || shaking.HasScaleShake())) yield return null;
    }

    public void Shrink(float seconds)
    {
        if (_piece != null) Notifications.RaiseRackAudioEvent(RackNotifications.RackAudioEventType.PieceShrinkStarted, _piece);
        Object.ScaleTo(new Vector3(0, 0, 1), seconds).With(Ease.Linear);
    }

    private void SlideTo(Vector3 place, float duration) =>
        TinyTween.To(Object, duration, TinyTweenType.TransformLocalPosition, place, TinyTweenEaseType.EaseOutCubic, 0);

    private static float GetScrimHeight(RackPiece piece) =>
        piece._rack.Host.Lessons is { ScrimList: { } lit } tutorial && lit.Contains(piece.Position) ? tutorial.GetScrimHeight() : 0;
}
