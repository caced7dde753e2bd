/*
 * Shares the cogwheels found so far among the gadgets, in list order, and handles their firing,
 * sale, refund and saving. OnCreated builds the list from the game's data, and both restoring and
 * granting need it filled first. The gears total is the one source of truth: each change goes
 * through DistributeGears, which works out every gadget's share anew. Firing counts uses per
 * level, and those counts are reported when the attempt ends and emptied when the next level
 * starts.
 */
using System.Globalization;

/// <summary>The workshop's gadgets, and the cogwheels that they are made of: the first one gets all it needs before the second gets any.</summary>
public sealed class OrderBoardPowerupManager : Manager<OrderBoardPowerupManager>, IUserBlobCallbacks2
{
    private const string BlobKeyGearsCount = "gears_count", BlobKeyPowerupPrefix = "ob_powerup_", SettingKeyPowerupCosts = "marzelmatch_ob_pu_costs";

    /// <summary>Nothing is sold for nothing.</summary>
    private const int SafeValuePowerupCost = 99;

    private int _queued;
    private int _running;

    /// <summary>
    /// Empty until OnCreated. Its order matters, as it decides both who gets cogwheels first and
    /// which price belongs to whom.
    /// </summary>
    public List<OrderBoardPowerup> ObPowerupList { get; private set; } = [];

    /// <summary>All that were ever found.</summary>
    public int GearsCollected { get; private set; }

    /// <summary>How often each was set off.</summary>
    public Dictionary<string, int> ObV2PowerupsUsedInCurrentLevel { get; } = [];

    public int TotalGearsPossible => ObPowerupList.Sum(static gadget => gadget.TotalGears);

    /// <summary>Gadgets that wait for the board, and those at work.</summary>
    public int PowerupsQueuedInRAMCount
    {
        get => _queued;
        set
        {
            // Raises the event on each assignment, even when the value stays the same.
            _queued = value;
            GameNotifications.RaiseOBPowerupInRAMStatusChanged();
        }
    }

    public int PowerupsRunningInRAMCount
    {
        get => _running;
        set
        {
            // Raises the same event as the queued count, so a listener has to read both to learn
            // which one moved.
            _running = value;
            GameNotifications.RaiseOBPowerupInRAMStatusChanged();
        }
    }

    /// <summary>
    /// With costs "30,0" the first gadget costs 30. The second has 0 and a third has no entry,
    /// which also reads as 0, so both cost 99.
    /// </summary>
    public static int GetPowerupCost(OrderBoardPowerup gadget) =>
        GetPowerupCostListFromVario().ElementAtOrDefault(gadget.Index) is > 0 and var price ? price : SafeValuePowerupCost;

    private static IEnumerable<int> GetPowerupCostListFromVario() =>
        ((string)JXProtoDatabase.GetSetting(SettingKeyPowerupCosts)).Split(',').Select(static price => StringUtil.ParseInt(price, 0));

    public void AddGears(int count)
    {
        // Passes the new total, not the gain, since the setter replaces what was there.
        SetGearsCollected(GearsCollected + count);
        StatManager.TrackEconomy(count, "obv2_gears", "obv2_gears", "granted", "", GameProgressManager.GetLastUnlockedLevelName(), "", null, "free_credit");
    }

    public void SetGearsCollected(int count)
    {
        GearsCollected = count;
        // Shares must be settled before anyone is told, so that listeners find the gadgets already
        // unlocked.
        var unlocked = DistributeGears();
        foreach (var gadget in unlocked)
            StatManager.TrackCount("obv2_ui", "machine_unlocked", gadget.PowerupId, $"{GearsCollected}", $"{gadget.TotalGears}", 1);
        if (unlocked.Count > 0) GameNotifications.RaiseOBPowerupUnlocked(unlocked);
    }

