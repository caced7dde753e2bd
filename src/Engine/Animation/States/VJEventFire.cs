/// <summary>Tells the outermost object that listens, from the animated one upwards, that an animation or a movement begins or ends.</summary>
public sealed class VJEventFire : TimedStateBehavior
{
    private EventComponent? _eventComp;

    public enum EventType
    {
        AnimationBegin = 0,
        AnimationEnd = 1,
        MovementBegin = 2,
        MovementEnd = 3,
    }

    public EventType Type;

    /// <summary>In seconds; goes along with the events of an animation.</summary>
    public float Duration;

    public float SendDelay;

    protected override float DelayInState => SendDelay;

    protected override void Act(Animator animator) => GetEventComp(animator.Object)?.FireEvent(Type switch
    {
        EventType.AnimationBegin => VJAnimationEvent.CreateEvent(VJAnimationEvent.ANIMATION_BEGIN_EVENT, Duration),
        EventType.AnimationEnd => VJAnimationEvent.CreateEvent(VJAnimationEvent.ANIMATION_END_EVENT, Duration),
        EventType.MovementBegin => MovementEvent.CreateEvent(MovementEvent.MOVEMENT_BEGIN_EVENT, null),
        _ => MovementEvent.CreateEvent(MovementEvent.MOVEMENT_END_EVENT, null),
    });

    private EventComponent? GetEventComp(SceneObject start)
    {
        if (_eventComp.Exists()) return _eventComp;
        _eventComp = null;
        for (var thing = start; thing.Exists(); thing = thing.Parent) _eventComp = thing.Get<EventComponent>() ?? _eventComp;
        return _eventComp;
    }
}
