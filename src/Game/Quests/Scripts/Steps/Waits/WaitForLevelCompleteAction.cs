public sealed class WaitForLevelCompleteAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustCompletedLevel) = (lessons.JustCompletedLevel, false);
        return was;
    }
}
