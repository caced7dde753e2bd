using System.Globalization;

/// <summary>
/// The player's tickets, and what a turn costs. A turn takes the tickets and notes down what will stop at the landing, in one save; the prize is
/// given and leaves the wheel in another. Wherever the game ends, he has paid once and gets it once.
/// </summary>
public sealed partial class SpinTheWheelContext : GiftEventContext
{
    private const string WalletKey = "ENERGY_GUM_WALLET_COUNT";
    private const string LessonKey = "SEEN_DIALOG_FTUE";
    private const string StepKey = "FTUE_STEP_TO_SHOW";
    private const string SeenKey = "DAILY_SPIN_THE_WHEEL_SEEN_TIMESTAMP";
    private const string JackpotsKey = "JACKPOT_WON_COUNT";
    private const string ColoursKey = "COLOR_OFFSET";
    private const string RewardsKey = "REWARDS";
    private const string CabinsKey = "CABINS";
    private const string DrawnKey = "UNACKNOWLEDGED_REWARD";
    private const int Step = 5;
    private const int JackpotStep = 100;
    private const int Day = 86400;

    /// <summary>The day on which he was here last; empty before the first time.</summary>
    private string _dailySpinTheWheelSeenTimeStamp = "";

    /// <summary>For dialogs that are opened by nobody's event.</summary>
    public static SpinTheWheelContext Example
    {
        get
        {
            var wheel = new SpinTheWheelContext
            {
                EventInstanceScheduler = BaseEvent_SchedulerData.Load("SpinTheWheelInstanceScheduler"),
                CurrentEventId = "SpinTheWheel001",
                HasSeenDialogFtue = true,
                _unacknowledgedReward = "2_1"
            };
            wheel.BuildRewards();
            return wheel;
        }
    }

    protected override IEnumerable<string> Lasting => [.. base.Lasting, LessonKey, StepKey];

    public int EnergyGumWalletCount { get; private set; }

    /// <summary>Since the event began.</summary>
    public int JackpotWonCount { get; private set; }

    /// <summary>What the last win has brought.</summary>
    public int CachedEnergyGumsToWin { get; private set; }

    /// <summary>How the wheel works was explained to its end.</summary>
    public bool HasSeenDialogFtue { get; private set; }

    /// <summary>What is explained next, from 1. The first is a turn that costs nothing.</summary>
    public int CurrentFTUEStep { get; private set; } = 1;

    /// <summary>Shifts the colours of the cabins, so that each wheel looks new.</summary>
    public int ColorOffset { get; private set; }

    public SpinTheWheel_TimerWatchToEarn? TimerWatchToEarn => WatchToEarn as SpinTheWheel_TimerWatchToEarn;
    public SpinTheWheel_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as SpinTheWheel_ScoreData;
    public SpinTheWheel_RewardData? RewardData => CurrentEventInstance?.RewardData as SpinTheWheel_RewardData;
    public SpinTheWheel_SpinData? SpinData => JXProtoDatabase.GetDataByTypeAndId<SpinTheWheel_SpinData>(CurrentEventInstance?.Record.spinDataId);

    /// <summary>He was here before, but not today.</summary>
    public bool IsNewDay => _dailySpinTheWheelSeenTimeStamp != "" && _dailySpinTheWheelSeenTimeStamp != Today;

    /// <summary>Of the next turn, from 0 for a full wheel.</summary>
    public int SpinIndex => SpawnedRewards.Count == 0 ? 0 : Cabins - SpawnedRewards.Count;

    /// <summary>The first turn of all is a present.</summary>
    public int EnergyGumsNeededToSpin => CurrentFTUEStep == 1 && !HasSeenDialogFtue ? 0 : GetEnergyGumsNeededToSpin(SpinIndex, JackpotWonCount);

    public int EnergyGumsNeededForNextSpin =>
        SpinIndex == Cabins - 1 ? GetEnergyGumsNeededToSpin(0, JackpotWonCount + 1) : GetEnergyGumsNeededToSpin(SpinIndex + 1, JackpotWonCount);

    /// <summary>So many turns he could pay for, one after the other.</summary>
    public int SpinsAvailableCount => LookAhead().Spins;

    /// <summary>What the first turn costs that he couldn't pay for.</summary>
    public int EnergyGumsForNextAttainableSpin => LookAhead().Cost;

    public int EnergyGumsToEarnForOneMoreSpin => LookAhead() is var (_, left, cost) ? cost - left : 0;

    public int CurrentJackpotValue
    {
        get
        {
            var first = RewardData?.JackpotAmount ?? 0;
            return Math.Max(first, Round(first * Math.Pow(ScoreData?.JackpotScalingFactor ?? 1, JackpotWonCount), JackpotStep));
        }
    }

    private static string Today => (JXTime.CurrentServerTimeWithOffsetAndFallback / Day).ToString(CultureInfo.InvariantCulture);

