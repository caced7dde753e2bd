public sealed class WaitForLoadingTransitionOpenAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustOpenedLoadingTransition) = (lessons.JustOpenedLoadingTransition, false);
        return was;
    }
}
