using static Stage.Ui;

/// <summary>A trophy would leave one zone for another. Whoever says no is back at the designs.</summary>
[Dialog(ViewModel = typeof(TrophySwapConfirmViewModel))]
public class TrophySwapConfirmDialog : ModalDialog, IHasLayout, IHardwareBackButtonHandler
{
    private ProtoSocket? _socket;
    private Action? _confirmCallback;

    public static void OpenExample() => DoModal<TrophySwapConfirmDialog>(
        JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>("table"), JXProtoDatabase.GetDataByTypeAndId<ProtoSocket>("rug"), (Action)(static () => { }));

    public Element Layout() => Notice("gold", Say("TrophySwap_Title"),
        Text("").Shows(nameof(TrophySwapConfirmViewModel.Question)),
        Button("green", Say("TrophySwap_Confirm"), 260, 72).Named("Place").OnEnter().OnClick(Place),
        Button("white", Say("TrophySwap_Cancel"), 200).Named("Cancel").OnClick(Cancel));

    public override void Setup(object?[] setupArgs)
    {
        base.Setup(setupArgs);
        if (setupArgs is not [ProtoSocket target, ProtoSocket home, Action confirm, ..]) return;
        (_socket, _confirmCallback) = (target, confirm);
        Get<TrophySwapConfirmViewModel>()?.Initialize(
            null, [SocketManager.NameOfZone(home.ProtoSocketZone?.id), SocketManager.NameOfZone(target.ProtoSocketZone?.id)]);
    }

    public void Place()
    {
        Dialogs.Close(this);
        _confirmCallback?.Invoke();
    }

    public void Cancel()
    {
        Dialogs.Close(this);
        if (_socket != null) DoModalOnce<SocketDialog>(_socket);
    }

    public void OnHardwareBackButtonPressed(BackButtonFlags flags)
    {
        Cancel();
        flags.BackButtonEnabled = flags.CloseDialogInEngine = false;
    }
}
