using static Stage.Ui;

/// <summary>A machine could help in the levels that come now, and nobody has built it yet.</summary>
public sealed class OrderBoardMachineMOTDdialog : ModalDialog, IHasLayout
{
    private const string View = "orderboard_motd_newmachines";

    private bool _isStarted;

    private static int Machine =>
        Array.FindLastIndex(OrderBoardSettings.NewsLevels, static first =>
            first <= (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum ?? 0))
            + 1;

    public Element Layout()
    {
        var machine = Math.Max(1, Machine);
        return Notice(
            "gold", Say("OB_MachineNews_Title"),
            OrderBoardMachinePicture.Of(machine, 230),
            Text(Say("OB_MachineNews_Body", "name", OrderBoardProgressManager.GetLocMachineName($"m{machine}l0", true)), TextStyle.Lead).Sized(460),
            Button("green", Say("OB_Start"), 240, 72).OnEnter().OnClick(OnCTApressed)).CanClose();
    }

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        StatManager.TrackCount("dialog", View, "view", 1);
    }

    public override void OnClose()
    {
        base.OnClose();
        if (!_isStarted) StatManager.TrackCount("dialog", View, "click_close", 1);
    }

    private void OnCTApressed()
    {
        _isStarted = true;
        StatManager.TrackCount("dialog", View, "click_ok", 1);
        Dialogs.Close(this);
        if (OrderBoardProgressManager.Instance.OrNull() is { obMachineClicked: true } board) board.ShowEventMainDialog("motd");
        else if (SocketManager.Instance.OrNull()?.GetSocketData(OrderBoardProgressManager.PlaceOfBoard) is { ProtoSocketZone: { } zone }
            && RoomManager.Instance.OrNull() is { } rooms)
            rooms.StartRoutine(rooms.GoToZoneCr(zone.id, true, OrderBoardProgressManager.PlaceOfBoard));
    }
}
