/// <summary>How far the lesson about the machines has come.</summary>
public sealed class SetSugarMachineFTUEStepAction(JXProtoAction data) : ImmediateAction(data)
{
    protected override void Perform()
    {
        if (SugarMachineManager.Instance.OrNull() is not { } machines) return;
        machines.FTUEStep = GetText(1) switch
        {
            "FreeRun" => SugarMachineManager.FTUEState.FreeRun,
            "SkipCarousel" => SugarMachineManager.FTUEState.SkipCarousel,
            "StartButtonPresed" => SugarMachineManager.FTUEState.StartButtonPressed, // as scripts write it
            "MachineStarted" => SugarMachineManager.FTUEState.MachineStarted,
            _ => SugarMachineManager.FTUEState.None,
        };
    }
}
