/// <summary>Until the player taps a piece twice.</summary>
public sealed class DoubleTapAction(JXProtoAction data) : WaitForMarkAction(data)
{
    public override void Start()
    {
        base.Start();
        // A double tap from before this step must not count, so the mark is cleared first.
        if (Lessons.Exists()) Lessons.JustCompletedDoubleTap = false;
    }

    protected override bool Take(FTUEManager lessons)
    {
        (var was, lessons.JustCompletedDoubleTap) = (lessons.JustCompletedDoubleTap, false);
        // The old mark was read before it was cleared, so one double tap can't end two steps.
        return was;
    }
}
