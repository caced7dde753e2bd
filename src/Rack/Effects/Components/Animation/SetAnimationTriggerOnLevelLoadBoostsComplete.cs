namespace CoreRack;

/// <summary>Moves something once all that the player has brought along has landed.</summary>
public sealed class SetAnimationTriggerOnLevelLoadBoostsComplete : RackPart
{
    public string Trigger = "";
    public Animator? anim;
    public bool Once = true;

    protected override void OnFirstRun() => Notifications.OnLevelLoadBoostsDone += OnDone;

    protected override void OnDestroyed() => Notifications.OnLevelLoadBoostsDone -= OnDone;

    private void OnDone()
    {
        if (anim.Exists()) anim.SetTrigger(Trigger);
        if (Once) Notifications.OnLevelLoadBoostsDone -= OnDone;
    }
}
