using static Stage.Ui;

/// <summary>A machine of the workshop: drawn until it stands, and then painted.</summary>
internal static class OrderBoardMachinePicture
{
    public static string NameOf(int machine, bool isRunning = false) =>
        LookOf(machine) + (OrderBoardMachineManager.GetMachineLevel(machine) < 0 ? "-standing-pencil" : isRunning ? "-running" : "-standing");

    public static string NameOf(int machine, BluePrintState state) => LookOf(machine) + (state < BluePrintState.BUILT ? "-standing-pencil" : "-standing");

    public static Element Of(int machine, float height) => Icon(NameOf(machine), height);

    /// <summary>What an order is about: a machine, or what its slip shows.</summary>
    public static Element Of(ProtoOrderBoardOrder order, float height) =>
        order.IsAboutMachine() ? Of(order.orderID![1] - '0', height) : Icon(order.orderIcon ?? "", height);

    /// <summary>So much fruit for what it throws.</summary>
    public static Element TradeOf(ProtoOrderBoardMachineGoalData? goal, float height) => goal == null ? Space(0) : Row(height / 6,
        Icon(goal.goalIcon ?? "", height),
        Text(LocaleFormatter.formatNumber(goal.totalGoalCount), TextStyle.Figure.Sized(height * .7f)),
        Mark("arrow-right", height * .4f, TextStyle.SoftInk),
        Icon(goal.rewardIcon ?? "", height));

    /// <summary>One that was made better may look better.</summary>
    private static string? LookOf(int machine) =>
        OrderBoardProgressManager.GoalOf(machine,
            Math.Clamp(OrderBoardMachineManager.GetMachineLevel(machine), 0, OrderBoardProgressManager.GearsOf(machine)))?.iconName;
}
