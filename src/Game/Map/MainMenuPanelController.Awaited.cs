public class MainMenuPanelController : AwaitedTabController
{
    public void SetupTabbedMainMenuPanel(Label? title) { }
}
