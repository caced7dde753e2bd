using System.Globalization;

/// <content>What hangs on the wheel, and where it stops.</content>
public sealed partial class SpinTheWheelContext
{
    /// <summary>The biggest prize and nine others.</summary>
    public const int Cabins = NON_JACKPOT_TOTAL_REWARDS + 1;

    public const int NON_JACKPOT_TOTAL_REWARDS = 9;

    /// <summary>In place of what the player can't use yet; minutes.</summary>
    private static readonly Dictionary<string, GameRewardFallbackDef> _rewardFallbackDict = new()
    {
        [GameReward.REWARD_INV_SUGAR] = new(GameReward.REWARD_UNLIMITED_LIVES, null, 30),
        [GameReward.REWARD_SUGAR_MACHINE + "_1"] = new(GameReward.REWARD_UNLIMITED_LIVES, null, 30),
        [GameReward.REWARD_INV_MARZELBAR] = new(GameReward.REWARD_UNLIMITED_LIVES, null, 60),
        [GameReward.REWARD_INV_GOLDEN_TICKET] = new(GameReward.REWARD_UNLIMITED_LIVES, null, 60),
        [GameReward.REWARD_UNLIMITED_TAFFYSHOWER] = new(GameReward.REWARD_UNLIMITED_LIVES, null, 60),
        [GameReward.REWARD_UNLIMITED_SURPRISEBOX] = new(GameReward.REWARD_UNLIMITED_LIVES, null, 60),
        [GameReward.REWARD_UNLIMITED_CROSSBEAM] = new(GameReward.REWARD_UNLIMITED_LIVES, null, 60),
    };

    private readonly List<SpinTheWheelReward> _slots = [];

    /// <summary>The wheel as it was saved, until the event's records are there to read it by. A save in between writes it back as it is.</summary>
    private (string Codes, string Cabins)? _unread;

    /// <summary>The code of what the last turn has won, from then on until the player has it.</summary>
    private string _unacknowledgedReward = "";

    /// <summary>What is left, in the order of the cabins.</summary>
    public IReadOnlyList<SpinTheWheelReward> SpawnedRewards
    {
        get
        {
            if (_unread is not var (codes, cabins) || Tiers.Count == 0) return _slots;
            _unread = null;
            PopulateSpawnedRewardsDataFromRewardCodes(codes, cabins);
            return _slots;
        }
    }

    /// <summary>Won, but not yet given.</summary>
    public SpinTheWheelReward? UnacknowledgedReward
    {
        get
        {
            if (_unacknowledgedReward == "" || Tiers.Count == 0) return null;
            if (SpawnedRewards.FirstOrDefault(slot => slot.RewardCode == _unacknowledgedReward) is { } slot) return slot;
            if (new SpinTheWheelReward(_unacknowledgedReward, 0) is var gone && GetReward(gone) != null) return gone;
            StageLog.Warning($"[SpinTheWheel] Nothing is known of the prize '{_unacknowledgedReward}' that is still owed.");
            _unacknowledgedReward = "";
            return null;
        }
    }

    public bool HasUnacknowledgedReward => UnacknowledgedReward != null;

    private IReadOnlyList<RewardTierInfo> Tiers => RewardData?.tiers ?? [];
    private string RewardCodes => _unread?.Codes ?? string.Concat(_slots.Select(static slot => slot.RewardCode + ";"));
    private string CabinNumbers => _unread?.Cabins ?? string.Concat(_slots.Select(static slot => slot.Cabin.ToString(CultureInfo.InvariantCulture)));

    /// <summary>What the player would get now. Null for a code that no record knows.</summary>
    public GameReward? GetReward(SpinTheWheelReward slot)
    {
        if (slot.Tier < 0 || Tiers.ElementAtOrDefault(slot.Tier)?.rewardInfos is not { } infos || slot.Index >= infos.Length) return null;
        var (id, amount) = infos[slot.Index];
        var reward = GameReward.Create(id, slot.IsJackpot ? CurrentJackpotValue : amount, SourceType.SpinTheWheel);
        reward?.ReplaceWithFallbackIfNeeded(_rewardFallbackDict);
        return reward;
    }

