/// <summary>Marzel's paw shows a move, until the player makes one.</summary>
public sealed class DragAction(JXProtoAction data) : WaitForMarkAction(data)
{
    public override void Start()
    {
        base.Start();
        var way = BoardCells.Parse(GetText(1));
        // A move needs at least two cells; with fewer, or without the finger or the board, the
        // script goes on at once instead of waiting for a move nobody is shown.
        if (!Lessons.Exists() || !Lessons.Finger.Exists() || way.Count < 2 || GameSession.RackView.OrNull() is null)
        {
            Complete();
            return;
        }

        Lessons.NumDragPoints = GetInt(8);
        // The position comes from parameters 2 and 3, the angles from 6, 7 and 4, in that order.
        if (Lessons.Finger.Child("Sprite") is { } sprite)
            (sprite.LocalPosition, sprite.LocalAngles) = (new(GetInt(2), GetInt(3), 0), new(GetInt(6), GetInt(7), GetInt(4)));
        Lessons.Finger.Get<Paw>()!.Show(way, GetBool(5), GetFloat(9, Paw.UsualSpeed));
    }

    public override void Finish()
    {
        base.Finish();
        if (!Lessons.Exists()) return;
        // The count that Start has set must not outlast the step.
        Lessons.NumDragPoints = -1;
        Lessons.HideFinger();
    }

    protected override bool Take(FTUEManager lessons)
    {
        // Each of the three marks ends the step, but only swap and swipe are cleared;
        // JustCompletedLevel stays set.
        if (!lessons.JustCompletedSwap && !lessons.JustCompletedSwipe && !lessons.JustCompletedLevel) return false;
        lessons.JustCompletedSwap = lessons.JustCompletedSwipe = false;
        return true;
    }
}
