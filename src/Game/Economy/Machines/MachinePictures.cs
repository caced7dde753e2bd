/// <summary>How the machines look, and what each of them makes.</summary>
internal static class MachinePictures
{
    private static readonly string[] _machines = ["chocolate-mill", "marble-drum", "sherbet-press", "light-still"];
    private static readonly string[] _sweets = ["RackItem_SugarBar", "RackItem_SugarBall", "RackItem_SugarTube", "RackItem_SugarDrop"];

    public static string Sweet(int machine) => _sweets[machine];

    /// <summary>A drawing as long as the player hasn't got it, under its cloth while the sugar isn't enough.</summary>
    public static string Of(int machine)
    {
        var look = SugarMachineManager.Instance.OrNull() is not { } machines || !machines.IsSugarMachineUnlocked(machine) ? "standing-pencil"
            : machines.GetTimeLeftToFinishProductionForId(machine) > 0 ? "running"
            : machines.NumSugar < machines.GetProductionCostForMachine(machine) ? "asleep" : "standing";
        return $"{_machines[machine]}-{look}";
    }

    /// <summary>One of its texts.</summary>
    public static string Say(int machine, string suffix) => QLoc.T2("Dialogs", $"SugarMachine_{machine}{suffix}", "num", Minutes(machine));

    public static string Minutes(int machine) =>
        LocaleFormatter.formatNumber((int)((SugarMachineManager.Instance.OrNull()?.GetSugarMachineProductionTime(machine) ?? 0) / 60));
}
