/// <content>What the player is reminded of while he is away.</content>
public sealed partial class CandyShopContext
{
    private const int FewGoods = 3;
    private const int TwoHours = 7200;
    private const int Day = 86400;

    /// <summary>Of the goods that will be packed away, and that half of the time is over.</summary>
    public void RemindOfGoods()
    {
        foreach (var card in Cards.Where(card => card.IsTimed && StateOf(card) == RewardState.Available)) Remind(card.Id, "CS-LN-TimedRewards", Now + SecondsLeftOf(card) - TwoHours);
        if (Cards.Count(card => StateOf(card) == RewardState.Available) <= FewGoods) Remind("candyshop_midevent", "CS-LN-MidEvent", StartTimestamp + (EndTimestamp - StartTimestamp) / 2);
    }

    private void RemindOfSweets()
    {
        if (GetRedeemableRewards() > 0 && Now + Day < EndTimestamp) Remind("candyshop_redeem_reward", "CS-LN-RedeemableRewards", Now + Day);
    }

    private static void Remind(string id, string text, long time) => NotificationManager.Remind(id, QLoc.T2("Dialogs", text, "playername", PlayerNames.Own), time);
}
