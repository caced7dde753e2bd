/// <summary>
/// Who plays at the fair now, and how far the player has come with what can be won. The first part of the way leads to the lantern, the second to its
/// golden form; who has both gathers small things on the third.
/// </summary>
public sealed class GoldenTicketRushHelper(GoldenTicketManager fair)
{
    private const string DurationSetting = "goldenticket_duration";
    private const string MilestoneItemSetting = "GoldenTicket_Rush_MilestoneTrackItem";
    private const string BaseProgression = "GoldenTicket_Base_LEItem_Progression";
    private const string EliteProgression = "GoldenTicket_Elite_LEItem_Progression";
    private const int Unknown = -1;

    private int _visibleToken = Unknown;
    private int _visibleMilestone = Unknown;
    private bool _isExpiryTold;

    public GoldenTicketRush? ActiveRush { get; private set; }

    /// <summary>The lanterns that were gathered.</summary>
    public int Token => InventoryHelper.Currency?.GetCount(GoldenTicketManager.TokenItem) ?? 0;

    /// <summary>The pieces of the picture are counted as that.</summary>
    public string MilestoneItemId => JXProtoDatabase.GetSetting(MilestoneItemSetting);

    /// <summary>The pieces that he has.</summary>
    public int Milestone => InventoryHelper.Currency?.GetCount(MilestoneItemId) ?? 0;

    /// <summary>0 until it is known what he owns.</summary>
    public int Leg => InventoryHelper.SocketItems == null ? 0 : fair.ActiveTimeframe is not { } active ? 1
        : SocketManager.IsSocketItemOwned(active.eliteLEItemId) ? fair.Leg3EventsStartedIdList.Contains(active.id) ? 3 : 2
        : SocketManager.IsSocketItemOwned(active.baseLEItemId) ? 2 : 1;

    /// <summary>As the player has seen it last: what has come since flies in before his eyes.</summary>
    public int VisibleToken => _visibleToken == Unknown ? _visibleToken = Token : _visibleToken;

    /// <inheritdoc cref="VisibleToken"/>
    public int VisibleMilestone => _visibleMilestone == Unknown ? _visibleMilestone = Milestone : _visibleMilestone;

    public void UpdateVisibleTokenAndMilestoneWithActual() => (_visibleToken, _visibleMilestone) = (Token, Milestone);

    /// <param name="milestoneIdx">From 0. The way to the first lantern has only one.</param>
    /// <param name="legIdx">The part of the way.</param>
    public static int GetTokensNeededForMilestone(int milestoneIdx, int legIdx)
    {
        var isElite = legIdx is 2 or 3;
        string[] steps = ((string)JXProtoDatabase.GetSetting(isElite ? EliteProgression : BaseProgression)).Split(';');
        return StringUtil.ParseInt(steps.ElementAtOrDefault(isElite ? milestoneIdx : 0), 0);
    }

    /// <summary>False while one runs already, or nobody can be asked.</summary>
    public bool StartRushEvent(ProtoGoldenTicketTimeframe timeframe, int numTicketsUsed)
    {
        int minutes = JXProtoDatabase.GetSetting(DurationSetting);
        if (ActiveRush != null || minutes < 1 || !GameHelper.GenericOnlineCheck()) return false; // a candle that doesn't burn would eat the ticket
        var theme = fair.ChooseTheme();
        ActiveRush = new(GoldenTicketManager.Now)
        {
            Timeframe = timeframe,
            TicketsUsed = numTicketsUsed,
            Theme = theme,
            LevelSetChosen = fair.ChooseLevelSet(theme),
            Duration = minutes * JXTime.SECONDS_IN_A_MIN
        };
        UpdateVisibleTokenAndMilestoneWithActual();
        fair.RewardHelper.LastStallWon = -1; // he may have gone home from the last one, not by the street
        fair.SetToMaxLives("");
        _isExpiryTold = false;
        fair.ResetDbsCompletedForCurrentRush();
        StatManager.TrackCount("golden_ticket_rush", "start", $"{numTicketsUsed}", $"{minutes / 60}", $"{fair.TimeLeftForTimeframeSeconds / 60}", 1);
        if (fair.UsingV2 && !fair.V2RushPlayed) GoldenTicketManager.SendMilestoneStats("GTV2", "1", false);
        GoldenTicketManager.SendMilestoneStats(
            Leg == 2
                ? "gt_start_elite_" + GoldenTicketManager.GetStatNameForLEDeco(timeframe.eliteLEItemId)
                : "gt_start_base_" + GoldenTicketManager.GetStatNameForLEDeco(timeframe.baseLEItemId),
            "1", false);
        GameNotifications.RaiseRushStarted(ActiveRush);
        return true;
    }

    /// <summary>The candle may have burnt down. Whoever plays at a stall then plays to the end.</summary>
    public void UpdateRush()
    {
        if (ActiveRush is not { } rush || fair.RewardHelper.IsRewardingItem || GoldenTicketManager.InGoldenTicketLevel) return;
        if (rush.HasRushEnded)
        {
            EndRushEvent(false); // the game was closed before he was led home
            return;
        }

        if (JXTime.CurrentServerTime < 1) return; // nobody has said yet what time it is
        rush.CorrectStart(GoldenTicketManager.Now);
        if (!rush.HasRushExpired) return;
        if (!fair.DbAllowedForCurrentRush)
        {
            EndRushEvent(true); // also for who thinks about more time until there is none
        }
        else if (!_isExpiryTold)
        {
            _isExpiryTold = true;
            fair.ShowExpired(GoldenTicketGenericDialogType.RushExpiredAwaitingDb);
        }
    }

    public void EndRushEvent(bool expired, bool declined = false)
    {
        if (ActiveRush is not { } rush) return;
        ActiveRush = null;
        fair.OnRushEnded(rush, expired, declined);
        GameNotifications.RaiseRushEnded(expired, declined);
    }

    /// <summary>After an extension it can end once more.</summary>
    public void ResetCalledEndEventFlag() => _isExpiryTold = false;

    public BlobSaveDictionary? GetBlobSaveData() => ActiveRush == null ? null : new BlobSaveDictionary { { "ar", ActiveRush.GetBlobSaveData() } };

    public void RestoreBlobData(JsonMap? saved, GoldenTicketCalendar calendar)
    {
        ActiveRush = saved != null && OrvaneUtil.GetDictionary(saved, "ar") is { } rush ? new(rush, calendar) : null;
        (_visibleToken, _visibleMilestone, _isExpiryTold) = (Unknown, Unknown, false);
    }
}
