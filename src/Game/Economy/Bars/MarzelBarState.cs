using System.Collections;

/// <summary>The player opens his bars. Who has none can buy one, or is shown the machines, which pay them.</summary>
public sealed class MarzelBarState : JXGameState
{
    /// <summary>How it is counted that they are opened; whoever leads here may say it.</summary>
    public StatParameters? MarzelBarOpenDialogStats;

    private bool _hasBegun;

    public static void Open(StatParameters? countedAs = null)
    {
        if (JXGameStateManager.Instance.OrNull() is { } states && !states.IsTypeInStack<MarzelBarState>())
            states.PushGameState(states.Object.Add<MarzelBarState>(state => state.MarzelBarOpenDialogStats = countedAs));
    }

    public override void OnEnterState()
    {
        base.OnEnterState();
        if (_hasBegun) return; // back from the shop
        _hasBegun = true;
        StartRoutine(OpenBars());
    }

    private IEnumerator OpenBars()
    {
        yield return null;
        if (MarzelBarManager.Instance.OrNull() is { NumMarzelBars: 0 })
        {
            StatManager.TrackCount("dialog", "marzel_bar_oor", "view", "", "open", 1);
            var way = Dialogs.Open(new MarzelBarOfferDialog());
            yield return way;
            if (way.Value == MarzelBarOfferDialog.Way.Purchase) yield return Buy();
            else if (way.Value == MarzelBarOfferDialog.Way.Sugar) ShowMachines();
        }

        if (MarzelBarManager.Instance.OrNull() is { NumMarzelBars: > 0 })
        {
            if (MarzelBarOpenDialogStats is { } statistics) StatManager.TrackCount("dialog", statistics, 1);
            yield return Dialogs.Open(new MarzelBarOpenDialog());
            if (FTUEManager.Instance.OrNull() is { } lessons) lessons.JustOpenedMarzelBar = true;
        }

        Leave();
    }

    /// <summary>Who comes back from the shop with enough gold has it.</summary>
    private static IEnumerator Buy()
    {
        if (MarzelBarManager.Instance.OrNull() is not { } bars) yield break;
        var (gold, price) = (GameProtoDatabase.GetHardCostCurrencyName(), bars.MarzelBarCurrencyPrice);
        if (!GameHelper.OnPurchaseOrSpend("Get_Marzel_Bars", gold, price) || bars.BuyMarzelBar() || price <= 0) yield break;
        InventoryHelper.PushOutOfCurrencyState(gold, price - InventoryHelper.GetHardCurrencyOwned());
        yield return OutOfCurrencyState.WaitUntilLeft();
        bars.BuyMarzelBar();
    }

    /// <summary>Who has come from there sees them anyway when this has gone.</summary>
    private static void ShowMachines()
    {
        if (JXGameStateManager.Instance.OrNull()?.IsTypeInStack<SugarMachineState>() == false) SugarMachineState.Open();
    }
}
