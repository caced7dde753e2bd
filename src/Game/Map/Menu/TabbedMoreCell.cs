/// <summary>Asks for more rows of its section.</summary>
public class TabbedMoreCell : TabbedHudBaseCell
{
    private SocialPanelController? _myPanelController;
    private TabbedSocialSectionInfo? _tabbedSocialSectionInfo;

    public void Setup(SocialPanelController controller, TabbedSocialSectionInfo info) => (_myPanelController, _tabbedSocialSectionInfo) = (controller, info);

    public void OnMoreButtonClick()
    {
        if (_myPanelController.Exists()) _myPanelController.OnMoreButtonClicked(_tabbedSocialSectionInfo!);
    }
}
