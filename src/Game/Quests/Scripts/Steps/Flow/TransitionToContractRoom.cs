public sealed class TransitionToContractRoom(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (TransitionManager.Instance.OrNull() is { IsMapState: true } transitions) transitions.TransitionToContractRoom();
    }
}
