public sealed class WaitForNextVignetteButtonPressedAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustPressedNextVignetteButton) = (lessons.JustPressedNextVignetteButton, false);
        return was;
    }
}
