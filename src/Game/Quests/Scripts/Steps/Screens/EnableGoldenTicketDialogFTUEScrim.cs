/// <summary>Darkens the fair's own sheet, all but the way in; or lets it be light again.</summary>
public sealed class EnableGoldenTicketDialogFTUEScrim(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (!GetBool(1)) Spotlight.Hide();
        else if (World.Get<GoldenTicketMainDialog>()?.Object.Find("Enter") is { } way) Spotlight.Show(way);
    }
}
