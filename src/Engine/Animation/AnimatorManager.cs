/// <summary>
/// Keeps the many animated things of a room cheap: what lies outside the view isn't animated. Animators can also be called by a name that
/// several share.
/// </summary>
public sealed class AnimatorManager : Component
{
    private const string OverrideSetting = "override_animator_disabled_culling";
    private const float SafezoneFactor = 1.1f;

    private static AnimatorManager? _instance;

    private readonly Dictionary<Animator, float> _disableOffscreenAnimators = [];
    private readonly Dictionary<string, HashSet<Animator>> _broadcastListenerAnimators = [];

    /// <summary>The one whose view counts. Without one nothing is switched off.</summary>
    public static Camera? Camera { get; set; }

    public static AnimatorManager? Instance => _instance.OrNull();

    /// <summary>0 lets animators be switched off; 1 and 2 only let them rest, partly or wholly.</summary>
    public static int OverrideAnimatorDisabledSetting => JXProtoDatabase.GetSetting(OverrideSetting);

    public static bool IsAnimatorDisabledCullingAllowed => OverrideAnimatorDisabledSetting == 0;

    /// <summary>One animator can't be registered twice.</summary>
    public void RegisterDisableOffscreenAnimator(Animator? animator)
    {
        if (animator.Exists() && IsAnimatorDisabledCullingAllowed) _disableOffscreenAnimators.Add(animator, SafezoneFactor);
    }

    /// <summary>It runs again, wherever it is.</summary>
    public void UnregisterDisableOffscreenAnimator(Animator? animator)
    {
        if (animator.Exists() && _disableOffscreenAnimators.Remove(animator)) animator.IsEnabled = true;
    }

    public void RegisterListenerAnimator(string? id, Animator? animator)
    {
        if (string.IsNullOrEmpty(id) || !animator.Exists()) return;
        if (!_broadcastListenerAnimators.TryGetValue(id, out var listeners)) _broadcastListenerAnimators[id] = listeners = [];
        listeners.Add(animator);
    }

    public void UnregisterListenerAnimator(string? id, Animator? animator)
    {
        if (!string.IsNullOrEmpty(id) && animator.Exists()) _broadcastListenerAnimators.GetValueOrDefault(id)?.Remove(animator);
    }

    /// <summary>False if nobody has that name.</summary>
    public bool BroadcastTriggerToListenerAnimators(string? id, string trigger) => Broadcast(id, animator => animator.SetTrigger(trigger));

    public bool BroadcastBoolToListenerAnimators(string? id, string parameter, bool value) => Broadcast(id, animator => animator.SetBool(parameter, value));

    public bool BroadcastIntToListenerAnimators(string? id, string parameter, int value) => Broadcast(id, animator => animator.SetInteger(parameter, value));

    public bool BroadcastFloatToListenerAnimators(string? id, string parameter, float value) => Broadcast(id, animator => animator.SetFloat(parameter, value));

    /// <summary>The scene goes, and all animators with it.</summary>
    public void ClearAnimationReferences()
    {
        _disableOffscreenAnimators.Clear();
        _broadcastListenerAnimators.Clear();
    }

    protected override void OnCreated()
    {
        if (!_instance.Exists()) _instance = this;
    }

    protected override void OnDestroyed() => _instance = null;

    protected override void OnFrame()
    {
        if (_disableOffscreenAnimators.Count == 0 || Camera.OrNull() is not { } camera || !IsAnimatorDisabledCullingAllowed) return;
        foreach (var (animator, margin) in _disableOffscreenAnimators)
        {
            if (!animator.Exists()) continue;
            var place = camera.WorldToViewport(animator.Object.Position);
            var isVisible = place.Z > 0 && place.X > 1 - margin && place.X < margin && place.Y > 1 - margin && place.Y < margin;
            if (animator.IsEnabled != isVisible) animator.IsEnabled = isVisible;
        }
    }

    private bool Broadcast(string? id, Action<Animator> what)
    {
        if (string.IsNullOrEmpty(id) || !_broadcastListenerAnimators.TryGetValue(id, out var listeners)) return false;
        foreach (var animator in listeners)
            if (animator.Exists()) what(animator);
        return true;
    }
}
