using System.Collections;
using System.Globalization;

/// <summary>
/// The machines in the house. Each is paid with sugar and then runs for a while; meanwhile every level that has a place for it begins with what the
/// machine makes.
/// </summary>
public partial class SugarMachineManager : Component, IUserBlobCallbacks2
{
    private const int ClockTolerance = 2;

    /// <summary>Nobody is away for so long and remembers what was running.</summary>
    private const long AYear = 365 * 24 * 3600;

    /// <summary>How far the lesson about the machines has come.</summary>
    public enum FTUEState
    {
        None = 0,
        FreeRun = 1,
        SkipCarousel = 2,
        StartButtonPressed = 3,
        MachineStarted = 4,
    }

    /// <summary>Whether a start pays chocolate bars, and whether they can be shared.</summary>
    public enum MarzelBarRewardState
    {
        Offline = 0,
        Online = 1,
        Locked = 2,
    }

    public const int NUM_OF_MACHINES = 4;
    public const string InventoryId = "sugar";
    public const string FTUE_ID = "FTUE_SugarMachine_01";
    public const string LevelLockSetting = "sugar_machines_level_lock";

    public static readonly string[] ICON_NAMES = ["BoostBar_Marvelbar", "BoostBar_Kineticbar", "BoostBar_FizzyBlast", "BoostBar_Plasmabar"];
    public static readonly string[] BOOSTS = ["smBomb", "smGiantBomb", "smSplitter", "smPlasmaCandy"];

    /// <summary>The flights that show a machine when it runs for the first time.</summary>
    public static readonly string[] CINE_CAM_IDS =
        ["", "SugarMachine_Jawbreaker_Activate", "cam_zone008_sugar_machine_activate", "cam_zone015_sugar_machine_activate"];

    private static SugarMachineManager? _instance;

    private readonly List<SugarMachine> _sugarMachines = [.. Enumerable.Range(0, NUM_OF_MACHINES).Select(static id => new SugarMachine(id))];

    /// <summary>So far the device's clock is ahead of the server's.</summary>
    private long serverTimeOffset;

    private int _lastMachineUsed;
    private int _lastMarzelBarsGranted;
    private FTUEState ftueStep;

    public static int _levelLock => JXProtoDatabase.GetSetting(LevelLockSetting);

    public static bool PassedLevelLock => GameProgressManager.Instance.OrNull()?.GetLevelStars(_levelLock.ToString(CultureInfo.InvariantCulture)) >= 1;

    /// <summary>A machine is being shown: nobody else opens anything.</summary>
    public bool IsSugarMachineUnlockAnimationRunning { get; set; }

    public int LastMachineUsed => _lastMachineUsed;

    public int LastMarzelBarsGranted => _lastMarzelBarsGranted;

    /// <summary>With the end of the lesson the first machine, which ran for free, begins its whole time.</summary>
    public FTUEState FTUEStep
    {
        get => ftueStep;
        set
        {
            if (value == FTUEState.None && ftueStep != FTUEState.None && _sugarMachines[0]._available)
            {
                _sugarMachines[0]._productionEndTime = Now + _sugarMachines[0]._runtimeInSeconds - serverTimeOffset;
                JXGameManager.RequestSaveUserBlob();
            }

            ftueStep = value;
        }
    }

    public bool IsAnySugarMachineUnlocked => _sugarMachines.Exists(static machine => machine._unlocked);

    public int NumSugar => InventoryHelper.GetSugarOwned();

    /// <summary>What the dearest machine costs, also if the player hasn't got it yet.</summary>
    public int MaxSugarCost => _sugarMachines.Max(static machine => machine._cost);

    public bool HaveEnoughSugarToStartAMachine => _sugarMachines.Exists(machine => machine._unlocked && machine._cost <= NumSugar);

    /// <summary>As soon as there may be a golden ticket in them, the bars wait until the player knows about those.</summary>
    public bool IsMarzelBarRewardUnlocked =>
        !GoldenTicketManager.IsGoldenTicketFeatureAvailableWithDownload || GoldenTicketManager.IsGoldenTicketFeatureFtueDone;

    private static long Now => JXTime.CurrentUnix();

    public static SugarMachineManager? Instance => _instance.OrNull();

    public static SugarMachineManager? GetInstance() => Instance;

    public static string GetMachineName(int machineId) => Enum.GetName((MachineNames)machineId) ?? "";

