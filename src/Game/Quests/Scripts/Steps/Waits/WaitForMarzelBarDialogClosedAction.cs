public sealed class WaitForMarzelBarDialogClosedAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustOpenedMarzelBar) = (lessons.JustOpenedMarzelBar, false);
        return was;
    }
}
