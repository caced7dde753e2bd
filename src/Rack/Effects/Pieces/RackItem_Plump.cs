using System.Collections;

namespace CoreRack;

/// <summary>A piece that becomes something else swells for a moment.</summary>
public sealed class RackItem_Plump : RackPart
{
    protected override void OnFirstRun() => StartRoutine(Pulse());

    private IEnumerator Pulse()
    {
        float duration = JXProtoDatabase.GetSetting("Orchel_plumpDuration");
        float scale = JXProtoDatabase.GetSetting("Orchel_plumpScale");
        if (!IsSimulating)
        {
            TinyTween.To(Object, duration / 2, TinyTweenType.TransformLocalScale, new Vector3(scale), TinyTweenEaseType.EaseOutSine);
            TinyTween.To(Object, duration / 2, TinyTweenType.TransformLocalScale, Vector3.One, TinyTweenEaseType.EaseOutSine, duration / 2);
        }

        SpriteUtil.SetSortingOrder(Object, 0);
        yield return new WaitForSeconds(duration);
        Destroy();
    }
}
