public sealed class WaitForLoadingTransitionCloseAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustClosedLoadingTransition) = (lessons.JustClosedLoadingTransition, false);
        return was;
    }
}
