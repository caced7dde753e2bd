using System.Collections;

/// <summary>Leads what is to be seen when the hidden part of a board is revealed, and says when it is over.</summary>
public sealed class GameboardRevealController : RackPicture
{
    private bool _hasStarted;

    /// <summary>What begins to move then.</summary>
    public List<Animator> animators = [];

    protected override void OnCreated()
    {
        Notifications.StartBunnies += HandleStart;
        Notifications.AnimationStateBehaviorEvent += OnRevealEnd;
    }

    protected override void OnDestroyed()
    {
        Notifications.StartBunnies -= HandleStart;
        Notifications.AnimationStateBehaviorEvent -= OnRevealEnd;
        base.OnDestroyed();
    }

    private void HandleStart()
    {
        if (_hasStarted) return;
        _hasStarted = true;
        StartRoutine(StartAnim());
    }

    private IEnumerator StartAnim()
    {
        while (!ActiveActionsFree()) yield return null;
        Game3DAnimationController.SendEventGrassClear(true);
        foreach (var animator in animators)
            if (animator.Exists()) animator.SetTrigger("Start");
    }

    /// <summary>Nothing happens on the board but that it waits to be revealed.</summary>
    private bool ActiveActionsFree() =>
        rack.OrNull()?.ActionManager.OrNull()?.activeActions is not { Count: > 0 } active || active is [RackActionRevealCells];

    private void OnRevealEnd(AnimationStateBehavior.EventIdentifier identifier, AnimationStateBehavior.EventType type)
    {
        if (identifier == AnimationStateBehavior.EventIdentifier.GameboardReveal && rack.OrNull() is { WinLose.IsOver: false }) rack.ActivateReveal = true;
    }
}
