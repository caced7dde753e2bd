/// <content>What the player is reminded of while he is away.</content>
public sealed partial class CandyShopContext
{
    private const int FewGoods = 3;
    private const int TwoHours = 7200;
    private const int Day = 86400;

    /// <summary>
    /// Of what he could buy, of the goods that will be packed away, and that half of the time is over. What isn't true any more is forgotten.
    /// </summary>
    public void RemindOfGoods()
    {
        Remind("candyshop_redeem_reward", "CS-LN-RedeemableRewards", GetRedeemableRewards() > 0 && Now + Day < EndTimestamp ? Now + Day : 0);
        foreach (var card in GetAllRewards().Where(static card => card.IsTimed))
            Remind(card.Id, "CS-LN-TimedRewards", _timedRewardStartTimeStamp > 0 && CanBuy(card) ? Now + SecondsLeftOf(card) - TwoHours : 0);
        var goods = GetAllRewards().Count(card => StateOf(card) == RewardState.Available);
        Remind("candyshop_midevent", "CS-LN-MidEvent", goods is > 0 and <= FewGoods ? StartTimestamp + (EndTimestamp - StartTimestamp) / 2 : 0);
    }

    private static void Remind(string id, string text, long time) =>
        NotificationManager.Remind(id, QLoc.T2("Dialogs", text, "playername", PlayerNames.Own), time);
}
