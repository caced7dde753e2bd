public sealed class WaitForLegendMeterFull(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.LegendMeterFull) = (lessons.LegendMeterFull, false);
        return was;
    }
}
