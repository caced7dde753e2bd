/// <summary>For the player's move.</summary>
public sealed class WaitForAnyMoveAction(JXProtoAction data) : WaitForMarkAction(data)
{
    protected override bool Take(FTUEManager lessons)
    {
        if (!lessons.JustCompletedSwap && !lessons.JustCompletedSwipe && !lessons.JustCompletedLevel) return false;
        lessons.JustCompletedSwap = lessons.JustCompletedSwipe = false;
        return true;
    }
}
