public sealed class WaitForPrizeWheelButtonPressedAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustPressedPrizeWheelButton) = (lessons.JustPressedPrizeWheelButton, false);
        return was;
    }
}
