/// <summary>
/// What the fair pays. Everything is the player's when the stall is won, in the save that knows of the win; what he sees of it afterwards
/// (<see cref="RewardFlow"/>) pays nothing.
/// </summary>
public sealed partial class GoldenTicketRewardHelper(GoldenTicketManager fair)
{
    private const string GiftTable = "gt_rush_level_";
    private const string Counter = "golden_ticket_reward";

    private readonly List<ProtoLootDrop> _pendingRewards = [];
    private ProtoGoldenTicketTimeframe? _pastPicture; // the last piece belongs to one whose time is over
    private bool _isShowing;

    /// <summary>What was won for the house, and is shown when the player comes home.</summary>
    public RewardFlow RewardFlow { get; private set; }

    /// <summary>The thing for the house that came last.</summary>
    public ProtoLootDrop? LEItemReward { get; private set; }

    /// <summary>The stall that was won last, from 0, until he has seen it light up; -1 for none.</summary>
    public int LastStallWon { get; set; } = -1;

    /// <summary>Something is being shown to him: whoever wants to open a sheet waits.</summary>
    public bool IsRewardingItem => _isShowing || HasPendingRewards;

    /// <summary>A gift that he hasn't opened yet.</summary>
    public bool HasPendingRewards => _pendingRewards.Count > 0;

    /// <summary>The pieces of a picture, by the rules that hold.</summary>
    public int TotalPuzzlePieceCount => fair.UsingV2 ? 4 : 9;

    private GoldenTicketRushHelper Rush => fair.RushHelper;

    /// <summary>All stalls are won; by the older rules, he has gathered enough lanterns.</summary>
    public bool IsEligibleForBaseLE => Rush.Leg == 1
        && (fair.UsingV2 ? Rush.ActiveRush is { LastLevelBeat: GoldenTicketManager.NumberOfLevelsInStage } : HasTokensFor(0));

    /// <summary>The first piece comes by itself, the others from the ranking; by the older rules, all are paid with lanterns.</summary>
    public bool IsEligibleForPuzzlePiece =>
        Rush.Leg > 1 && Rush.Milestone < TotalPuzzlePieceCount && !IsComplete && (fair.UsingV2 ? Rush.Milestone == 0 : HasTokensFor(Rush.Milestone));

    private bool IsComplete => fair.IsRushEventCompleted;

    /// <summary>The picture is whole.</summary>
    /// <param name="timeframe">One that is over, whose last piece came only now; null for the one that runs.</param>
    public bool IsEligibleForEliteLE(ProtoGoldenTicketTimeframe? timeframe) => IsPast(timeframe)
        ? fair.UsingV2 && !SocketManager.IsSocketItemOwned(timeframe!.eliteLEItemId) && fair.GetSavedMilestoneForEvent(timeframe.id) >= TotalPuzzlePieceCount
        : Rush.Leg == 2 && Rush.Milestone >= TotalPuzzlePieceCount && !SocketManager.IsSocketItemOwned(fair.ActiveTimeframe?.eliteLEItemId);

    /// <inheritdoc cref="IsEligibleForEliteLE"/>
    public bool IsEligibleForLeg3Rewards(ProtoGoldenTicketTimeframe? timeframe) => IsPast(timeframe)
        ? fair.UsingV2 && fair.Leg3EventsStartedIdList.Contains(timeframe!.id) && !fair.Leg3EventsCompletedIdList.Contains(timeframe.id)
            && fair.GetSavedMilestoneForEvent(timeframe.id) >= TotalPuzzlePieceCount
        : Rush.Leg == 3 && Rush.Milestone >= TotalPuzzlePieceCount && !IsComplete;

    /// <summary>There is one at the third stall and at the last; later at each.</summary>
    public bool HasGift(int stall) => stall is 3 or GoldenTicketManager.NumberOfLevelsInStage || fair.UsingV2 && Rush.Leg > 1;

    public static string TableOf(int stall) => FormattableString.Invariant($"{GiftTable}{stall}");

    /// <summary>How many lanterns the next stall gives.</summary>
    public int LanternsAtStake => Rush.ActiveRush is { HasRushEnded: false } rush && rush.LastLevelBeat + 1 is var stall && HasGift(stall)
        ? LootTableManager.Instance.OrNull()?.PeekDoobers(TableOf(stall))
            .Where(static drop => drop.currencyItem == GoldenTicketManager.TokenItem)
            .Sum(static drop => drop.amount) ?? 0
        : 0;

