/// <summary>Lets something in a story move when the game calls all of them: the player has seen enough, or a lesson is over.</summary>
public sealed class VignetteAnimationController : Component
{
    private Animator? _animator;

    protected override void OnCreated() => GameNotifications.TriggerAllAnim += OnTrigger;

    protected override void OnDestroyed() => GameNotifications.TriggerAllAnim -= OnTrigger;

    private void OnTrigger(string animName)
    {
        _animator ??= Get<Animator>();
        _animator.OrNull()?.SetTrigger(animName);
    }
}
