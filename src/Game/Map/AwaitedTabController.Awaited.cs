public abstract class AwaitedTabController : Component, ITabbedPanelController
{
    public void ActivatePanel() { }
    public void DeActivatePanel() { }
    public void RepositionPanels() { }
}
