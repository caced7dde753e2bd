/// <summary>
/// What lies on the player's tray, and how many rows he has got through. What is in a sweet is decided and saved before he sees it, and what he takes home
/// leaves the tray in the same save: a game that ends in between changes nothing.
/// </summary>
public sealed partial class TestYourLuckContext : GiftEventContext
{
    public const int NUMBER_OF_SLOTS = 6;

    private const string StreakKey = "CurrentStreak";
    private const string BombKey = "BombEncountered";
    private const string BombBeforeKey = "PreviousRoundBombEncountered";
    private const string FirstBombKey = "FirstBombEncountered";
    private const string CooldownKey = "CooldownEndTimestamp";
    private const string RewardsKey = "Rewards";
    private const string SeenLessonsKey = "ftueSeen";

    /// <summary>For dialogs that are opened by nobody's event.</summary>
    public static TestYourLuckContext Example
    {
        get
        {
            var luck = new TestYourLuckContext
            {
                EventInstanceScheduler = BaseEvent_SchedulerData.Load(TestYourLuckEventManager.Schedule),
                CurrentEventId = "TestYourLuck001"
            };
            foreach (var reward in luck.RewardsOfRow.Take(4)) luck.RewardsInSlots.Add(reward);
            return luck;
        }
    }

    protected override IEnumerable<string> Lasting => [.. base.Lasting, FirstBombKey, SeenLessonsKey];

    /// <summary>Rows that the player has got through. The next one is tuned by it.</summary>
    public int CurrentStreak { get; private set; }

    /// <summary>What lies on the tray; more of the same lies on one heap.</summary>
    public List<GameReward> RewardsInSlots { get; } = [];

    /// <summary>Pikko sits there, and waits for an answer.</summary>
    public bool BombEncountered { get; private set; }

    /// <summary>The next sweet is a little safer.</summary>
    public bool BombEncounteredInPreviousRound { get; private set; }

    /// <summary>Ever. The first time he lets himself be talked out of it.</summary>
    public bool FirstBombEncountered { get; private set; }

    public long CooldownEndTimestamp { get; private set; }

    /// <summary>The player has looked at the row that lies there now, since the game began.</summary>
    public bool HasSeenTable { get; set; }

    /// <summary>Seconds.</summary>
    public int CooldownTimeLeft => (int)new Rest(CooldownEndTimestamp, CooldownPeriod).Left(Now);

    /// <summary>What has been explained at the table.</summary>
    public FTUEGroup FTUESeen { get; private set; }

    [Flags]
    public enum FTUEGroup
    {
        None = 0,

        /// <summary>That one of them is to be unwrapped.</summary>
        Group1 = 1,

        /// <summary>What was in the others.</summary>
        Group2 = 2,
    }

    public int CostToContinue => FirstBombEncountered ? CurrentRoundCoinCostAfterDiscount : 0;

    private static long Now => JXTime.SteadyUnix;

    public bool IsFTUEComplete(FTUEGroup group) => (FTUESeen & group) != 0;

    public void MarkFTUEComplete(FTUEGroup group)
    {
        if (IsFTUEComplete(group)) return;
        FTUESeen |= group;
        JXGameManager.RequestSaveUserBlob();
        StatManager.TrackCount("dialog", "testyourluck", "ftue", $"{(int)group}", 0);
        StatManager.TrackMilestone("tyl_ftue", $"{(int)group}");
    }

    protected override void BeginAnew()
    {
        Clear();
        CooldownEndTimestamp = 0;
    }

    /// <summary>Looks into a sweet. An error leaves all as it is.</summary>
    public UnwrappedSweet Unwrap()
    {
        var result = CooldownTimeLeft > 0 || BombEncountered ? TestYourLuckRoundResult.Error : GetResultForCurrentRound();
        var reward = CreateRewardForRoundResult(result);
        if (result == TestYourLuckRoundResult.Error || result != TestYourLuckRoundResult.Bomb && !Keep(reward)) return new(TestYourLuckRoundResult.Error);
        BombEncountered = BombEncounteredInPreviousRound = reward == null;
        var milestone = -1;
        if (reward != null)
        {
            CurrentStreak++;
            milestone = Array.IndexOf(MilestoneStreakValues, CurrentStreak);
            PendingRewards.AddRange(GetMilestoneRewards(milestone));
            if (milestone >= 0)
            {
                StatManager.TrackMilestone(milestone == Jackpot ? "tyl_jackpot" : "tyl_milestone", $"{milestone + 1}");
                CountRewards(GetMilestoneRewards(milestone), $"milestone{milestone + 1}");
            }
        }

        Track(reward == null ? "bomb" : "reward", reward == null ? "" : reward.RewardId + reward.GetAmountOrDurationText());
        if (milestone == Jackpot) KeepAll();
        else JXGameManager.SaveUserBlobImmediate(true);
        return new(result, reward, milestone);
    }

    /// <summary>Pikko goes without the tray. Whether he was paid for that.</summary>
    public bool Continue()
    {
        var price = CostToContinue;
        if (!BombEncountered || !Pay(price, "streak_continue", $"{CurrentStreak}")) return false;
        Track(FirstBombEncountered ? "continue_coin" : "continue_free", price > 0 ? $"{price}" : "");
        (BombEncountered, FirstBombEncountered) = (false, true);
        JXGameManager.SaveUserBlobImmediate(true);
        return true;
    }

    /// <summary>Pikko takes the tray, and loses something on the way.</summary>
    public void GiveUp()
    {
        if (!BombEncountered) return;
        if (RoundLostReward is { } reward) PendingRewards.Add(reward);
        StatManager.TrackCount("dialog", "testyourluck", "round_lost", "view", "", "", $"{CurrentStreak}", 0);
        Track("round_lost", "click");
        EndRun();
    }

