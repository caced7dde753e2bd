/// <summary>Invites the player to bring friends along.</summary>
public class TabbedFriendFBConnectCell : TabbedHudBaseCell
{
    private SocialPanelController? _myPanelController;

    public void Setup(SocialPanelController controller) => _myPanelController = controller;

    public void OnCardClicked()
    {
        if (_myPanelController.Exists()) _myPanelController.SlideTabOut();
    }
}
