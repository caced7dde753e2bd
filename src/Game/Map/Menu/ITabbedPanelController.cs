/// <summary>What a tab of the <see cref="TabbedPanel"/> shows.</summary>
public interface ITabbedPanelController
{
    void ActivatePanel();

    void DeActivatePanel();

    void RepositionPanels();
}
