/// <summary>A friend.</summary>
public class TabbedFriendCell : TabbedHudBaseCell
{
    public FacePictureUpdater? facePicture;
    public StickerPictureUpdater? stickerPicture;
    public Label? friendNameLabel;
    public Label? friendLevelLabel;
    public string pictureUrl = "";

    private SocialPanelController? _myPanelController;
    private FriendCellInfo? _friendCellInfo;

    public void Setup(SocialPanelController controller, FriendCellInfo info)
    {
        (_myPanelController, _friendCellInfo) = (controller, info);
        var friend = info.Friend;
        if (friendNameLabel.Exists()) friendNameLabel.Text = friend.Name ?? "";
        if (friendLevelLabel.Exists()) friendLevelLabel.Text = friend.Level == null ? "" : $"{QLoc.T("Dialogs", "TabbedHUD_FriendLevel")} {friend.Level}";
        pictureUrl = friend.Picture ?? "";
        if (facePicture.Exists()) facePicture.SetFacePictureUrl(pictureUrl, FacePictureUpdater.PictureSize.Card, friend.PlayerID);
        if (!stickerPicture.Exists()) return;
        stickerPicture.SetStickerPicture(friend.StickerPicture);
        stickerPicture.Object.IsActive = true;
    }

    public void OnCardClicked() => RichProfile.Open(_myPanelController, "friend profile", () => _friendCellInfo?.Friend);
}
