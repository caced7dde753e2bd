/// <summary>Waits in the stack below another screen, and opens a tab of the menu again when that screen has closed.</summary>
public class ReopenTabbedHUDPPUIState : UIState
{
    public TabbedPanel.eCurrTab TabToReOpen;

    public override void OnEnterState() => StartState();

    public override void OnExitState() { }

    public override void CloseDialog(string result) { }

    private void StartState()
    {
        Manager.OrNull()?.PopUIState();
        if (TabbedPanel.Instance.OrNull() is not { } panel) return;
        switch (TabToReOpen)
        {
            case TabbedPanel.eCurrTab.Chapter: panel.OnTabChapter(); break;
            case TabbedPanel.eCurrTab.MainMenu: panel.OnTabMainMenu(); break;
            case TabbedPanel.eCurrTab.Social: panel.OnTabSocial(); break;
        }
    }
}
