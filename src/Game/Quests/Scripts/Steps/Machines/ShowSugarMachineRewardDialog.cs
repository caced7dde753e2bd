/// <summary>What the last start has brought: the machine, and how much of a feast it is.</summary>
public sealed class ShowSugarMachineRewardDialog(JXProtoAction data) : ImmediateAction(data)
{
    private readonly CelebrationIntensity _feast = Enum.Parse<CelebrationIntensity>(data.GetParam(2) ?? "");

    protected override void Perform()
    {
        if (SugarMachineManager.GetInstance() is { } machines)
            ModalDialog.DoModal<SugarMachineRewardDialog>(GetInt(1), _feast, machines.GetMarzelBarRewardStatus(), machines.LastMarzelBarsGranted);
    }
}