    /// <summary>What lies on the tray is the player's, and he gets it with <see cref="GiftEventContext.GrantPendingRewards"/>.</summary>
    public void KeepAll()
    {
        if (BombEncountered) return;
        CountRewards(RewardsInSlots, CurrentStreak >= MilestoneStreakValues[Jackpot] ? "jackpot" : "streak");
        StatManager.TrackCount("dialog", "testyourluck", "exited_lab", "view", "", "", $"{CurrentStreak}", 0);
        Track("exited_lab", "click");
        PendingRewards.AddRange(RewardsInSlots);
        EndRun();
    }

    /// <summary>New sweets at once, for coins. Whether he could pay.</summary>
    public bool BuythroughCooldown()
    {
        if (CooldownTimeLeft == 0 || !Pay(ReplayCost, "play_again", "")) return false;
        CooldownEndTimestamp = Now;
        JXGameManager.SaveUserBlobImmediate(true);
        StatManager.TrackCount("ui_nav", "testyourluck", "play_again", "coins_sunk", $"{ReplayCost}", 0);
        StatManager.TrackCount("dialog", "testyourluck", "play_again", "click_play", $"{ReplayCost}", 0);
        return true;
    }

    /// <summary>The event is over, and Pikko too goes home without the tray.</summary>
    public void KeepWhatIsLeft()
    {
        PendingRewards.AddRange(RewardsInSlots);
        Clear();
        JXGameManager.SaveUserBlobImmediate(true);
    }

    /// <summary>For who looks at a certain row: the player has got so far, and Pikko goes for nothing once more.</summary>
    public void DebugSetCurrentStreak(int streak)
    {
        (CurrentStreak, FirstBombEncountered) = (Math.Clamp(streak, 0, MilestoneStreakValues[Jackpot] - 1), false);
        JXGameManager.RequestSaveUserBlob();
    }

    public int FindSlotForReward(GameReward reward)
    {
        var slot = RewardsInSlots.FindIndex(kept => kept.RewardId == reward.RewardId);
        return slot >= 0 || RewardsInSlots.Count == NUMBER_OF_SLOTS ? slot : RewardsInSlots.Count;
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(StreakKey, CurrentStreak);
        data.Add(BombKey, BombEncountered);
        data.Add(BombBeforeKey, BombEncounteredInPreviousRound);
        data.Add(FirstBombKey, FirstBombEncountered);
        data.Add(CooldownKey, CooldownEndTimestamp);
        data.Add(SeenLessonsKey, (int)FTUESeen);
        var kept = new BlobSaveList();
        foreach (var reward in RewardsInSlots) kept.Add($"{reward.RewardId},{reward.AmountOrDuration}");
        data.Add(RewardsKey, kept);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        CurrentStreak = OrvaneUtil.GetOrDefault(savedData, StreakKey, 0);
        BombEncountered = OrvaneUtil.GetOrDefault(savedData, BombKey, false);
        BombEncounteredInPreviousRound = OrvaneUtil.GetOrDefault(savedData, BombBeforeKey, false);
        FirstBombEncountered = OrvaneUtil.GetOrDefault(savedData, FirstBombKey, false);
        CooldownEndTimestamp = OrvaneUtil.GetOrDefault(savedData, CooldownKey, 0L);
        FTUESeen = (FTUEGroup)OrvaneUtil.GetOrDefault(savedData, SeenLessonsKey, 0);
        RewardsInSlots.Clear();
        foreach (var text in (savedData.GetValueOrDefault(RewardsKey) as JsonList ?? []).OfType<string>())
            if (text.Split(',') is [var id, var amount] && Create(id, StringUtil.ParseInt(amount, 0)) is { } reward) RewardsInSlots.Add(reward);
    }

    /// <summary>Nobody pays for what is over: he may have come from the shop.</summary>
    private bool Pay(int price, string kingdom, string family) => SecondsLeft > 0 && (price <= 0
        || JXInventoryManager.Instance.OrNull()?.Debit(
            GameProtoDatabase.GetHardCostCurrencyName(), price, StatManager.econReasonField(kingdom, "testyourluck", "", family, null), true) == true);

    /// <param name="why">"streak" for what lay on the tray; else for which row.</param>
    private void CountRewards(IEnumerable<GameReward> rewards, string why) => StatManager.TrackCount(
        "dialog", "testyourluck", "reward", string.Join('_', rewards.Select(static reward => reward.RewardId + reward.GetAmountOrDurationText())),
        why, "", $"{CurrentStreak}", 0);

    private void Track(string phylum, string what) => StatManager.TrackCount("ui_nav", "testyourluck", phylum, what, "", "", $"{CurrentStreak}", 0);

    /// <summary>Whether there is room for it.</summary>
    private bool Keep(GameReward? reward)
    {
        if (reward == null || FindSlotForReward(reward) is var slot && slot < 0) return false;
        if (slot == RewardsInSlots.Count) RewardsInSlots.Add(reward);
        else RewardsInSlots[slot] = Create(reward.RewardId, RewardsInSlots[slot].Quantity + reward.Quantity)!;
        return true;
    }

    private void EndRun()
    {
        Clear();
        CooldownEndTimestamp = Now + CooldownPeriod;
        HasSeenTable = false;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    private void Clear()
    {
        RewardsInSlots.Clear();
        (CurrentStreak, BombEncountered, BombEncounteredInPreviousRound) = (0, false, false);
    }
}
