namespace CoreRack;

/// <summary>Moves something once all that the player has brought along has landed.</summary>
public sealed class SetAnimationTriggerOnLevelLoadBoostsComplete : Component
{
    public string Trigger = "";
    public Animator? anim;
    public bool Once = true;

    protected override void OnFirstRun() => RackNotifications.OnLevelLoadBoostsDone += OnDone;

    protected override void OnDestroyed() => RackNotifications.OnLevelLoadBoostsDone -= OnDone;

    private void OnDone()
    {
        if (anim.Exists()) anim.SetTrigger(Trigger);
        if (Once) RackNotifications.OnLevelLoadBoostsDone -= OnDone;
    }
}
