using static Stage.Ui;

/// <summary>The player has won a trophy, and may say in which of his trophy spots it shall stand.</summary>
[Dialog(ViewModel = typeof(SocketTrophyViewModel))]
public class SocketTrophyDialog : ModalDialog, IHasLayout
{
    public static event Action? Opened;

    public static event Action? Closed;

    public static void OpenExample() => DoModal<SocketTrophyDialog>().OrNull()?.Get<SocketTrophyViewModel>()?.Initialize(null, ["gt_le_lantern_paper"]);

    public Element Layout() => Notice("gold", Say("SocketTrophyDialog_Title"),
        Icon("", 150).ShowsPicture(nameof(SocketTrophyViewModel.Picture)),
        Text("", TextStyle.Headline).Shows(nameof(SocketTrophyViewModel.ItemName)),
        Text(Say("SocketTrophyDialog_Text")),
        Column(10).ShowsList<SocketTrophyCellViewModel>(nameof(SocketTrophyViewModel.getZoneData), static () =>
            Button("green", "", 300, 58).Shows(nameof(SocketTrophyCellViewModel.getZoneName)).Calls(nameof(SocketTrophyCellViewModel.Place)))).CanClose()
        .Add<DismissHUD>(static hud => hud.Type = HUDTweenType.disperseKeepTopCorners);

    protected override void OnCreated() => Opened.Tell();

    protected override void OnDestroyed()
    {
        RoomCameraManager.Instance.OrNull()?.PopCamera(JXFocusAtCameraController.Instance.OrNull()?.Get<Camera>());
        Closed.Tell();
    }
}
