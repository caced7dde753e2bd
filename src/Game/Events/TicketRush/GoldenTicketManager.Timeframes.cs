/// <content>
/// For some weeks there is one lantern to be won, then another. It also stands here by which rules: by the newer ones the fifth stall brings the
/// lantern, and a ranking the pieces of its picture; by the older ones all of it is paid with lanterns. Nobody's rules change once he has the first lantern.
/// </content>
public sealed partial class GoldenTicketManager
{
    private const string OverrideSetting = "golden_ticket_override_event_id";
    private const string OverrideStartSetting = "golden_ticket_override_start_timestamp";

    private const int MostEarlier = 3;

    /// <summary>
    /// For the lanterns before: what he had gathered, the pieces of the picture, whether he had won the lantern and its golden form, and the pieces
    /// that he had seen.
    /// </summary>
    private readonly OrderedDictionary<string, int[]> _earlier = [];

    private GoldenTicketCalendar? _calendar;
    private bool _timeframeIsV2;

    public ProtoGoldenTicketTimeframe? ActiveTimeframe { get; private set; }

    public static bool V2ExperimentOn => JXProtoDatabase.GetSetting("goldenticket_v2_ON_OFF") == "ON";

    public bool UsingV2
    {
        get
        {
            if (_timeframeIsV2 && !V2ExperimentOn) HandleDowngradeFromV2ToV1();
            return _timeframeIsV2;
        }
    }

    public long TimeLeftForTimeframeSeconds => ActiveTimeframe is { } active ? EndOf(active) - Now : 0;

    /// <summary>1 for the first; -1 when there is nothing to be won.</summary>
    public int WeekNumber => ActiveTimeframe is { } active ? (int)((Now - StartOf(active) + JXTime.SECONDS_IN_A_WEEK - 1) / JXTime.SECONDS_IN_A_WEEK) : -1;

    /// <summary>One that is set by hand, whatever the calendar says.</summary>
    private ProtoGoldenTicketTimeframe? Overridden =>
        JXProtoDatabase.GetSetting(OverrideSetting) is var setting && (string)setting is not ("" or "none") ? Calendar.Find(setting) : null;

    public ProtoGoldenTicketTimeframe? GetTimeframeForTimestamp(long timestamp)
    {
        if (Overridden is { } own && timestamp >= StartOf(own) && timestamp < EndOf(own)) return own;
        return Calendar.Near(timestamp).FirstOrDefault(timeframe => timeframe.startTimestamp <= timestamp && timestamp < timeframe.EndTimestamp);
    }

    /// <summary>The one that runs is over, or another one was set.</summary>
    public bool ShouldRefreshCurrentTimeframe(long now)
    {
        if (ActiveTimeframe is not { } active) return true;
        if (UsingV2 && !LeaderboardHelper.CanRefreshTimeframe) return false;
        // It was begun while the clock was ahead.
        return Overridden is { } own && own.id != active.id ? IsOn(own, now) : EndOf(active) < now || StartOf(active) > now + JXTime.SECONDS_IN_A_HOUR;
    }

