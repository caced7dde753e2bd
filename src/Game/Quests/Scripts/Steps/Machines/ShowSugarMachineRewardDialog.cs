/// <summary>What the last start has brought: the machine, and how much of a feast it is. The bars that came with it can be opened at once.</summary>
public sealed class ShowSugarMachineRewardDialog(JXProtoAction data) : ImmediateAction(data)
{
    private readonly CelebrationIntensity _feast = Enum.Parse<CelebrationIntensity>(data.GetParam(2) ?? "");

    protected override void Perform()
    {
        if (SugarMachineManager.Instance.OrNull() is not { } machines
            || ModalDialog.DoModal<SugarMachineRewardDialog>(
                GetInt(1), _feast, machines.GetMarzelBarRewardStatus(), machines.LastMarzelBarsGranted) is not { } dialog)
            return;
        dialog.Get<JXDialog>()!.CloseDelegate += () =>
        {
            if (dialog.Result == "OpenBars") MarzelBarState.Open();
        };
    }
}
