public sealed class WaitForDraggerCratePlacedAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustPlacedDraggerCrate) = (lessons.JustPlacedDraggerCrate, false);
        return was;
    }
}
