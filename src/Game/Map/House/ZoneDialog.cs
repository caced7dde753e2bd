using static Stage.Ui;

/// <summary>A room of the house, seen from the plan or the menu: how it looks, what it is like there, and the way to it.</summary>
[Dialog(ViewModel = typeof(ZoneDialogViewModel), Results = ["Close"])]
public class ZoneDialog : ModalDialog, IHasLayout
{
    private const float PictureHeight = 176;

    private ProtoSocketZone? _zone;
    private Element? _picture;
    private SceneObject _frame = null!;
    private Label _title = null!;
    private FriendsInRoom _friends = null!;

    public static void OpenExample() => DoModal<ZoneDialog>(SocketManager.GetZone(1));

    public Element Layout() => Notice(
        "teal", "",
        Frame("panel-small", 9, 10, Stack().Named("Room").Do(frame => _frame = frame).Sized(PictureHeight * 16 / 9, PictureHeight))
            .Over(.5f, 0, Icon("tape-teal", 20)),
        Text("").Shows(nameof(ZoneDialogViewModel.Poem)),
        Row(12, Bar("green", 0, 300).ShowsShare(nameof(ZoneDialogViewModel.Share)), Text("", TextStyle.Figure).Shows(nameof(ZoneDialogViewModel.BarLabel)))
            .ShownIf(nameof(ZoneDialogViewModel.IsOpen)),
        Column(
            4, Text(Say("TabbedHUD_Task_Rewards_Tooltip"), TextStyle.Note),
            Row(16).ShowsList<ZoneCompleteRewardCellViewModel>(nameof(ZoneDialogViewModel.Rewards), static () => Row(
                4, Icon("", 36).ShowsPicture(nameof(ZoneCompleteRewardCellViewModel.IconName)).Add<RewardTip>(),
                Text("", TextStyle.Figure.Sized(20)).Shows(nameof(ZoneCompleteRewardCellViewModel.Amt)))))
            .Named("Rewards").ShownIf(nameof(ZoneDialogViewModel.IsUnfinished)),
        FriendsInRoom.Layout().With<FriendsInRoom>(friends => _friends = friends),
        Button("green", Say("TabbedHUD_Task_Button_CTA"), 230, 70).Named("GoTo").OnClick(OnGoToButton).OnEnter().ShownIf(nameof(ZoneDialogViewModel.HasWay)))
        .Title(title => _title = title).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [ProtoSocketZone zone, ..]) return;
        _zone = zone;
        _title.Text = zone.GetItemName();
        var model = Get<ZoneDialogViewModel>()!;
        model.Initialize(null, [zone]);
        _picture = HousePictures.Zone(zone, model.IsOpen, PictureHeight);
        _picture.Build(_frame);
        _friends.Show(zone);
    }

    /// <summary>Whatever lies over the house goes, and the room comes.</summary>
    public void OnGoToButton()
    {
        Dialogs.Close(this);
        if (_zone != null) MinimapDialog.Instance.OrNull()?.LeaveTo(_zone);
        if (UIStateManager.Instance.OrNull() is { CurrentState: MapHUDMenuUIState } screens) screens.CloseUIScrim();
        if (_zone != null) HouseWays.GoTo(_zone.id);
    }
}
