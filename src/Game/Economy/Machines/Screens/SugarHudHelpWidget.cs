using System.Collections;
using static Stage.Ui;

/// <summary>A start of this machine brings bars of chocolate, too. Pressed, it tells what they are good for.</summary>
public sealed class SugarHudHelpWidget : Component
{
    private int _machine;
    private SugarMachineCarouselDialog _parentPanel = null!;

    public static Element Layout() => Chip("white", " ", MarzelBarManager.MARZEL_BAR_ICON_NAME, 40).AsButton().Named("Help").Add<SugarHudHelpWidget>()
        .Do(static built => built.Get<Button>()!.Clicked += built.Get<SugarHudHelpWidget>()!.OnClickHelp);

    public void Initialize(int machine, SugarMachineCarouselDialog carousel)
    {
        (_machine, _parentPanel) = (machine, carousel);
        var bars = MarzelBarManager.Instance.OrNull()?.SugarMachineDrop ?? 0;
        Object.GetBelow<Label>(true)!.Text = $"+{LocaleFormatter.formatNumber(bars)}";
        Object.IsActive =
            bars > 0 && SugarMachineManager.Instance.OrNull() is { IsMarzelBarRewardUnlocked: true } machines && machines.IsSugarMachineUnlocked(machine);
    }

    public void OnClickHelp()
    {
        if (!_parentPanel.Closing) StartRoutine(Explain());
    }

    private IEnumerator Explain()
    {
        Track("view");
        yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<SugarMachineCoreLoopDialog>());
        Track("click_close");
    }

    private void Track(string what) =>
        StatManager.TrackCount("dialog", "marzel_bar_info", what, $"Machine_{_machine + 1}", "", GameProgressManager.GetLastUnlockedLevelName(), 1);
}