    /// <summary>The gift of a stall that was just won, and with the last one what the evening was for.</summary>
    internal void GrantStall(int stall)
    {
        LastStallWon = stall - 1;
        if (!HasGift(stall)) return;
        _pendingRewards.AddRange(RollAndGrantRewards(TableOf(stall), "prog_rewards"));
        if (_pendingRewards.Exists(drop => drop.currencyItem == Rush.MilestoneItemId)) fair.UpdateEventMilestone(fair.ActiveTimeframe, Rush.Milestone);
        GrantLEItemRewardsImmediately();
        if (stall < GoldenTicketManager.NumberOfLevelsInStage) return;
        Rush.ActiveRush?.SetRushEndFlag();
        GameNotifications.RaiseGoldenTicketRushWon();
    }

    private void GrantLEItemRewardsImmediately()
    {
        if (IsEligibleForBaseLE) GrantBaseLEItem();
        else GrantPuzzlePieces(isFree: false);
    }

    /// <summary>The first pieces of a picture that has just begun.</summary>
    internal void GrantPuzzlePiecesBeforeStartingNewLeg()
    {
        GrantPuzzlePieces(isFree: true);
        if (fair.UsingV2) fair.LeaderboardHelper.SetupLeaderboardIfElligible();
    }

    private static bool HasPrize(List<ProtoLootDrop> drops, string table)
    {
        if (drops.Count > 0) return true;
        JXDebugLog.SplunkLog("No rewards found for loot table", JXDebugLog.ErrorType.GoldenTicket, table, JXDebugLog.LogLevel.ERROR);
        return false;
    }

    private bool HasTokensFor(int milestone) =>
        GoldenTicketRushHelper.GetTokensNeededForMilestone(milestone, Rush.Leg) is > 0 and var needed && Rush.Token >= needed;

    private bool IsPast(ProtoGoldenTicketTimeframe? timeframe) => timeframe != null && timeframe.id != fair.ActiveTimeframe?.id;

    private List<ProtoLootDrop> RollAndGrantRewards(string table, string phylum)
    {
        if (LootTableManager.Instance.OrNull() is not { } tables) return [];
        var drops = tables.RollDoobers(table);
        tables.GrantRewards([.. drops], phylum, fair.GetLastCompletedLevel()?.name ?? "");
        return drops;
    }

    private void GrantBaseLEItem()
    {
        if (fair.ActiveTimeframe is not { } active) return;
        var table = active.leg1LootTableRootId + "_LE";
        var price = fair.UsingV2 ? 0 : GoldenTicketRushHelper.GetTokensNeededForMilestone(0, 1);
        var drops = RollAndGrantRewards(table, Counter);
        if (!HasPrize(drops, table)) return;
        if (price > 0) JXInventoryManager.Instance.OrNull()?.Debit(GoldenTicketManager.TokenItem, price, "MilestoneReward", true);
        (LEItemReward, RewardFlow, fair.GrantedBaseTrophyInCurrentTimeframe) = (drops[0], RewardFlow.BaseLE, true);
        PutUp(drops[0].socketItem ?? "");
        StatManager.TrackCount(Counter, GoldenTicketManager.GetStatNameForLEDeco(active.baseLEItemId), $"{fair.TimeLeftForTimeframeSeconds / 60}", 1);
        GoldenTicketManager.SendMilestoneStats("gt_start_base_" + GoldenTicketManager.GetStatNameForLEDeco(active.baseLEItemId), "1", false);
        GameNotifications.RaiseGoldenTicketLEItemGranted();
        GrantPuzzlePiecesBeforeStartingNewLeg();
    }