    /// <summary>Never nothing: who could turn the wheel for nothing would never come to an end.</summary>
    /// <param name="spin">From 0 for a full wheel.</param>
    /// <param name="jackpots">So many wheels were hung anew.</param>
    public int GetEnergyGumsNeededToSpin(int spin, int jackpots) => SpinData is { costsToSpin: { Length: > 0 } costs } data
        ? Math.Max(Step, Round(costs[Math.Min(spin, costs.Length - 1)] * Math.Pow(data.CostScalingFactor, jackpots), Step)) : int.MaxValue;

    /// <summary>What a win with this try brings.</summary>
    /// <param name="attempt">From 1.</param>
    public int GetEnergyGumsToWinByAttempt(int attempt) => EventLevels.AmountForTry(ScoreData?.energyGumsRewardAmount, attempt);

    /// <summary>The player joins: a full wheel, and no tickets.</summary>
    protected override void BeginAnew()
    {
        (EnergyGumWalletCount, JackpotWonCount, CachedEnergyGumsToWin, _dailySpinTheWheelSeenTimeStamp) = (0, 0, 0, "");
        TimerWatchToEarn.OrNull()?.ResetWatchToEarnTimer();
        ResetSpawnedSlots();
    }

    public void OnEnergyGumsAdded(int amount)
    {
        CachedEnergyGumsToWin = amount;
        EnergyGumWalletCount += amount;
        JXGameManager.SaveUserBlobImmediate(true);
        SpinTheWheelEventManager.RaiseEnergyGumsWalletAmountChanged(amount);
    }

    public void IncrementFtueStepToShow()
    {
        CurrentFTUEStep++;
        JXGameManager.RequestSaveUserBlob();
    }

    public void MarkSeenDialogFtue()
    {
        HasSeenDialogFtue = true;
        JXGameManager.SaveUserBlobImmediate(true);
    }

    public void MarkSeenToday()
    {
        if (_dailySpinTheWheelSeenTimeStamp == Today) return;
        _dailySpinTheWheelSeenTimeStamp = Today;
        JXGameManager.RequestSaveUserBlob();
    }

    public override BlobSaveDictionary GetBlobDataToSave()
    {
        var data = base.GetBlobDataToSave();
        data.Add(WalletKey, EnergyGumWalletCount);
        data.Add(LessonKey, HasSeenDialogFtue);
        data.Add(StepKey, CurrentFTUEStep);
        data.Add(SeenKey, _dailySpinTheWheelSeenTimeStamp);
        data.Add(JackpotsKey, JackpotWonCount);
        data.Add(ColoursKey, ColorOffset);
        data.Add(DrawnKey, _unacknowledgedReward);
        data.Add(RewardsKey, RewardCodes);
        data.Add(CabinsKey, CabinNumbers);
        return data;
    }

    public override void RestoreFromBlobData(JsonMap savedData)
    {
        base.RestoreFromBlobData(savedData);
        EnergyGumWalletCount = OrvaneUtil.GetCount(savedData, WalletKey);
        HasSeenDialogFtue = OrvaneUtil.GetOrDefault(savedData, LessonKey, false);
        CurrentFTUEStep = OrvaneUtil.GetOrDefault(savedData, StepKey, 1) > 1 ? 2 : 1; // whoever left in the middle hears the rest again
        _dailySpinTheWheelSeenTimeStamp = OrvaneUtil.GetOrDefault(savedData, SeenKey, "") ?? "";
        JackpotWonCount = OrvaneUtil.GetCount(savedData, JackpotsKey);
        ColorOffset = OrvaneUtil.GetCount(savedData, ColoursKey);
        _unacknowledgedReward = OrvaneUtil.GetOrDefault(savedData, DrawnKey, "") ?? "";
        _unread = (OrvaneUtil.GetOrDefault(savedData, RewardsKey, "") ?? "", OrvaneUtil.GetOrDefault(savedData, CabinsKey, "") ?? "");
        _slots.Clear();
    }

    /// <summary>To the nearest one of its multiples, and from the middle to an even one.</summary>
    private static int Round(double value, int step) => (int)Math.Min(Math.Round(value / step) * step, int.MaxValue);

    /// <summary>As if the biggest prize always came last.</summary>
    private (int Spins, int Left, int Cost) LookAhead()
    {
        var (spins, left, spin, jackpots) = (0, EnergyGumWalletCount, SpinIndex, JackpotWonCount);
        while (true)
        {
            var cost = spins == 0 ? EnergyGumsNeededToSpin : GetEnergyGumsNeededToSpin(spin, jackpots);
            if (left < cost) return (spins, left, cost);
            (spins, left) = (spins + 1, left - cost);
            (spin, jackpots) = spin == Cabins - 1 ? (0, jackpots + 1) : (spin + 1, jackpots);
        }
    }
}
