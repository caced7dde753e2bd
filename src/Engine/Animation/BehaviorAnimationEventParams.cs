/// <summary>A forward function is none of the animated object: whoever forwards events there sends the call on to its own target.</summary>
public sealed record BehaviorAnimationEventParams(
    string functionName, int intParameter = 0, float floatParameter = 0, string stringParameter = "", bool isForwardFunction = false)
    : AnimationEvent(functionName, intParameter, floatParameter, stringParameter);
