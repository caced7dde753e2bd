public sealed class WaitForPostLevelWinDialogAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustOpenedPostLevelWinDialog) = (lessons.JustOpenedPostLevelWinDialog, false);
        return was;
    }
}
