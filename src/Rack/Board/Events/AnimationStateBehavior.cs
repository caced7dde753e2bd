/// <summary>Tells the game that an animation has come to one of its states, is so far in it, or leaves it.</summary>
public sealed class AnimationStateBehavior : StateBehavior
{
    public enum EventIdentifier
    {
        None = 0,
        StrawickThrow = 1,
        WitchExit = 2,
        WizardExit = 3,
        MapOutroComplete = 4,
        GameboardReveal = 5,
    }

    public enum EventType
    {
        Enter = 0,
        Exit = 1,
        Time = 2,
    }

    public EventIdentifier[] enterEvents = [];
    public EventIdentifier[] exitEvents = [];
    public TimeEvent[] timeEvents = [];

    protected override void OnEntered(Animator animator)
    {
        foreach (var identifier in enterEvents) RackNotifications.Shown.RaiseAnimationStateBehaviorEvent(identifier, EventType.Enter);
    }

    /// <summary>From its time on an event is told in each tick, until the clip begins anew.</summary>
    protected override void OnFrame(Animator animator)
    {
        var time = animator.StateLength * (animator.NormalizedTime - MathF.Floor(animator.NormalizedTime));
        foreach (var item in timeEvents)
            if (!item.bTriggered && item.eventTime <= time) RackNotifications.Shown.RaiseAnimationStateBehaviorEvent(item.eventIdentifier, EventType.Time);
    }

    protected override void OnLeft(Animator animator)
    {
        foreach (var identifier in exitEvents) RackNotifications.Shown.RaiseAnimationStateBehaviorEvent(identifier, EventType.Exit);
    }

    /// <summary>One that counts as triggered from the start never comes.</summary>
    public readonly record struct TimeEvent(EventIdentifier eventIdentifier, float eventTime, bool bTriggered = false);
}
