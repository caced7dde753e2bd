/// <summary>Tells of the lantern fair. The script waits until the player has read it.</summary>
public sealed class OpenGoldenTicketFTUEDialog(JXProtoAction data) : JXProtoActionController(data)
{
    private Answer? _answer;

    public override void Update()
    {
        _answer ??= Dialogs.Open(new GoldenTicketMOTDDialog());
        Complete(_answer.IsCompleted);
    }
}
