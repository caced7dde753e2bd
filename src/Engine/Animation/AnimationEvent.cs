/// <summary>What an animation tells the components of its object when it calls one of their methods.</summary>
public record AnimationEvent(string functionName, int intParameter = 0, float floatParameter = 0, string stringParameter = "");
