public sealed class OpenGoldenTicketMainDialog(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GoldenTicketManager.Instance.OrNull()?.OpenMainDialog();
}
