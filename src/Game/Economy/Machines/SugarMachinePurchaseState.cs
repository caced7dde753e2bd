using System.Collections;
using MarzelMatch.Subscription;

/// <summary>Offers the sugar that a machine still needs. Behind it the player chooses again.</summary>
public sealed class SugarMachinePurchaseState : JXGameState
{
    public int MachineInteractedWith;

    private Routine? _offering;

    public override void OnEnterState()
    {
        base.OnEnterState();
        HUDTween.RaiseTween(HUDTweenType.disperse);
        if (_offering is not { IsDone: false }) _offering = StartRoutine(Offer()); // otherwise the offer was only covered
    }

    public override void OnExitState()
    {
        base.OnExitState();
        HUDTween.RaiseReset(HUDTweenType.disperse);
    }

    private IEnumerator Offer()
    {
        while (SubscriptionManager.IsWithPlayer) yield return null;
        if (SugarMachineManager.Instance.OrNull() is { } machines && machines.GetCostToBuyMissingSugar(MachineInteractedWith) is > 0 and var price)
        {
            Track("view");
            var buys = Dialogs.Open(new SugarMachinePurchaseDialog(price));
            yield return buys;
            Track(buys.Value ? "click_buy" : "close");
            var currency = GameProtoDatabase.GetHardCostCurrencyName();
            // Behind the shop the offer stands again.
            if (buys.Value && GameHelper.OnPurchaseOrSpend("SugarMachine", currency, price) && !machines.BuyMissingSugar(price, MachineInteractedWith)
                && InventoryHelper.PushOutOfCurrencyState(currency, price - InventoryHelper.GetHardCurrencyOwned()).Exists()) yield break;
        }
        else
        {
            yield return null;
        }

        Leave(); // whatever happened: nobody is left without a screen
    }

    private void Track(string phylum)
    {
        if (GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel() is { } level)
            StatManager.TrackCount(
                "dialog", "more_sugar_needed", phylum, "", SugarMachineManager.GetMachineName(MachineInteractedWith), $"{level.levelNum}", 1);
    }
}
