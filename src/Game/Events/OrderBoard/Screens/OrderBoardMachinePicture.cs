using static Stage.Ui;

/// <summary>A machine of the workshop: drawn until it stands, and then painted.</summary>
internal static class OrderBoardMachinePicture
{
    private static readonly string[] _names = ["rocket-works", "line-loom", "glass-blower", "slingshot-bench", "star-kettle"];

    public static string NameOf(int machine, bool isRunning = false) =>
        _names[machine - 1] + (OrderBoardMachineManager.GetMachineLevel(machine) < 0 ? "-standing-pencil" : isRunning ? "-running" : "-standing");

    public static string NameOf(int machine, BluePrintState state) => _names[machine - 1] + (state < BluePrintState.BUILT ? "-standing-pencil" : "-standing");

    public static Element Of(int machine, float height) => Icon(NameOf(machine), height);

    /// <summary>So much fruit for what it throws.</summary>
    public static Element TradeOf(ProtoOrderBoardMachineGoalData? goal, float height) => goal == null ? Space(0) : Row(height / 6,
        Icon(goal.goalIcon ?? "", height), Text(LocaleFormatter.formatNumber(goal.totalGoalCount), TextStyle.Figure.Sized(height * .7f)), Mark("arrow-right", height * .4f, TextStyle.SoftInk), Icon(goal.rewardIcon ?? "", height));
}