    /// <summary>Hangs up ten prizes, unless some are there.</summary>
    public void BuildRewards()
    {
        if (SpawnedRewards.Any(static slot => slot.IsJackpot) || Tiers is not { Count: > 0 } tiers) return;
        _slots.Clear();
        _slots.Add(new(SpinTheWheelReward.JACKPOT_REWARD_CODE, 0));
        var left = tiers.Select((tier, number) => number == 0 ? [] : Choose(tier, number)).ToArray();
        for (var i = 0; i < NON_JACKPOT_TOTAL_REWARDS; i++)
        {
            var from = Enumerable.Range(0, 3).Select(step => left[1 + (i + step) % 3]).FirstOrDefault(static codes => codes.Count > 0);
            if (from == null) break;
            _slots.Add(new(from.Dequeue(), i + 1));
        }

        SpinTheWheelEventManager.RaiseOnSlotsUpdate();
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Pays for a turn and settles what it wins. Null when it can't be paid for, or when something is still owed.</summary>
    public SpinTheWheelReward? Spin()
    {
        var cost = EnergyGumsNeededToSpin;
        if (HasUnacknowledgedReward || SpawnedRewards.Count == 0 || EnergyGumWalletCount < cost) return null;
        var won = _slots[GetRewardIndexToStopAt()];
        (EnergyGumWalletCount, _unacknowledgedReward) = (EnergyGumWalletCount - cost, won.RewardCode);
        JXGameManager.SaveUserBlobImmediate(true);
        SpinTheWheelEventManager.RaiseEnergyGumsWalletAmountChanged(-cost);
        GameNotifications.RaiseEventEnergyGumsSpent(cost);
        StatManager.TrackCount("game_stats", "energy_gum_wallet", "spin_the_wheel", "", "", "", $"{EnergyGumWalletCount}", cost);
        return won;
    }

    /// <summary>Where the next turn stops, by the weights of the sorts that are left.</summary>
    public int GetRewardIndexToStopAt()
    {
        var weights = Tiers.Select((tier, number) =>
            _slots.Exists(slot => slot.Tier == number) ? Math.Max(0, tier.dropRates?.ElementAtOrDefault(SpinIndex) ?? 0) : 0).ToArray();
        var value = Random.Shared.NextDouble() * weights.Sum();
        for (var tier = 0; tier < weights.Length; tier++)
            if ((value -= weights[tier]) < 0) return Pick([.. Enumerable.Range(0, _slots.Count).Where(i => _slots[i].Tier == tier)]);
        return Random.Shared.Next(_slots.Count);

        static int Pick(int[] indexes) => indexes[Random.Shared.Next(indexes.Length)];
    }

    /// <summary>Gives what the last turn has won; it leaves the wheel. After the biggest prize a new wheel hangs there.</summary>
    /// <param name="isOver">The event has ended meanwhile: he gets it with the words that say so.</param>
    /// <returns>What it was.</returns>
    public GameReward? GrantUnacknowledgedReward(bool isOver = false)
    {
        if (UnacknowledgedReward is not { } won || GetReward(won) is not { } reward || GameRewardManager.Instance.OrNull() is not { } rewards) return null;
        JXGameManager.SaveTogether(() =>
        {
            _unacknowledgedReward = "";
            _slots.Remove(won);
            if (isOver) PendingRewards.Add(reward);
            else rewards.GrantRewardImmediate(reward);
            if (CurrentFTUEStep == 1) CurrentFTUEStep = 2;
            if (won.IsJackpot) OnJackpotWon();
        });
        SpinTheWheelEventManager.RaiseOnSlotsUpdate();
        return reward;
    }

    private void OnJackpotWon()
    {
        var before = CurrentJackpotValue;
        JackpotWonCount++;
        ResetSpawnedSlots();
        StatManager.TrackMilestone("spin_the_wheel_jackpot", $"{before}_{CurrentJackpotValue}");
    }

    private void ResetSpawnedSlots()
    {
        _unread = null;
        _slots.Clear();
        ColorOffset = Random.Shared.Next(Cabins);
        BuildRewards();
    }

    /// <summary>As many of a sort as hang on a wheel, each another one.</summary>
    private Queue<string> Choose(RewardTierInfo tier, int number)
    {
        var codes = Enumerable.Range(0, tier.rewardInfos?.Length ?? 0)
            .Select(index => FormattableString.Invariant($"{number}_{index}"))
            .Where(code => GetReward(new(code, 0)) != null)
            .ToArray();
        Random.Shared.Shuffle(codes);
        return new(codes.Take(tier.selectionCount));
    }

    /// <summary>A wheel that makes no sense is hung anew.</summary>
    private void PopulateSpawnedRewardsDataFromRewardCodes(string codes, string cabins)
    {
        if (codes == "") return;
        var all = codes.Split(';')[..^1];
        var places = cabins.Length == all.Length && cabins.Distinct().Count() == all.Length && cabins.All(char.IsAsciiDigit)
            ? cabins.Select(static digit => digit - '0')
            : Enumerable.Range(0, all.Length);
        _slots.AddRange(all.Zip(places, static (code, cabin) => new SpinTheWheelReward(code, cabin)));
        if (_slots.Count(static slot => slot.IsJackpot) == 1 && _slots.Count <= Cabins && _slots.TrueForAll(slot => GetReward(slot) != null)) return;
        StageLog.Warning($"[SpinTheWheel] The saved wheel '{codes}' makes no sense: it is hung anew.");
        _slots.Clear();
    }
}
