using System.Collections;

/// <summary>What the wall tells, and what the player gets for it.</summary>
public sealed partial class TapjoyOfferwallManager : IOfferwallListener
{
    private const string Coin = "coin";

    public void OnConnected()
    {
        foreach (var place in Places) place.Create(_wall);
        if (!_wall.IsConnected)
        {
            Fail("Tapjoy SDK must be connected before you can request content.");
            return;
        }

        foreach (var place in Places) place.RequestContent();
    }

    /// <summary>Gold is all that can be earned until there are leagues.</summary>
    public void OnCurrencyEarned(string? currency, int amount)
    {
        if (amount <= 0 || currency != Coin) return;
        JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), amount, StatManager.econReasonField("offerwall", null, null, null, null));
        JXGameManager.SaveUserBlobImmediate(true); // the wall tells it only once
        StartRoutine(WhenFree(false, () => JXUIManager.QueueViewModelDialog<OfferwallRewardDialogViewModel>(false, amount)));
    }

    private static IEnumerator WhenFree(bool strictlyOnline, Action open)
    {
        while (!GlobalHelper.CanShowDialog(strictlyOnline: strictlyOnline)) yield return null;
        open();
    }
}
