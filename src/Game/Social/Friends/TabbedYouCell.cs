using System.Globalization;

/// <summary>The player, first of the friends.</summary>
public class TabbedYouCell : TabbedHudBaseCell
{
    public FacePictureUpdater? facePicture;
    public Label? youNameLabel;
    public Label? youLevelLabel;
    public string pictureUrl = "";

    private SocialPanelController? _myPanelController;

    public void Setup(SocialPanelController controller)
    {
        _myPanelController = controller;
        var name = JXGlobals.GetManager<SocialManager>()?.PlayerName ?? "";
        if (youNameLabel.Exists()) youNameLabel.Text = name;
        _ = int.TryParse(RichProfile.LastLevelName, NumberStyles.Integer, CultureInfo.InvariantCulture, out var level);
        if (youLevelLabel.Exists()) youLevelLabel.Text = FormattableString.Invariant($"{QLoc.T("Dialogs", "TabbedHUD_FriendLevel")} {level}");
        if (BlobSummaryManager.GetActivePlayer() is not { } player) return;
        pictureUrl = player.Picture ?? "";
        if (facePicture.Exists()) facePicture.SetFacePictureUrl(pictureUrl, FacePictureUpdater.PictureSize.Small);
    }

    public void OnCardClicked() => RichProfile.Open(_myPanelController, "player profile", () =>
    {
        if (BlobSummaryManager.GetActivePlayer() is not { } player) return null;
        player.PlayerID = JXGameManager.PlayerID.ToString(CultureInfo.InvariantCulture);
        return player;
    });
}
