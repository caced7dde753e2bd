/// <summary>
/// Marzel says what a tool can do that lies beside the board, the first time or when it would help. He waits until the player has looked, or has played on.
/// </summary>
public sealed class TellNewToolAction(JXProtoAction data) : WaitForMarkAction(data)
{
    public override void Start()
    {
        base.Start();
        var tool = LevelNews.Tool;
        HasStarted = tool == null || WaitRackSettled.IsSettled || GameSession.Rack.OrNull()?.WinLose is not { IsOver: false };
        if (!HasStarted) return;
        if (!Lessons.Exists() || tool is not { } found || !WaitRackSettled.IsSettled)
        {
            Complete();
            return;
        }

        Lessons.JustTapped = Lessons.JustCompletedSwap = false;
        LevelNews.TellOfTool(found.Id, found.Cell);
    }

    public override void Finish()
    {
        base.Finish();
        Spotlight.Hide();
        FTUENotifDialog.HideDialog();
    }

    protected override bool Take(FTUEManager lessons) => LevelNews.IsHeard(lessons);
}
