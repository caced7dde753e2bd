/// <summary>
/// One machine: whether the player has it, and until when it runs. Its prices are read again and again, so that a change in the data counts at once.
/// </summary>
public sealed class SugarMachine(int id)
{
    private static readonly string[] SUGAR_MACHINE_COST_SETTING = KeysOf("sugar_machines_sugar_cost_machine_");
    private static readonly string[] SUGAR_MACHINE_COIN_COST_SETTING = KeysOf("sugar_machines_coin_cost_machine_");
    private static readonly string[] SUGAR_MACHINE_MULTIPLIER_SETTING = KeysOf("sugar_machines_sugardropmultiplier_machine_");
    private static readonly string[] PRODUCTION_TIME_SETTING = KeysOf("sugar_machines_production_time_machine_");

    public readonly int _machineId = id;

    /// <summary>In seconds of the server's time; 0 for never.</summary>
    public long _productionEndTime
    {
        get;
        set
        {
            field = value;
            LastLeft = 0;
        }
    }

    /// <summary>How long it still ran when somebody last looked, in seconds: that never grows by itself.</summary>
    internal long LastLeft { get; set; }

    public bool _unlocked;

    /// <summary>It was started, and nobody has seen it stop yet.</summary>
    public bool _available;

    /// <summary>The player has been told what its boost does.</summary>
    public bool IsFirstActivationDone;

    /// <summary>In sugar.</summary>
    public int _cost => JXProtoDatabase.GetSetting(SUGAR_MACHINE_COST_SETTING[_machineId]);

    /// <summary>In gold, for each sugar that is missing.</summary>
    public int _coinCost => JXProtoDatabase.GetSetting(SUGAR_MACHINE_COIN_COST_SETTING[_machineId]);

    public int _sugarDropMultiplier => JXProtoDatabase.GetSetting(SUGAR_MACHINE_MULTIPLIER_SETTING[_machineId]);

    public long _runtimeInSeconds => JXProtoDatabase.GetSetting(PRODUCTION_TIME_SETTING[_machineId]);

    private static string[] KeysOf(string setting) => [.. Enumerable.Range(1, SugarMachineManager.NUM_OF_MACHINES).Select(number => setting + number)];
}