    /// <param name="isFree">He keeps his lanterns.</param>
    private void GrantPuzzlePieces(bool isFree)
    {
        while (IsEligibleForPuzzlePiece && fair.ActiveTimeframe is { } active)
        {
            var (before, price) = (Rush.Milestone, GoldenTicketRushHelper.GetTokensNeededForMilestone(Rush.Milestone, Rush.Leg));
            var table = $"{active.leg2LootTableRootId}_milestone{before + 1}_Puzzle";
            if (!HasPrize(RollAndGrantRewards(table, Counter), table) || Rush.Milestone <= before) return;
            CountPieces(1, Rush.Milestone);
            fair.UpdateEventMilestone(active, Rush.Milestone);
            if (isFree) continue;
            if (!fair.UsingV2) JXInventoryManager.Instance.OrNull()?.Debit(GoldenTicketManager.TokenItem, Math.Min(price, Rush.Token), "MilestoneReward", true);
            if (RewardFlow != RewardFlow.BaseLE) RewardFlow = RewardFlow.Puzzle; // the sheet of the lantern shows the pieces, too
            GrantWhatThePictureBrings(null);
            return; // one for each gift
        }
    }

    /// <summary>The last piece was found.</summary>
    private void GrantWhatThePictureBrings(ProtoGoldenTicketTimeframe? timeframe)
    {
        if (IsEligibleForEliteLE(timeframe)) GrantEliteLEItem(timeframe ?? fair.ActiveTimeframe!);
        else if (IsEligibleForLeg3Rewards(timeframe)) GrantLeg3Rewards(timeframe ?? fair.ActiveTimeframe!);
    }

    private static void CountPieces(int pieces, int milestone) => StatManager.TrackCount(Counter, "golden_puzzle", $"{pieces}", $"{milestone}", 1);

    /// <summary>The golden one takes the place of the first, also in the room.</summary>
    private void GrantEliteLEItem(ProtoGoldenTicketTimeframe timeframe)
    {
        var table = $"{timeframe.leg2LootTableRootId}_milestone{TotalPuzzlePieceCount + 1}_Elite";
        var drops = RollAndGrantRewards(table, Counter);
        if (!HasPrize(drops, table)) return;
        (LEItemReward, RewardFlow) = (drops[0], RewardFlow.Elite);
        var name = GoldenTicketManager.GetStatNameForLEDeco(timeframe.eliteLEItemId);
        StatManager.TrackCount(Counter, name, IsPast(timeframe) ? "0" : $"{fair.TimeLeftForTimeframeSeconds / 60}", 1);
        if (!IsPast(timeframe)) GoldenTicketManager.SendMilestoneStats("gt_start_elite_" + name, "1", false);
        if (!fair.UsingV2) GoldenTicketManager.ResetItemForTimeframe(Rush.MilestoneItemId);
        PutUp(drops[0].socketItem ?? "", timeframe.baseLEItemId);
        if (SocketManager.IsSocketItemOwned(timeframe.baseLEItemId))
            JXInventoryManager.Instance.OrNull()?.Remove("socketItems", timeframe.baseLEItemId!, 1, "UnlockedElite", true);
        if (!IsPast(timeframe)) fair.GrantedEliteTrophyInCurrentTimeframe = true;
        GameNotifications.RaiseGoldenTicketLEItemGranted();
    }

    private void GrantLeg3Rewards(ProtoGoldenTicketTimeframe timeframe)
    {
        var rewards = GetLeg3Rewards();
        if (rewards.Count == 0) return;
        RewardFlow = RewardFlow.Leg3;
        foreach (var reward in rewards) GameRewardManager.Instance.OrNull()?.GrantRewardImmediate(reward);
        fair.MarkLeg3Completed(timeframe.id);
        Rush.ActiveRush?.SetRushEndFlag();
        GameNotifications.RaiseGoldenTicketLEItemGranted();
    }

    /// <summary>For who has both lanterns, and the picture once more.</summary>
    public static List<GameReward> GetLeg3Rewards()
    {
        var all = JXProtoDatabase.GetDataByType<ProtoGoldenTicketLeg3RewardData>(true) ?? [];
        string[] wanted = [JXProtoDatabase.GetSetting("golden_ticket_leg_3_reward_id"), "gt_l3_reward_test_1"];
        var record = Array.ConvertAll(wanted, id => all.GetValueOrDefault(id)).FirstOrDefault(static found => found != null) ?? all.Values.FirstOrDefault();
        return GameReward.CreateAll(record?.rewardInfo, SourceType.GoldenTicketRevamp, new(family: "elite_existing_new_reward"));
    }
}
