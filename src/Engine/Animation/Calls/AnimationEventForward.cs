/// <summary>Passes what an animation calls on to another object.</summary>
public sealed class AnimationEventForward : Component
{
    public SceneObject? targetObject;

    /// <summary>Calls the same method there.</summary>
    public void OnAnimatorEvent(AnimationEvent message)
    {
        if (targetObject.Exists()) targetObject.Send(message.functionName, message);
    }

    /// <summary>Calls the method that the event's text names.</summary>
    public void OnAnimationEvent(AnimationEvent message)
    {
        if (targetObject.Exists()) targetObject.Send(message.stringParameter, message);
    }
}