    /// <summary>A free play, or else one of those that the player owns.</summary>
    public void FirePowerup(OrderBoardPowerup gadget)
    {
        if (!gadget.IsInventoryAvailable) return;
        // Must be read before Fire, which raises the play count. With 3 free plays and 2 used,
        // this one is free, but asked afterwards 3 < 3 would say no and an owned one would be
        // taken as well.
        var isFree = gadget.IsFreePlayAvailable;
        JXGameManager.SaveTogether(() =>
        {
            gadget.Fire();
            // The manager exists here: without a free play, the check at the top passes only if it
            // reported a count above zero.
            if (!isFree) GamePowerupManager.Instance!.UsePowerup(gadget.PowerupId);
        });
        ObV2PowerupsUsedInCurrentLevel[gadget.PowerupId] = ObV2PowerupsUsedInCurrentLevel.GetValueOrDefault(gadget.PowerupId) + 1;
        StatManager.TrackCount(
            "gameplay", GameSession.Rack.OrNull()?.RackDef.LevelName ?? "", "", "obv2_machine_activated", gadget.PowerupId,
            $"{gadget.LifetimePlayCount}", "", 1);
    }

    public void DoPurchasePowerup(OrderBoardPowerup gadget)
    {
        // The price is read once, so that the check, the charge and the report all use the same
        // number.
        var (price, gold) = (gadget.BuyAmount, GameProtoDatabase.GetHardCostCurrencyName());
        if (!GameHelper.OnPurchaseOrSpend("Powerup", gold, price)) return;
        var owned = InventoryHelper.GetHardCurrencyOwned();
        if (owned < price)
        {
            // Asks for just the shortfall: with 60 owned and a price of 99, that is 39.
            InventoryHelper.PushOutOfCurrencyState(gold, price - owned, false);
            return;
        }

        // A missing manager gives null, which counts as a failed purchase, so nothing is reported
        // or announced.
        if (GamePowerupManager.Instance.OrNull()?.PurchasePowerupCustom(GamePowerupManager.PurchaseMode.InGame, gadget.PowerupId, 1, gold, price) != true)
            return;
        StatManager.TrackEconomy(
            price, "gold", "obv2_machine_activated", "", gadget.PowerupId,
            $"{OrderBoardProgressManager.Instance.OrNull()?.CurrentRezizirododLevel ?? 0}", "", null, "free_credit");
        GameNotifications.RaisePowerupPurchased();
    }

    /// <summary>What the cogwheels bring that come with so much more experience.</summary>
    public static int FindGearsToGrantForCxpChange(int initialCxp, int finalCxp)
    {
        var gears = 0;
        foreach (var level in OrderBoardProgressManager.AllMilestoneRewardSets)
        {
            // Experience at which the level begins, as cumulativeCxp marks its end.
            var start = level.cumulativeCxp - level.cxpRequired;
            // Multiplies before dividing, because 33 / 100 alone is 0 in whole numbers. A level
            // from 200 to 300 has its marks at 233, 266 and 300.
            int[] marks = [start + level.cxpRequired * 33 / 100, start + level.cxpRequired * 66 / 100, level.cumulativeCxp];
            // A level counts only when finalCxp reaches its end, and then just for marks above
            // initialCxp. Going from 240 to 300 in that level brings the second and third reward,
            // while stopping at 299 brings none.
            for (var mark = 0; finalCxp >= level.cumulativeCxp && mark < marks.Length; mark++)
                if (marks[mark] > initialCxp) gears += GetGearsAmountForMilestoneReward(level, mark);
        }

        return gears;
    }

    /// <summary>How many gadgets could be finished with so many more.</summary>
    public int FindNewGadgetsUnlockedForGears(int gears)
    {
        // Plays the sharing through without changing any gadget. If 0, 3 and 5 are missing, 7
        // gears skip the first, finish the second and leave 4, too few for the third, so the
        // answer is 1.
        var count = 0;
        foreach (var gadget in ObPowerupList)
        {
            var missing = gadget.TotalGears - gadget.GearsCollected;
            if (missing <= 0) continue;
            // Later gadgets get nothing before this one is full, even if they need less.
            if (gears < missing) break;
            count++;
            gears -= missing;
        }

        return count;
    }

    public BlobSaveDictionary GetBlobDataToSave()
    {
        // Only the total is saved, since each gadget's share follows from it. Play counts are
        // stored under the prefix and the gadget's id, so changing either loses them.
        var section = new BlobSaveDictionary { { BlobKeyGearsCount, GearsCollected } };
        foreach (var gadget in ObPowerupList) section.Add(BlobKeyPowerupPrefix + gadget.PowerupId, gadget.GetBlobDataToSave());
        return section;
    }

