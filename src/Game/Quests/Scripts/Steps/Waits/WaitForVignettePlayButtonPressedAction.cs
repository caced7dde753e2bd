public sealed class WaitForVignettePlayButtonPressedAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustPressedVignettePlayButton) = (lessons.JustPressedVignettePlayButton, false);
        return was;
    }
}
