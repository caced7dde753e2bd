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

    public void OnConnectFailed() => Fail("Handle Connect Failure");

    public void OnRequestFailed(IOfferwallPlacement placement, string error)
    {
        if (!ShouldGrantLeaguePoints) Fail($"HandlePlacementRequestFailure. Request for {placement.Name} has failed", error);
    }

    /// <summary>The next time there shall be something, too.</summary>
    public void OnContentShown(IOfferwallPlacement? placement)
    {
        if (placement == null) Fail("HandlePlacementContentShow. placement is null ");
        else placement.RequestContent();
    }

    public void OnContentDismissed(IOfferwallPlacement placement)
    {
        _wall.GetCurrencyBalance();
        StatManager.TrackCount("offerwall", Array.Find(Places, place => place.Has(placement))?.Name ?? "", "offerwall_option_close", 1);
    }

    public void OnBalanceFailed(string error) => Fail("HandleGetCurrencyBalanceResponseFailure", error);

    /// <summary>Gold is all that can be earned until there are leagues.</summary>
    public void OnCurrencyEarned(string? currency, int amount)
    {
        if (amount <= 0 || currency != Coin) return;
        JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), amount, StatManager.econReasonField("offerwall", null, null, null, null));
        JXGameManager.SaveUserBlobImmediate(true); // the wall tells it only once
        StartRoutine(WhenFree(false, () => JXUIManager.QueueViewModelDialog<OfferwallRewardDialogViewModel>(false, amount)));
    }

    public void OnVideoStarted(IOfferwallPlacement placement) => Fail("HandleVideoStarted for placement " + placement.Name);

    public void OnVideoFailed(IOfferwallPlacement placement, string message) => Fail($"HandleVideoError for placement {placement.Name}with message: {message}");

    public void OnVideoCompleted(IOfferwallPlacement placement) => Fail("HandleVideoComplete for placement " + placement.Name);

    private static IEnumerator WhenFree(bool strictlyOnline, Action open)
    {
        while (!GlobalHelper.CanShowDialog(strictlyOnline: strictlyOnline)) yield return null;
        open();
    }
}
