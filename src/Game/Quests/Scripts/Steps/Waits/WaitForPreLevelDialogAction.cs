public sealed class WaitForPreLevelDialogAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustOpenedPreLevelDialog) = (lessons.JustOpenedPreLevelDialog, false);
        return was;
    }
}
