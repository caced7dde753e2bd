/// <summary>Darkens the fair's own sheet, all but the way in; or lets it be light again.</summary>
public sealed class EnableGoldenTicketDialogFTUEScrim(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform() => GameNotifications.RaiseGoldenTicketDialogEnableScrim(GetBool(1));
}
