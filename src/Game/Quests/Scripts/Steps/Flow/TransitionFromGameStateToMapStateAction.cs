public sealed class TransitionFromGameStateToMapStateAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (TransitionManager.Instance.OrNull() is not { } transitions) return;
        transitions.LoadLevels = true;
        transitions.TransitionToMap();
    }
}
