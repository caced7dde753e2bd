/// <content>The candle is down, but there is a stub left: for gold the evening goes on, a few times.</content>
public sealed partial class GoldenTicketManager
{
    private const int SecondsOfEvening = 4 * JXTime.SECONDS_IN_A_HOUR;

    public int DbsCompletedForCurrentRush { get; private set; }

    public static bool DbEnabledForRush => JXProtoDatabase.GetSetting("golden_ticket_db_enabled");

    public static int NumberOfDbAllowed => JXProtoDatabase.GetSetting("golden_ticket_num_of_db_allowed");

    public static int DbCoinCost => JXProtoDatabase.GetSetting("golden_ticket_db_coin_cost");

    /// <summary>In seconds, from the moment when it is bought.</summary>
    public static int DbExtraDuration => JXProtoDatabase.GetSetting("golden_ticket_db_extra_duration");

    /// <summary>The candle is down, there is a stub left, it is still the same evening, and the fair stays long enough for it.</summary>
    public bool DbAllowedForCurrentRush => DbEnabledForRush && DbCoinCost > 0 && DbExtraDuration > 0 && TimeLeftForTimeframeSeconds > DbExtraDuration
        && RushHelper.ActiveRush is { HasRushExpired: true, HasRushEnded: false } rush
        && Now - rush.EndTime is >= 0 and < SecondsOfEvening
        && DbsCompletedForCurrentRush < NumberOfDbAllowed;

    internal void ResetDbsCompletedForCurrentRush() => DbsCompletedForCurrentRush = 0;

    /// <summary>Gold and time change hands in one save. False when he has too little gold, or it is too late.</summary>
    public bool TryDbAfterRushExpired()
    {
        if (!DbAllowedForCurrentRush || RushHelper.ActiveRush is not { } rush || JXInventoryManager.Instance.OrNull() is not { } inventory) return false;
        return JXGameManager.TrySaveTogether(() =>
        {
            if (!inventory.Debit(
                GameProtoDatabase.GetHardCostCurrencyName(), DbCoinCost, StatManager.econReasonField("gt_rush_db", CostItem, null, null, null), true))
                return false;
            DbsCompletedForCurrentRush++;
            rush.GrantExtraDuration((int)(Now + DbExtraDuration - rush.EndTime));
            RushHelper.ResetCalledEndEventFlag();
            StatManager.TrackCount("ui_nav", "extend_sink_v2" + LegSuffix, "sink", DbCoinCost);
            return true;
        });
    }

    private string LegSuffix => RushHelper.Leg switch { 1 => "_none", 2 => "_base", 3 => "_both", _ => "" };
}
