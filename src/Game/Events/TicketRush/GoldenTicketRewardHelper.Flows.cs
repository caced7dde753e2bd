/*
 * Shows the player what his wins have brought, mostly after GrantStall has paid it; only the
 * ranking's prize is also paid here, by GrantLeaderboardRewardsImmediately. DoRewards opens the
 * gift from _pendingRewards and, once he is home, hands over to DoRewardPlacementFlow, which uses
 * up RewardFlow and _pastPicture to choose the dialogs. _isShowing spans both coroutines and, with
 * _pendingRewards, makes up IsRewardingItem, so finally blocks reset them.
 */
using System.Collections;

/// <content>What he is shown of it: the gift between the stalls, and at home the lantern and its place. Whatever goes wrong on the way, nobody waits
/// for its end for ever.</content>
public sealed partial class GoldenTicketRewardHelper
{
    private const float LongestWay = 20;

    /// <summary>He comes back to the stalls and opens the gift. After the last one the evening is over, and he goes home.</summary>
    public IEnumerator DoRewards()
    {
        if (!HasPendingRewards || _isShowing) yield break;
        // A rush that is gone counts as over, like one whose end flag GrantStall set after the
        // last stall.
        var isOver = Rush.ActiveRush is not { HasRushEnded: false };
        _isShowing = true;
        StatManager.TrackCount("gt_level_issue_track",
            fair.GetRegionData()?.id, $"{Rush.ActiveRush?.LastLevelBeat}", $"{Rush.Milestone}", isOver ? "final_flag_set" : "final_flag_not_set",
            fair.RushesCompleted + 1);
        try
        {
            // The dialog gets its own copy, as the list is emptied right after.
            yield return Dialogs.Open(new GoldenTicketStageCompleteDialog([.. _pendingRewards], isOver));
            _pendingRewards.Clear();
            fair.LeaderboardHelper.UpdateLeaderboardScoreToCurrentTokenAmount();
            if (isOver)
            {
                GoldenTicketManager.LeaveEventRegion();
                yield return AwaitHome();
                Rush.EndRushEvent(false);
            }

            // After a stall in the middle he may not be in the room yet; RewardFlow then stays set
            // for a later call.
            if (isOver || GlobalHelper.IsInRoomState()) yield return DoRewardPlacementFlow();
        }
        finally
        {
            // Either of them left set would keep IsRewardingItem true, and _isShowing would also
            // turn away the next DoRewards.
            _pendingRewards.Clear();
            _isShowing = false;
        }
    }

    /// <summary>
    /// Stops waiting once StageClock has moved on by LongestWay: begun at 100, it gives up at 120.
    /// The caller isn't told, so DoRewards ends the rush either way, while LeadToSpot checks for
    /// the room again.
    /// </summary>
    private static IEnumerator AwaitHome()
    {
        for (var end = StageClock.Now + LongestWay; StageClock.Now < end && !(GlobalHelper.IsInRoomState() && !Journeys.IsUnderWay);) yield return null;
    }

