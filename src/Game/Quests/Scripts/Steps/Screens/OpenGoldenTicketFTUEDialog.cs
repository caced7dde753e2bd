/// <summary>
/// Tells of the lantern fair, with a first ticket for it. The script waits until the player has read it; whoever wants to go there at once does so
/// when the script is over.
/// </summary>
public sealed class OpenGoldenTicketFTUEDialog(JXProtoAction data) : JXProtoActionController(data)
{
    private Answer<bool>? _answer;

    public override void Update()
    {
        if (_answer == null)
        {
            GoldenTicketManager.Instance.OrNull()?.GiveFirstTicket();
            ByItself.Take();
            _answer = Dialogs.Open(new GoldenTicketMOTDDialog());
            GoldenTicketManager.SendMilestoneStats("02_ftue_gt_motd", "1");
        }

        if (!_answer.IsCompleted) return;
        if (_answer.Value) GoldenTicketManager.Instance.OrNull()?.QueueStart();
        Complete(true);
    }
}
