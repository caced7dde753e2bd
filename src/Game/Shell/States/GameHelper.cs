/// <summary>Gates before what needs the network, for screens that don't know much about it.</summary>
public static partial class GameHelper
{
    /// <summary>Offline a purchase goes on only if the player owns what it costs; otherwise he is told that there is no connection.</summary>
    public static bool OnPurchaseOrSpend(string source, string itemToSpend, int amountToSpend)
    {
        if (Packages.IsOnline) return true;
        if (PrelevelPowerupManager.Instance.OrNull() is { QueueEocPrelevelDialog: true } prelevel)
        {
            prelevel.QueueEocPrelevelDialog = false;
            HUDTween.RaiseReset(HUDTweenType.disperse);
        }

        PrelevelPowerupManager.CloseGTPrelevelDialog();
        if (itemToSpend != "" && amountToSpend >= 0 && InventoryHelper.Currency?.GetCount(itemToSpend) >= amountToSpend) return true;
        if (JXUIManager.Instance.OrNull() is { } screens && screens.GetOpenDialogs() is [.., var top])
        {
            top.CancelDelegate = PushOfflineState;
            screens.CloseDialog(top.Object, true);
        }
        else
        {
            PushOfflineState();
        }

        return false;
    }

    /// <summary>Offline all dialogs but that of a won level give way to one that says so, and come back behind it.</summary>
    public static bool GenericOnlineCheck()
    {
        if (Packages.IsOnline) return true;
        if (JXUIManager.Instance.OrNull() is not { } screens) return false;
        screens.HideAllDialogs(true, () =>
        {
            if (ModalDialog.DoModal<OfflineDialog>()?.Get<JXDialog>() is { } notice) notice.CloseDelegate += () => screens.HideAllDialogs(false);
            else screens.HideAllDialogs(false);
            screens.EnableInputBlocker(false);
        }, static dialog => !dialog.Object.Get<PostLevelWinDialog>().Exists());
        return false;
    }

    private static void PushOfflineState() => JXGameStateManager.Instance.OrNull()?.PushGameState<OfflineState>();
}