    public static MachineNames? GetMachineId(string? name) => Enum.GetNames<MachineNames>().Contains(name) ? Enum.Parse<MachineNames>(name!) : null;

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() => ProtoExpression.RegisterFunction("isSugarMachineUnlocked", "0", static (_, arguments) =>
    {
        ProtoExpression.CheckArgCount("IsSugarMachineUnlocked", arguments, "machineId");
        return ProtoExpression.ToObject(Instance.OrNull()?.IsSugarMachineUnlocked(Convert.ToInt32(arguments[0], CultureInfo.InvariantCulture)) == true);
    });

    public SugarMachine? TryGetSugarMachineFromId(int machineId) => machineId is >= 0 and < NUM_OF_MACHINES ? _sugarMachines[machineId] : null;

    public bool IsSugarMachineUnlocked(int machineId) => TryGetSugarMachineFromId(machineId)?._unlocked == true;

    public int GetProductionCostForMachine(int machineId) => TryGetSugarMachineFromId(machineId)?._cost ?? -1;

    public long GetSugarMachineProductionTime(int machineId) => TryGetSugarMachineFromId(machineId)?._runtimeInSeconds ?? 0;

    public bool IsFirstActivationDone(int machineId) => TryGetSugarMachineFromId(machineId)?.IsFirstActivationDone == true;

    public void SetFirstActivationDone(int machineId)
    {
        if (TryGetSugarMachineFromId(machineId) is { } machine) machine.IsFirstActivationDone = true;
    }

    /// <summary>In gold; -1 where there is none.</summary>
    public int GetCostToBuyMissingSugar(int machineId) =>
        TryGetSugarMachineFromId(machineId) is { _cost: not 0 } machine ? (machine._cost - NumSugar) * machine._sugarDropMultiplier * machine._coinCost : -1;

    public MarzelBarRewardState GetMarzelBarRewardStatus() => !IsMarzelBarRewardUnlocked ? MarzelBarRewardState.Locked
        : SocialManager.FastConnectivityCheck && SocialManager.AppUserFriends.Count > 0 ? MarzelBarRewardState.Online : MarzelBarRewardState.Offline;

    /// <summary>In seconds.</summary>
    public long GetTimeLeftToFinishProductionForId(int machineId)
    {
        if (TryGetSugarMachineFromId(machineId) is not { } machine) return 0;
        var left = TimeLeft(machine);
        if (left < 0) machine._available = false;
        return machine._available ? Math.Max(0, left) : 0;
    }

    /// <summary>Of the first one that runs.</summary>
    public long GetTimeLeftForAnyProduction()
    {
        if (ftueStep != FTUEState.None) return GetTimeLeftToFinishProductionForId(0);
        foreach (var machine in _sugarMachines)
        {
            var left = TimeLeft(machine);
            if (left >= 1 && machine._available) return left;
            machine._available = false;
        }

        return 0;
    }

    /// <summary>Or its number. Empty when none runs.</summary>
    public string GetActiveMachineName(bool returnId) =>
        _sugarMachines.Find(machine => TimeLeft(machine) > 0) is not { _machineId: var id } ? ""
            : returnId ? id.ToString(CultureInfo.InvariantCulture)
            : GetMachineName(id);

    public string GetActiveMachineIcon() => ICON_NAMES[StringUtil.ParseInt(GetActiveMachineName(true), 0)];

    /// <summary>What the running machines put onto a level's board. None for who has no machine, empty where the level has no place for it.</summary>
    public List<RackBonuses.LevelLoadBoost>? GetLevelLoadBoosts(RackDef? rackDef)
    {
        if (rackDef == null || !IsAnySugarMachineUnlocked) return null;
        if (rackDef.GetFeature<RackFeatureBombs>()?.GetSMBombs() is not { Count: > 0 }) return [];
        return [.. _sugarMachines.Where(machine => GetTimeLeftToFinishProductionForId(machine._machineId) > 0)
            .Select(static machine => new RackBonuses.LevelLoadBoost { ProtoId = BOOSTS[machine._machineId], Position = new(-1, -1) })];
    }

    protected override void OnCreated()
    {
        JXGameManager.Instance.OrNull()?.RegisterComponentForUserBlob(this);
        if (_instance.Exists()) return;
        _instance = this;
        ProtoExpressionInit();
    }

    protected override void OnDestroyed()
    {
        if (_instance == this) _instance = null;
    }

    /// <summary>Who puts his clock right neither loses what runs nor has it for years: the machine goes on as it was.</summary>
    private long TimeLeft(SugarMachine machine)
    {
        var (left, before) = (machine._productionEndTime + serverTimeOffset - Now, machine.LastLeft);
        if (before > 0 && (left > before + ClockTolerance || left < before - AYear))
        {
            machine._productionEndTime += before - left;
            left = before;
        }

        machine.LastLeft = left;
        return left;
    }
}
