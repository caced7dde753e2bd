using System.Collections;
using MarzelMatch.Subscription;

/// <summary>
/// The player wants something and hasn't enough to pay for it: the way to more. Whoever pushes it waits with <see cref="WaitUntilLeft"/> and then sees whether
/// there is enough, so that what was begun goes on by itself.
/// </summary>
public class OutOfCurrencyState : JXGameState
{
    public string currency = "";

    /// <summary>How much is missing; 0 when the player is only looking.</summary>
    public int amount;

    public bool isExclusive;
    public int CurrentAmountOutHard;
    public int CurrentAmountOutSoft;

    /// <summary>Called when the player comes back, also from a purchase that he has begun here.</summary>
    public Action? OnStateExitCB;

    public override void OnEnterState()
    {
        base.OnEnterState();
        JXHud.SetPursesUsable(false);
        StartState();
    }

    public override void OnExitState()
    {
        base.OnExitState();
        JXHud.SetPursesUsable(true);
        if (JXGameStateManager.Instance.OrNull()?.CurrentState is CheckForWinLossState) GameNotifications.RaiseOutOfCurrencyStateExit();
        var then = OnStateExitCB;
        OnStateExitCB = null;
        if (SubscriptionManager.IsWithPlayer) JXGameStateManager.Instance.OrNull()?.StartRoutine(GoOnBehindMembership(then));
        else then?.Invoke();
    }

    public void Restart() => StartState();

    /// <summary>Also until he has bought the membership there, or heard why not.</summary>
    public static IEnumerator WaitUntilLeft()
    {
        while (SubscriptionManager.IsWithPlayer
            || JXGameStateManager.Instance.OrNull() is { } states && (states.IsTypeInStack<OutOfCurrencyState>() || states.IsTypeInStack<PurchaseFlowState>()))
            yield return null;
    }

    protected virtual void StartState()
    {
        if (currency == GameProtoDatabase.GetSoftCostCurrencyName()) StartRoutine(ShowWayToStars());
        else if (JXProtoDatabase.GetSetting("payment_master_enabled") > 0 && IAPPackageHelper.iapPackageInstance.OrNull()?.IsStoreAvailable() == true)
            OpenStore();
        else StartRoutine(ShowUnavailable());
    }

    private static IEnumerator GoOnBehindMembership(Action? then)
    {
        while (SubscriptionManager.IsWithPlayer) yield return null;
        then?.Invoke();
    }

    private void OpenStore()
    {
        if (JXUIManager.Instance.OrNull()?.IsDialogOpenOrQueued(nameof(IAPStoreViewModel), true) != false) return;
        if (JXUIManager.Instance!.OpenCustomDialog<IAPStoreViewModel>() is { } store) store.Initialize(null, null);
        else Leave(); // whoever waits for the player goes on
    }

    /// <summary>Nobody sells them.</summary>
    private IEnumerator ShowWayToStars()
    {
        yield return ModalDialog.WaitOnClose(ModalDialog.DoModal<EarnMoreSoftCurrencyDialog>());
        Leave();
    }

    private IEnumerator ShowUnavailable()
    {
        Track("view");
        var dialog = Packages.IsOnline
            ? JXGenericDialog.OpenLocalized("StoreUnavailable_Title", "StoreUnavailable_Body", "OK")
            : JXGenericDialog.OpenLocalized("Offline_Title", "Offline_Desc", "OK");
        while (dialog.Exists()) yield return null;
        Track("close");
        Leave();

        static void Track(string phylum) => StatManager.TrackCount("dialog", "payment_currently_unavailable", phylum, "", "", "", 1);
    }
}
