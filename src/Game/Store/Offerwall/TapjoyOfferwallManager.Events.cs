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

    /// <summary>Gold; whatever else it is called, points for the leagues.</summary>
    public void OnCurrencyEarned(string? currency, int amount)
    {
        if (amount <= 0 || string.IsNullOrEmpty(currency)) return;
        var isGold = currency == Coin;
        if (isGold) JXInventoryManager.Instance.OrNull()?.Add(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetHardCostCurrencyName(), amount, StatManager.econReasonField("offerwall", null, null, null, null));
        else if (!GrantLeaguePoints(amount)) return;
        JXGameManager.SaveUserBlobImmediate(true); // the wall tells it only once
        StartRoutine(WhenFree(false, () => JXUIManager.QueueViewModelDialog<OfferwallRewardDialogViewModel>(!isGold, amount)));
    }

    private static bool GrantLeaguePoints(int amount)
    {
        if (LeaguesEventFeatureManager.Instance.OrNull() is not { } leagues) return false;
        leagues.EventContext.GrantLeaguePoints(amount);
        StatManager.TrackCount("leagues", "leagues_points_granted", "offerwall", amount);
        return true;
    }

    private static IEnumerator WhenFree(bool strictlyOnline, Action open)
    {
        while (!GlobalHelper.CanShowDialog(strictlyOnline: strictlyOnline)) yield return null;
        open();
    }
}
