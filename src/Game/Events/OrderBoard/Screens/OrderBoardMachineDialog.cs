using static Stage.Ui;

/// <summary>A level of the workshop has brought the drawing of a machine, or of a gear for one. Its order may hang on the board already.</summary>
public sealed class OrderBoardMachineDialog(string machineId) : OrderBoardNotice, IHasLayout
{
    public static OrderBoardMachineDialog Example => new("m1l0");

    public Element Layout()
    {
        var (name, upgrade) = (OrderBoardProgressManager.GetLocMachineName(machineId, true), OrderBoardProgressManager.GetLocMachineLevelNumber(machineId));
        return Notice("gold", Say("OB_MachineGrant_Title"), OrderBoardMachinePicture.Of(machineId[1] - '0', 230),
            Text(
                upgrade == "" ? Say("OB_MachineGrant_Subtitle", "name", name) : Say("OB_MachineUpgradeGrant_Subtitle", "name", name, "upgrade", upgrade),
                TextStyle.Lead).Sized(460),
            OrderBoardProgressManager.Instance.OrNull()?.OrderInfos.Exists(order => order.ProtoOrder.orderID == machineId) == true
                ? Text(Say("OB_MachineGrant_Order")).Sized(460)
                : Space(0),
            Button("green", Say("OK"), 180, 64).OnEnter().Answers("Close", true));
    }

    protected override void Count(string what) =>
        OrderBoardProgressManager.Count("machine_unlock_popup", OrderBoardProgressManager.GetLocMachineName(machineId, false), what, "orderboard_ui");
}
