/// <summary>For finding out how much the animators of a scene cost.</summary>
public partial class PerformanceManager
{
    /// <summary>From now on all of them rest while nobody sees them.</summary>
    public static void AnimationCull()
    {
        if (AnimatorManager.Instance.OrNull() is not { } manager) return;
        foreach (var animator in World.All<Animator>())
        {
            manager.UnregisterDisableOffscreenAnimator(animator);
            manager.RegisterDisableOffscreenAnimator(animator);
        }
    }

    /// <summary>Only those that are seen now go on.</summary>
    public static void AnimationStop()
    {
        if (AnimatorManager.Camera.OrNull() is not { } camera) return;
        foreach (var animator in World.All<Animator>())
            animator.IsEnabled = camera.WorldToViewport(animator.Object.Position) is { X: >= 0 and < 1, Y: > 0 and < 1, Z: > 0 };
    }
}
