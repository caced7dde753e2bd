using System.Globalization;

/// <summary>The workshop's own machines: which stand, how far they have been built, and what they are called.</summary>
public partial class OrderBoardProgressManager
{
    public const int Machines = 5;

    private const string LastMachine = "ob_last_machine_";

    /// <summary>Begin the names of the spots that belong to a machine, in the order of the machines.</summary>
    private static readonly string[] _machineSpots =
        ["zone016_Candy_Rocketeer", "zone016_Sugar_Beam_Printer", "zone016_Fizzy_Bubble_Blower", "zone016_Marshmallow_Toaster", "zone016_Radial_Sugar_Beamer"];

    private Dictionary<string, int> machineProgressInfo = NoMachines();

    /// <summary>How many stand.</summary>
    public string GetLastUnlockedMachineNum => machineProgressInfo.Values.Count(static level => level >= 0).ToString(CultureInfo.InvariantCulture);

    /// <summary>Something is to be built.</summary>
    public bool IsMachineTaskAvailable => OrderInfos.Exists(static order => (order.IsMachineTask || order.IsUpgradeTask) && !order.IsOrderComplete);

    /// <summary>It was announced in this run of the game.</summary>
    public bool motdShown { get; private set; }

    /// <summary>A machine could be built long since, and isn't: said at its level, and every nine levels after it.</summary>
    public bool EligibleForMachineMotd
    {
        get
        {
            if (!IsOrderBoardArea || motdShown || GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel()?.levelNum is not { } level) return false;
            var machine = Array.FindLastIndex(OrderBoardSettings.NewsLevels, first => first <= level);
            return machine >= 0 && (level - OrderBoardSettings.NewsLevels[machine]) % 9 == 0 && GetProgressStatusOfMachine(IdOfMachine(machine + 1)) < 0;
        }
    }

    public static string IdOfMachine(int number) => "m" + number.ToString(CultureInfo.InvariantCulture);

    /// <summary>1 to 5; 0 for spots of other things.</summary>
    public static int GetMachineIDfromSocketID(string? socketID) =>
        Array.FindIndex(_machineSpots, name => socketID?.Contains(name, StringComparison.Ordinal) == true) + 1;

    /// <summary>-1 as long as it doesn't stand; then how often it was made better.</summary>
    public int GetProgressStatusOfMachine(string machineID) => machineProgressInfo.GetValueOrDefault(machineID, -1);

    /// <summary>What it is fed with and what it gives, as it stands now, or as it will begin.</summary>
    public ProtoOrderBoardMachineGoalData? GoalOf(int machine) => GoalOf(machine, Math.Max(0, GetProgressStatusOfMachine(IdOfMachine(machine))));

    public static ProtoOrderBoardMachineGoalData? GoalOf(int machine, int level) =>
        JXProtoDatabase.GetDataByTypeAndId<ProtoOrderBoardMachineGoalData>(IdOfMachine(machine) + "l" + level.ToString(CultureInfo.InvariantCulture));

    /// <summary>What hangs on the board for it: that it is built, or made better.</summary>
    public OrderInfo? OrderOf(int machine) =>
        OrderInfos.Find(order => !order.IsOrderComplete && order.ProtoOrder.IsAboutMachine() && order.ProtoOrder.orderID![1] - '0' == machine);

    /// <summary>How often it can be made better: each gear has an order.</summary>
    public static int GearsOf(int machine) => Enumerable.Range(1, int.MaxValue - 1).First(gear => GoalOf(machine, gear) == null) - 1;

    /// <summary>"m2l1" is the second machine, made better once. What is no machine has no name.</summary>
    public static string GetLocMachineName(string machineId, bool onlyBaseName) =>
        !IsMachine(machineId) ? ""
            : onlyBaseName ? Say($"OB_Machine{machineId[1]}_Name")
            : $"{Say($"OB_Machine{machineId[1]}_Name")} {GetLocMachineLevelNumber(machineId)}".TrimEnd();

    public static string GetLocMachineLevelNumber(string machineId) =>
        !IsMachine(machineId) || machineId[3] is < '1' or > '3' ? "" : Say($"OB_Machine_Upgrade{machineId[3]}");

    public static string GetLocMachineSubtitle(string machineId) => !IsMachine(machineId) ? "" : Say($"OB_Machine{machineId[1]}_Subtitle");

    private static bool IsMachine(string id) => id is ['m', _, 'l', _, ..];

    /// <summary>The workshop's level that brings its drawing; 0 for none.</summary>
    public static int GetUnlockRezizirododLevelForMachineId(string? machineId)
    {
        if (string.IsNullOrEmpty(machineId)) return 0;
        for (var i = 0; i < AllMilestoneRewardSets.Count; i++)
            if (AllMilestoneRewardSets[i].machineId == machineId) return i;
        return 0;
    }

    /// <summary>Saved stars have paid for it. A group of which nothing is left makes room for the next one.</summary>
    public void CompleteForStarSink(ProtoOrderBoardOrder order)
    {
        if (OrderInfos.Find(open => open.ProtoOrder == order) is not { } open) return;
        open.Progress = open.TargetProgress;
        if (!order.IsOrdinary()) CompleteMachineOrder(order);
        UpdateCurrentGroup();
    }

    public void DebugSetMachineLevel(int machine, int level) => machineProgressInfo[IdOfMachine(machine)] = level;

    private void CompleteMachineOrder(ProtoOrderBoardOrder order)
    {
        MarkFTUESeen(order.IsMaintenance() ? FTUE_States.maintenance : FTUE_States.machine); // he was quicker than Marzel, or has heard it
        if (order.IsMaintenance())
        {
            AddToCompletedMaintenanceList((order.socketID ?? "").Split(',')[0]);
            (currentMaintenanceID, CurrentMaintenanceSockets) = ("", []);
            return;
        }

        if (order.orderID is not { Length: >= 2 } id) return;
        machineProgressInfo[id[..2]] = GetProgressStatusOfMachine(id[..2]) + 1;
        NoteLastMachine(true);
    }

    /// <summary>For experiments.</summary>
    private void NoteLastMachine(bool isNew)
    {
        if (JXGameManager.GetPlayerId() is not { } player || !isNew && Preferences.HasKey(LastMachine + player)) return;
        Preferences.Set(LastMachine + player, GetLastUnlockedMachineNum);
        Preferences.Save();
    }

    /// <summary>Experiments can be meant for whoever has so many machines.</summary>
    private static void AddVarioAttributes(VarioManager experiments)
    {
        if (JXGameManager.GetPlayerId() is { } player && Preferences.HasKey(LastMachine + player))
            experiments.AddAttribute("request.custom.ob_last_machine", Preferences.GetString(LastMachine + player));
    }

    private void RestoreMachineInfo(JsonMap data)
    {
        machineProgressInfo = NoMachines();
        foreach (var machine in Texts(data, BuiltMachines)) machineProgressInfo[machine] = OrvaneUtil.GetOrDefault(data, machine, -1);
    }

    private static Dictionary<string, int> NoMachines() => Enumerable.Range(1, Machines).ToDictionary(IdOfMachine, static _ => -1);

    private static string Say(string key, params object?[] values) => QLoc.T2("Dialogs", key, values);
}
