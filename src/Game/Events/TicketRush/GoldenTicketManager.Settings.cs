/// <content>Who may go to the fair, and what things cost there.</content>
public sealed partial class GoldenTicketManager
{
    /// <summary>The lesson that tells of the fair. Before it, there is none.</summary>
    public const string GOLDENTICKET_FTUE_ID = "FTUE_GoldenTicket";

    /// <summary>The one between the stalls; the second, where they must be won in a row.</summary>
    private const string kFTUERegionIDNoStreak = "FTUE_GoldenTicket_2_NoStreak", kFTUERegionID = "FTUE_GoldenTicket_2";

    public static bool IsGoldenTicketFeatureEnabled =>
        string.Equals(JXProtoDatabase.GetSetting("golden_tickets_ON_OFF"), "ON", StringComparison.OrdinalIgnoreCase);

    /// <summary>0 lets everybody in; as long as nobody says a number, it is closed.</summary>
    public static int GoldenTicketLevelLock => StringUtil.ParseInt(JXProtoDatabase.GetSetting("golden_tickets_level_lock"), int.MaxValue);

    /// <summary>From when on the way to the fair is seen.</summary>
    public static int GoldenTicketWidgetLevelLock => Least("golden_ticket_widget_level_lock");

    public static bool IsPastLevelLock =>
        GameProgressManager.Instance.OrNull()?.GetLastUnlockedLevel() is { } newest && newest.levelNum > GoldenTicketLevelLock;

    public static bool IsGoldenTicketFeatureAvailableWithDownload => IsGoldenTicketFeatureEnabled && IsPastLevelLock;

    public static bool IsGoldenTicketFeatureFtueDone => JXQuestManager.IsQuestComplete(GOLDENTICKET_FTUE_ID);

    public static bool IsGoldenTicketFeatureFtueActive => JXQuestManager.Instance.OrNull()?.GetState(GOLDENTICKET_FTUE_ID) == ProtoQuestState.Active;

    /// <summary>The most tickets that he can have.</summary>
    public static int GoldenTicketMaxCap => Least("goldenticket_wallet_max");

    public static bool IsGoldenTicketWalletFull => NumTickets >= GoldenTicketMaxCap;

    /// <summary>Stalls must be won in a row.</summary>
    public static bool UseStreak => JXProtoDatabase.GetSetting("goldenticket_streak_on_off") == "ON";

    /// <summary>In how many of a hundred bars of chocolate there is one. Before the fair there are none.</summary>
    public int GoldenTicketDropRate => IsGoldenTicketFeatureAvailableWithDownload ? JXProtoDatabase.GetSetting("goldenticket_droprate") : 0;

    /// <summary>For the lives that are missing, in gold. Below 1 there is no price, and none are sold: nobody needs any when the candle is down.</summary>
    public int GoldenTicketLivesPrice => IsCandleBurning ? (MaxLives - NumLives) * JXProtoDatabase.GetSetting("golden_life_price") / MaxLives : 0;

    /// <summary>In gold. Below 1 there is no price, and none are sold.</summary>
    public int GoldenTicketCurrencyPrice => JXProtoDatabase.GetSetting("golden_ticket_price");

    private static int Least(string setting) => JXProtoDatabase.GetSetting(setting) is var number && number > 0 ? number : int.MaxValue;
}