    public void RestoreFromBlobData(JsonMap data)
    {
        GearsCollected = OrvaneUtil.GetOrDefault(data, BlobKeyGearsCount, 0);
        DistributeGears(); // nobody is told again what he has long known
        // A gadget without a saved section keeps the play count it has.
        foreach (var gadget in ObPowerupList)
            if (data.GetValueOrDefault(BlobKeyPowerupPrefix + gadget.PowerupId) is JsonMap saved) gadget.RestoreFromBlobData(saved);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        ObPowerupList = [.. (JXProtoDatabase.GetDataByType<ProtoOrderBoardPowerup>(true)?.Values ?? Enumerable.Empty<ProtoOrderBoardPowerup>()).Select(
            static (record, index) =>
                new OrderBoardPowerup
                {
                    Index = index,
                    PowerupId = record.powerupId ?? "",
                    TotalGears = record.gearsRequired,
                    TotalFreePlays = record.freePlaysAvailable
                })];
        GameNotifications.OnOBPowerupFailedAttempt += OnOBPowerupFailedAttempt;
        // The dictionary is never replaced, so the same Clear can be taken off again in
        // OnDestroyed.
        RackNotifications.Shown.StartLevel += ObV2PowerupsUsedInCurrentLevel.Clear;
        RackNotifications.Shown.LevelAttemptEnded += OnLevelAttemptEnded;
    }

    protected override void OnDestroyed()
    {
        // These events are reached through static classes and outlive this manager, so whatever
        // OnCreated adds has to be removed here.
        GameNotifications.OnOBPowerupFailedAttempt -= OnOBPowerupFailedAttempt;
        RackNotifications.Shown.StartLevel -= ObV2PowerupsUsedInCurrentLevel.Clear;
        RackNotifications.Shown.LevelAttemptEnded -= OnLevelAttemptEnded;
        base.OnDestroyed();
    }

    /// <summary>Those that are complete now, and weren't.</summary>
    private List<OrderBoardPowerup> DistributeGears()
    {
        var (left, unlocked) = (GearsCollected, new List<OrderBoardPowerup>());
        foreach (var gadget in ObPowerupList)
        {
            // With 12 gears and needs of 5 and 10, the first gets 5 and the second 7.
            var (before, now) = (gadget.GearsCollected, Math.Min(left, gadget.TotalGears));
            gadget.GearsCollected = now;
            left -= now;
            // Comparing with the earlier share keeps a gadget that was already full from being
            // announced again.
            if (now == gadget.TotalGears && now != before) unlocked.Add(gadget);
        }

        return unlocked;
    }

    /// <summary>At a third, at two thirds or at the end of the way to a level.</summary>
    private static int GetGearsAmountForMilestoneReward(ProtoOrderBoardMilestoneRewardData level, int mark) =>
        level.GetCxpAllRewardIds() is var ids && mark < ids.Length && JXProtoDatabase.GetDataByTypeAndId<ProtoOrderBoardRewardData>(ids[mark]) is { } table
            ? OrderBoardProgressManager.GetSlot1Rewards(table)
                .Where(static reward => reward.RewardType == GameRewardType.OrderBoardGears)
                .Sum(static reward => reward.Quantity)
            : 0;

    private static void FreeGrantPowerup(OrderBoardPowerup gadget) => GamePowerupManager.Instance.OrNull()?.GiveFreePowerup(gadget.PowerupId, 1, "Refund");

    private void OnOBPowerupFailedAttempt(OrderBoardPowerup gadget)
    {
        // The failed try stays in the play count, and an owned gadget makes up for it, even if the
        // play was free.
        FreeGrantPowerup(gadget);
        GameNotifications.RaiseOnOBPowerupGranted(gadget);
    }

    private void OnLevelAttemptEnded(LevelEnd end)
    {
        // Gadgets that were not used in this attempt have no entry and send no report.
        foreach (var gadget in ObPowerupList)
            if (ObV2PowerupsUsedInCurrentLevel.TryGetValue(gadget.PowerupId, out var uses))
                StatManager.TrackCount(
                    "gameplay", end.Level, end.IsWon ? "won" : "lost", "obv2_machine_activated", gadget.PowerupId,
                    GameplayStats.GetPlayedCountText(), $"{gadget.BuyAmount}", uses);
    }
}
