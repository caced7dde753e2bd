/// <summary>The level's board has been laid out.</summary>
public sealed class WaitForRackSetupAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.RackSetup) = (lessons.RackSetup, false);
        return was;
    }
}
