/// <summary>Switches the HUD's menu off while the panel is closed.</summary>
public class TabbedPanelViewModel : ViewModelBase
{
    public bool disableWhenClosed;

    private bool _disableMenu;

    public bool DisableMenu => _disableMenu;

    public void SetDisableMenu(bool state)
    {
        _disableMenu = state;
        NotifyPropertyChanged(nameof(DisableMenu));
    }

    protected override void OnFirstRun()
    {
        if (disableWhenClosed) SetDisableMenu(true);
    }
}
