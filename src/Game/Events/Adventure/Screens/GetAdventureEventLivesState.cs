using System.Collections;
using MarzelMatch.Subscription;

/// <summary>Out of breath on the way up: a rest for gold, or waiting.</summary>
public sealed class GetAdventureEventLivesState : GetLivesState
{
    protected override IEnumerator GetLives()
    {
        while (SubscriptionManager.IsWithPlayer) yield return null;
        if (AdventureEventFeatureManager.Instance.OrNull() is not { } adventure
            || AdventureEventFeatureManager.NumLives >= AdventureEventFeatureManager.kMAXADVENTUREEVENTLIVES)
        {
            yield return null;
            Leave();
            yield break;
        }

        var buys = Dialogs.Open(new GetAdventureLivesDialog());
        _dialog = buys.Dialog;
        yield return buys;
        var price = AdventureEventFeatureManager.AdventureEventLivesPrice;
        var currency = GameProtoDatabase.GetHardCostCurrencyName();
        if (!buys.Value || !GameHelper.OnPurchaseOrSpend("Get_Adventure_Lives", currency, price))
        {
            yield return CancelAction();
            yield break;
        }

        if (!adventure.BuyLives())
        {
            // Behind the shop the offer stands again.
            if (price > 0 && InventoryHelper.PushOutOfCurrencyState(currency, price - InventoryHelper.GetHardCurrencyOwned()).Exists()) yield break;
            yield return CancelAction();
            yield break;
        }

        var isInLevel = TransitionManager.Instance.OrNull() is { IsGameState: true };
        Leave();
        if (isInLevel && !adventure.TryStartCurrentLevel(true)) GoBackToMap();
    }

    /// <summary>At home there is nowhere to go back to: the hill is still there.</summary>
    protected override IEnumerator CancelAction()
    {
        if (TransitionManager.Instance.OrNull() is { IsGameState: true })
        {
            yield return base.CancelAction();
            yield break;
        }

        yield return null;
        Leave();
    }
}
