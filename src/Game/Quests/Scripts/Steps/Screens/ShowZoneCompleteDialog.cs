/// <summary>A room is finished: the one that is named, or that of the last thing.</summary>
public sealed class ShowZoneCompleteDialog(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        var zone = GetText(1) != "" ? GetText(1) : SocketManager.Instance.OrNull()?.LastInteractSocketObject.OrNull()?.ProtoSocketData?.ProtoSocketZone?.id;
        if (!string.IsNullOrEmpty(zone)) ModalDialog.DoModalOnce<ZoneCompleteDialog>(zone);
    }
}
