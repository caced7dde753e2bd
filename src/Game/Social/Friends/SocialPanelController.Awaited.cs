public class SocialPanelController : AwaitedTabController
{
    public void SetupTabbedSocialPanel(Label? title, SocialManager? manager) { }
    public void CloseTabbedHud() { }
    public void SlideTabOut() { }
    public void SetExpandState(TabbedSocialSectionInfo section, bool isExpanded) { }
    public void OnMoreButtonClicked(TabbedSocialSectionInfo section) { }
}