    /// <summary>At home: what the last win has brought for the house.</summary>
    public IEnumerator DoRewardPlacementFlow()
    {
        // Taken and reset before the first wait, so a second call doesn't repeat the same win, and
        // one granted while dialogs are open can set RewardFlow anew.
        var (flow, past) = (RewardFlow, _pastPicture);
        (RewardFlow, _pastPicture) = (RewardFlow.TokenOnly, null);
        _isShowing = true;
        try
        {
            while (JXUIManager.Instance.OrNull()?.AnyOpenDialogs() == true) yield return null;
            if (flow != RewardFlow.TokenOnly) ByItself.Take();
            switch (flow)
            {
                case RewardFlow.BaseLE:
                    StatManager.TrackCount(Counter, GoldenTicketManager.GetStatNameForLEDeco(LEItemReward?.socketItem), "timeleftfordeco", 1);
                    yield return ShowNewItem();
                    // GrantBaseLEItem also grants the first pieces but leaves RewardFlow at
                    // BaseLE, so they are shown here.
                    yield return Dialogs.Open(new GoldenTicketPuzzleRewardDialog());
                    break;
                case RewardFlow.Puzzle:
                    yield return Dialogs.Open(new GoldenTicketPuzzleRewardDialog(past));
                    break;
                case RewardFlow.Elite:
                    yield return Dialogs.Open(new GoldenTicketPuzzleRewardDialog(past, isWhole: true));
                    yield return ShowNewItem();
                    break;
                case RewardFlow.Leg3:
                    yield return Dialogs.Open(new GoldenTicketLeg3RewardScreen(GetLeg3Rewards()));
                    break;
                // With 12 tokens and 7 visible the main dialog opens, and leaving here skips the
                // update below, so the difference is still there for it.
                case RewardFlow.TokenOnly when Rush.Token > Rush.VisibleToken && !fair.IsRushEventCompleted:
                    fair.StartRoutine(fair.ShowMainDialog()); // nobody waits for it
                    yield break;
            }

            Rush.UpdateVisibleTokenAndMilestoneWithActual();
        }
        finally
        {
            _isShowing = false;
        }
    }

    /// <summary>The prize of last week's ranking, and that it was given, in one save. A piece may have been the last one.</summary>
    public void GrantLeaderboardRewardsImmediately()
    {
        if (!fair.LeaderboardHelper.HasResult) return;
        JXGameManager.SaveTogether(() =>
        {
            var timeframe = fair.GetTimeframeForTimestamp(fair.PendingLeaderboardRewardStartTime);
            var drops = fair.LeaderboardHelper.PendingTable is { } table ? RollAndGrantRewards(table, "lb_rewards") : [];
            var pieces = drops.Where(drop => drop.currencyItem == Rush.MilestoneItemId).Sum(static drop => drop.amount);
            if (pieces > 0) CountPieces(pieces, IsPast(timeframe) ? fair.GetSavedMilestoneForEvent(timeframe!.id) : Rush.Milestone);
            // Set before GrantWhatThePictureBrings, which may turn it into Elite or Leg3.
            RewardFlow = pieces > 0 ? RewardFlow.Puzzle : RewardFlow.TokenOnly;
            if (pieces > 0)
            {
                _pastPicture = IsPast(timeframe) ? timeframe : null;
                // A past picture goes by its saved milestone: 3 saved and 1 won make 4, the whole
                // picture under V2. GrantWhatThePictureBrings reads that number back, so it is
                // written first. For the running one, Rush.Milestone already includes the grant.
                if (_pastPicture != null) fair.UpdateEventMilestone(timeframe, fair.GetSavedMilestoneForEvent(timeframe!.id) + pieces);
                else fair.UpdateEventMilestone(fair.ActiveTimeframe, Rush.Milestone);
                GrantWhatThePictureBrings(_pastPicture);
            }

            // Reads the round's start, board and rank from the fair, hence ahead of EndRound.
            Record(drops);
            fair.LeaderboardHelper.EndRound();
        });
    }

    private void Record(List<ProtoLootDrop> drops)
    {
        if (drops.Count == 0 || fair.LeaderboardHelper.Leaderboard is not { } board) return;
        var result = new LeaderboardInfo(fair.PendingLeaderboardRewardStartTime, board.LeaderboardData.bucketSize, fair.LeaderboardHelper.LastResult.Rank);
        foreach (var drop in drops)
            if (!string.IsNullOrEmpty(drop.currencyItem)) result.LeaderboardRewards.TryAdd(drop.currencyItem, drop.amount);
        fair.Records.SaveLeaderboardData(result);
    }

    private IEnumerator ShowNewItem()
    {
        // PutUp has already given the item its spot; LeadToSpot only lifts the old look.
        if (LEItemReward?.socketItem is not { } item) yield break;
        yield return Dialogs.Open(new GoldenTicketRewardScreen(item));
        yield return LeadToSpot(item);
    }
}
