using static Stage.Ui;

/// <summary>What a machine takes and gives, or will once it is built, and what it will do with one gear more.</summary>
public sealed class OrderBoardMachineUIDialog(int machine) : OrderBoardNotice, IHasLayout
{
    public static OrderBoardMachineUIDialog Example => new(1);

    public Element Layout()
    {
        var level = OrderBoardMachineManager.GetMachineLevel(machine);
        var (isBuilt, isOrdered) = (level >= 0, OrderBoardProgressManager.Instance.OrNull()?.OrderOf(machine) != null);
        var now = OrderBoardProgressManager.GoalOf(machine, Math.Max(0, level));
        var next = isBuilt ? OrderBoardProgressManager.GoalOf(machine, level + 1) : null;
        var id = $"{OrderBoardProgressManager.IdOfMachine(machine)}l{Math.Max(0, level)}";
        return Notice(
            "gold",
            OrderBoardProgressManager.GetLocMachineName(id, true),
            Row(24, OrderBoardMachinePicture.Of(machine, 190), Text(OrderBoardProgressManager.GetLocMachineSubtitle(id), TextStyle.Lead).Sized(250)),
            Row(26,
                Trade(now, Say(isBuilt ? "OB_Now" : isOrdered ? "OB_ToBuild" : "OB_InGame_Subtitle")).Over(.5f, 1, WhenDrawn(now), 0, 16),
                next == null ? Space(0) : Trade(next, OrderBoardProgressManager.GetLocMachineLevelNumber(next.id)).Over(.5f, 1, WhenDrawn(next), 0, 16)),
            Space(0, 16),
            Button("green", Say("OK"), 180, 64).OnEnter().Answers("Close", true));
    }

    protected override void Count(string what) => OrderBoardProgressManager.Count("machine_info_dialog",
        OrderBoardProgressManager.GetLocMachineName(
            $"{OrderBoardProgressManager.IdOfMachine(machine)}l{Math.Max(0, OrderBoardMachineManager.GetMachineLevel(machine))}",
            false),
        what, "orderboard_ui");

    /// <summary>The workshop's level that brings its drawing, or its next gear.</summary>
    private static Element WhenDrawn(ProtoOrderBoardMachineGoalData? next) =>
        OrderBoardProgressManager.GetUnlockRezizirododLevelForMachineId(next?.id) is var level
            && level > (OrderBoardProgressManager.Instance.OrNull()?.CurrentRezizirododLevel ?? 0)
            ? Row(6, Icon("lock", 20), Text(Say("OB_Workshop", "level", level), TextStyle.Note.Sized(16))) : Space(0);

    private static Element Trade(ProtoOrderBoardMachineGoalData? goal, string title) =>
        goal == null ? Space(0) : Frame("row", 16, 10, Column(6, Text(title, TextStyle.Note), OrderBoardMachinePicture.TradeOf(goal, 46)));
}
