using System.Globalization;

/// <summary>Lets something on the map know how far the player has come, each time that it is shown.</summary>
public sealed class MapTriggerAnimator : Component
{
    private const string Trigger = "trigger";
    private const string HighestUnlockedLevel = "currentLevel";

    public Animator? _animator;

    protected override void OnEnabled()
    {
        if (!_animator.Exists() || _animator.Table == null || GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.name is not { } name) return;
        if (!int.TryParse(name, CultureInfo.InvariantCulture, out var level)) return;
        _animator.SetInteger(HighestUnlockedLevel, level);
        _animator.SetTrigger(Trigger);
    }
}
