using System.Collections;

/// <summary>Trophies: things that a spot doesn't sell, and that the player is told about when he gets one.</summary>
public partial class SocketManager
{
    private long _timeBetweenTrophySwapConfirmDialogs;

    /// <summary>Seconds for which nobody is asked again whether a trophy should move.</summary>
    public long TimeBetweenTrophySwapConfirmDialogs
    {
        get
        {
            if (_timeBetweenTrophySwapConfirmDialogs < 1)
                _timeBetweenTrophySwapConfirmDialogs = JXProtoDatabase.GetSetting("trophyswap_confirm_dialog_time_between");
            return _timeBetweenTrophySwapConfirmDialogs;
        }
    }

    public void ClearNewKeystoneItems() => _newKeystoneItems.Clear();

    /// <summary>Tells the player about a new trophy as soon as he is in a room and nothing else is open.</summary>
    public void CheckAndShowKeystoneDialog()
    {
        if (TransitionManager.Instance.OrNull() is { IsRoomState: true }
            && _socketData.Values.Any(static socket => socket is { keystoneSocket: true, IsOwned: true }))
            StartRoutine(ShowKeystoneDialog());
    }

    private IEnumerator ShowKeystoneDialog()
    {
        while (DialogManager.Instance.OrNull()?.AnyQueuedDialogs(true) == true) yield return null;
        if (_newKeystoneItems.Count == 0) yield break;
        var (item, reason) = _newKeystoneItems.First();
        if (ModalDialog.DoModal<SocketTrophyDialog>().OrNull()?.Get<SocketTrophyViewModel>() is { } model) model.Initialize(null, [item, reason]);
        _newKeystoneItems.Clear();
    }

    private void OnStartRoomState()
    {
        if (_newKeystoneItems.Count > 0)
            RoomCameraManager.Instance.OrNull()?.OnRoomLoaded(RoomCameraManager.Priority.KeystoneItems, CheckAndShowKeystoneDialog, null);
    }
}
