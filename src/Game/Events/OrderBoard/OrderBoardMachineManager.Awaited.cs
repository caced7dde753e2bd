public static class OrderBoardMachineManager
{
    /// <summary>The machine beside the board moves.</summary>
    public static event Action<string>? TriggerPowerupAnimation;
    public static void RaiseTriggerPowerupAnimation(string trigger) => TriggerPowerupAnimation.Tell(trigger);

    public static int PowerUpBatchNumber { get; set; }

    /// <summary>The machine that works for the running level.</summary>
    public static int ActivatedMachineNumber { get; set; }

    /// <summary>How far each machine has been built, by its number.</summary>
    public static Dictionary<int, int> MachineLevels { get; } = [];

    /// <summary>-1 for one that doesn't stand yet.</summary>
    public static int GetMachineLevel(int machineNumber) => MachineLevels.GetValueOrDefault(machineNumber, -1);

    /// <summary>What fills the machine of the running level; null without one.</summary>
    public static ProtoOrderBoardMachineGoalData? ActivatedMachineGoalData => null;

    public static bool IsInLevelAmountZero => true;

    /// <summary>So much is in it, of so much.</summary>
    public static event Action<int, int>? InLevelPointsCollected;
    public static void RaiseInLevelPointsCollected(int collected, int total) => InLevelPointsCollected.Tell(collected, total);
}