    /// <summary>It is fixed while he has no lantern yet.</summary>
    public void CheckAndSetV2Timeframe()
    {
        if (RushHelper.Leg != 1 || _timeframeIsV2 == V2ExperimentOn) return;
        _timeframeIsV2 = V2ExperimentOn;
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Between two stalls, and when nothing is being given: whoever has just won something keeps it.</summary>
    private void UpdateTimeframe(long now)
    {
        if (InGoldenTicketLevel || RewardHelper.IsRewardingItem || !ShouldRefreshCurrentTimeframe(now)) return;
        var ended = ActiveTimeframe;
        if (ended != null)
        {
            GameNotifications.RaiseGoldenTicketTimeframeEnded(ended);
            OnTimeframeExpired(ended.id);
        }

        ActiveTimeframe = Overridden is { } own && IsOn(own, now) ? own : Calendar.Near(now).LastOrDefault(timeframe => IsOn(timeframe, now));
        if (ActiveTimeframe == null)
        {
            if (ended != null && IsGoldenTicketFeatureFtueDone) ShowExpired(GoldenTicketGenericDialogType.DecoTimeUp); // otherwise he hears of the next one
            return;
        }

        GoOn(ActiveTimeframe.id);
        CheckAndSetV2Timeframe();
        LeaderboardHelper.SetupLeaderboardIfElligible(); // he may have the paper lantern already
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>
    /// What was gathered for one lantern doesn't count for the next. If only a wrong clock has ended its time, he has it again when that is right.
    /// </summary>
    private void OnTimeframeExpired(string id)
    {
        using (JXGameManager.GetBlobSavePauseHandle())
        {
            _earlier.Remove(id);
            _earlier.Add(
                id,
                [
                    RushHelper.Token, RushHelper.Milestone, GrantedBaseTrophyInCurrentTimeframe ? 1 : 0,
                    GrantedEliteTrophyInCurrentTimeframe ? 1 : 0, PuzzlePieceUnlocksSeen]);
            if (_earlier.Count > MostEarlier) _earlier.RemoveAt(0);
            ActiveTimeframe = null;
            ResetItemForTimeframe(TokenItem);
            ResetItemForTimeframe(RushHelper.MilestoneItemId);
            RushHelper.UpdateVisibleTokenAndMilestoneWithActual();
            GrantedBaseTrophyInCurrentTimeframe = GrantedEliteTrophyInCurrentTimeframe = false;
            PuzzlePieceUnlocksSeen = 0;
        }

        JXGameManager.RequestSaveUserBlob();
    }

    private void GoOn(string id)
    {
        if (!_earlier.Remove(id, out var had)
            || had is not [var tokens, var pieces, var hasBase, var hasElite, var seen]
            || JXInventoryManager.Instance.OrNull() is not { } inventory)
            return;
        const string reason = "Golden Ticket Timeframe goes on";
        using (JXGameManager.GetBlobSavePauseHandle())
        {
            if (tokens > 0) inventory.Credit(TokenItem, tokens, reason);
            if (pieces > 0) inventory.Credit(RushHelper.MilestoneItemId, pieces, reason);
            (GrantedBaseTrophyInCurrentTimeframe, GrantedEliteTrophyInCurrentTimeframe, PuzzlePieceUnlocksSeen) = (hasBase > 0, hasElite > 0, seen);
            RushHelper.UpdateVisibleTokenAndMilestoneWithActual();
        }
    }

    internal static void ResetItemForTimeframe(string item)
    {
        if (InventoryHelper.Currency?.GetCount(item) is > 0 and var count)
            JXInventoryManager.Instance.OrNull()?.Debit(item, count, "Golden Ticket Timeframe expired", true);
    }

    /// <summary>What the ranking would have brought comes in another way: a piece, and a beginning for the next.</summary>
    private void HandleDowngradeFromV2ToV1()
    {
        const string reason = "V2ToV1Downgrade";
        if (JXInventoryManager.Instance.OrNull() is not { } inventory) return;
        _timeframeIsV2 = false;
        if (RushHelper.Leg != 2) return;
        using (JXGameManager.GetBlobSavePauseHandle())
        {
            if (JXProtoDatabase.GetSetting("goldenticket_instant_downgrade_rewards")) LeaderboardHelper.GrantDowngradeRewardsIfNecessary();
            inventory.Credit(RushHelper.MilestoneItemId, 1, reason);
            inventory.Adjust(JXInventoryManager.CurrencyInventoryName, TokenItem, 2 - RushHelper.Token, reason);
            RushHelper.UpdateVisibleTokenAndMilestoneWithActual();
            UpdateEventMilestone(ActiveTimeframe, RushHelper.Milestone);
        }

        JXGameManager.RequestSaveUserBlob();
    }

    private GoldenTicketCalendar Calendar => _calendar ??= new();

    private long StartOf(ProtoGoldenTicketTimeframe timeframe) =>
        JXProtoDatabase.GetSetting(OverrideSetting) == timeframe.id && (long)JXProtoDatabase.GetSetting(OverrideStartSetting) is > 0 and var start
            ? start
            : timeframe.startTimestamp;

    private long EndOf(ProtoGoldenTicketTimeframe timeframe) => StartOf(timeframe) + timeframe.durationSeconds;

    private bool IsOn(ProtoGoldenTicketTimeframe timeframe, long now) => StartOf(timeframe) < now && now < EndOf(timeframe);
}
