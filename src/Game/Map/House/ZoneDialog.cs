using static Stage.Ui;

/// <summary>A room of the house, seen from the plan or the menu: how it looks, what it is like there, and the way to it.</summary>
[Dialog(ViewModel = typeof(ZoneDialogViewModel), Results = ["Close"])]
public class ZoneDialog : ModalDialog, IHasLayout
{
    private ProtoSocketZone? _zone;
    private Element? _picture;
    private SceneObject _frame = null!;
    private Label _title = null!;
    private FriendFaces _friends = null!;

    public Element Layout() => Notice(
        "teal", "",
        Stack().Named("Frame").Do(frame => _frame = frame).Sized(356, 200),
        FriendFaces.Layout(48, 7).With<FriendFaces>(faces => _friends = faces),
        Text("").Shows(nameof(ZoneDialogViewModel.Poem)),
        Row(12, Bar("green", 0, 300).ShowsShare(nameof(ZoneDialogViewModel.Share)), Text("", TextStyle.Figure).Shows(nameof(ZoneDialogViewModel.BarLabel))).ShownIf(nameof(ZoneDialogViewModel.IsOpen)),
        Button("green", Say("TabbedHUD_Task_Button_CTA"), 230, 70).Named("GoTo").OnClick(OnGoToButton).OnEnter().ShownIf(nameof(ZoneDialogViewModel.IsOpen)))
        .Title(title => _title = title).CanClose();

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [ProtoSocketZone zone, ..]) return;
        _zone = zone;
        _title.Text = zone.GetItemName();
        var model = Get<ZoneDialogViewModel>()!;
        model.Initialize(null, [zone]);
        _picture = HousePictures.Zone(zone, model.IsOpen, 200);
        _picture.Build(_frame);
        _friends.Show(FriendFaces.InZone(zone));
    }

    /// <summary>Whatever lies over the house goes, and the room comes.</summary>
    public void OnGoToButton()
    {
        JXUIManager.Instance.OrNull()?.CloseDialog(Object);
        MinimapDialog.Instance.OrNull()?.ForceClose();
        if (UIStateManager.Instance.OrNull() is { CurrentState: MapHUDMenuUIState } screens) screens.CloseUIScrim();
        if (_zone != null) HouseWays.GoTo(_zone.id);
    }
}
