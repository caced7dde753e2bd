public static class OrderBoardMachineManager
{
    public static int PowerUpBatchNumber { get; set; }

    /// <summary>The machine that works for the running level.</summary>
    public static int ActivatedMachineNumber { get; set; }

    /// <summary>How far each machine has been built, by its number.</summary>
    public static Dictionary<int, int> MachineLevels { get; } = [];

    /// <summary>-1 for one that doesn't stand yet.</summary>
    public static int GetMachineLevel(int machineNumber) => MachineLevels.GetValueOrDefault(machineNumber, -1);
}
