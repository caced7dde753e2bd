/// <summary>From the map into the house. Elsewhere there is no such way, and the script goes on.</summary>
public sealed class TransitionToFactory(JXProtoAction data) : ImmediateAction(data)
{
    public override void DebugForcePerform() => Perform();

    protected override void Perform()
    {
        if (TransitionManager.Instance.OrNull() is { IsMapState: true } transitions) transitions.TransitionToRoom();
    }
}
