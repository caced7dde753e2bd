using System.Collections;
using MarzelMatch.Subscription;

/// <summary>Somebody wants to go to the fair and has no ticket: he can buy one, or open his chocolate, in which there may be one.</summary>
public sealed class GetGoldenTicketState : JXGameState
{
    public Action? SuccessCallback;

    public static void Push(Action then)
    {
        if (JXGameStateManager.Instance.OrNull() is { } states)
            states.PushGameState(states.Object.Add<GetGoldenTicketState>(state => state.SuccessCallback = then));
    }

    public override void OnEnterState()
    {
        base.OnEnterState();
        StopRoutines();
        StartRoutine(GetTicket());
    }

    private IEnumerator GetTicket()
    {
        do yield return null;
        while (SubscriptionManager.IsWithPlayer);
        if (GoldenTicketManager.Instance.OrNull() is not { } fair || GoldenTicketManager.NumTickets > 0)
        {
            Leave(); // it came from somewhere else
            GoldenTicketManager.Instance.OrNull()?.OpenMainDialog();
            yield break;
        }

        var (price, hasBars) = (fair.GoldenTicketCurrencyPrice, MarzelBarManager.Instance.OrNull() is { NumMarzelBars: > 0 });
        if (price < 1 && !hasBars)
        {
            Leave();
            JXGameStateManager.Instance.OrNull()?.PushGameState<NeedGoldenTicketState>();
            yield break;
        }

        var way = Dialogs.Open(
            price > 0
                ? new GoldenTicketGenericDialog(
                    GoldenTicketGenericDialogType.NoTicketGotoPurchase, price, null, hasBars ? "GoldenTicket_NoTicketGotoOpenBar_Button" : "")
                : new GoldenTicketGenericDialog(GoldenTicketGenericDialogType.NoTicketGotoOpenBar));
        yield return way;
        var gold = GameProtoDatabase.GetHardCostCurrencyName();
        var hasTicket = false;
        if (price > 0 && way.Value == GoldenTicketGenericDialog.Choice.Taken && GameHelper.OnPurchaseOrSpend("Get_Golden_Ticket", gold, price))
        {
            hasTicket = fair.BuyTicket();
            // Behind the shop the offer stands again.
            if (!hasTicket && InventoryHelper.PushOutOfCurrencyState(gold, price - InventoryHelper.GetHardCurrencyOwned()).Exists()) yield break;
        }

        var opensBars = way.Value == (price > 0 ? GoldenTicketGenericDialog.Choice.Other : GoldenTicketGenericDialog.Choice.Taken);
        Leave();
        if (hasTicket) SuccessCallback?.Invoke();
        else if (!opensBars) fair.OpenMainDialog();
        else MarzelBarState.Open(fair.UsingV2 && fair.RushHelper.Leg == 2
            ? new("golden_ticket_oor", "click_to_marzel_bar",
                $"{fair.WeekNumber}", "",
                $"{GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevelNum()}",
                fair.LeaderboardHelper.Leaderboard?.GetBucketName() ?? "<invalid>")
            : new("golden_ticket_core_dialog", "marzel_bar_open", "click", "core_dialog", "", ""));
    }
}
