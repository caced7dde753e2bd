/*
 * Turns saved stars into furnished rooms or served orders, and lays what that earns among the
 * pending rewards. MakePlan reckons what the stars are enough for under the current cohort; Carry
 * pays for that plan through one of the two SinkStars methods and passes their list to Promise.
 * Cohort2 spends nothing: CheckC2TargetReached promises its rewards once the workshop has the
 * level. OpenRewardDialog shows whatever is pending. CurrentCohort picks settings, counters and
 * rewards throughout, so it must not change before a Carry is through.
 */
using System.Collections;
using System.Globalization;

/// <summary>What the stars do on a painting day, and what the Pipkins leave behind. All of it stands in one save.</summary>
public partial class StarSinkManager
{
    private const string Gears = "orderboard_gear";

    /// <summary>
    /// True from the queueing of the rewards dialog until it is done with, so that OnRoomReady and
    /// other callers don't queue a second one.
    /// </summary>
    private bool _areRewardsShown;

    private static List<GameReward> Cohort2DefaultRewards =>
        GetRewards([(GameReward.REWARD_INV_GOLD, 500), ("Reward_Inv_SurpriseBox", 2), ("Reward_Inv_CrossBeam", 2)]);

    /// <summary>What the next levels of the workshop are worth.</summary>
    private static List<GameReward> Cohort2Rewards => Override(StarSinkCohort.Cohort2) ?? Cohort2DefaultRewards;

    /// <summary>So many were spent last.</summary>
    public int StarsSunk { get; private set; }

    /// <summary>The stars are being spent: what they change meanwhile changes no offer.</summary>
    public bool StarSinkInProgress { get; private set; }

    /// <summary>
    /// Cohort2 and None get the empty plan, which Carry refuses. Cohort3 stops before an order
    /// whose experience would pass the cap's; int.MaxValue lifts that limit for Cohort4. Both need
    /// the order board's manager to exist.
    /// </summary>
    public StarSinkPlan MakePlan() => CurrentCohort switch
    {
        StarSinkCohort.Cohort1 => StarSinkPlan.ForRooms(Stars),
        StarSinkCohort.Cohort3 =>
            StarSinkPlan.ForOrders(
                OrderBoardProgressManager.Instance!, Stars, OrderBoardProgressManager.Instance!.FindCxpRequiredToReachRezizirododLevel(Cohort3CxpLevelCap)),
        StarSinkCohort.Cohort4 => StarSinkPlan.ForOrders(OrderBoardProgressManager.Instance!, Stars, int.MaxValue),
        _ => StarSinkPlan.Nothing,
    };

    /// <summary>Spends the stars. False when they are no longer there.</summary>
    public bool Carry(StarSinkPlan plan)
    {
        // The stars are counted again because the plan may be older than the last purchase: a plan
        // for 30 with 25 in hand ends here, before anything is changed.
        if (plan.Stars == 0 || Stars < plan.Stars) return false;
        (StarSinkInProgress, StarsSunk) = (true, plan.Stars);
        // Counted before the payment, since Count also reports the stars in hand.
        Count("dialog", "view_loading", plan.Stars);
        GameNotifications.RaiseOnStarSinkProcessStarted(false);
        // The stars are paid and the spots furnished before Promise runs, as its argument. Only
        // ForOrders puts orders into a plan, so a plan without them is one for rooms.
        JXGameManager.SaveTogether(() => Promise(plan.Orders.Count == 0 ? SinkStarsAndProgressFactory(plan) : SinkStarsAndProgressOb(plan)));
        GameNotifications.RaiseOnStarSinkProcessStarted(true);
        // From here on the cohort may be settled again. StarsSunk keeps its value, because the
        // rewards dialog reports it later.
        StarSinkInProgress = false;
        return true;
    }

    /// <param name="counter">"ui_nav" for buttons, "dialog" for all else.</param>
    public void Count(string counter, string what, int? stars = null) =>
        StatManager.TrackCount(counter, "star_sink", what, $"c{(int)CurrentCohort}", $"{stars}", GameProgressManager.GetLastUnlockedLevelName(), Stars);

    /// <summary>They lie ready until the player takes them.</summary>
    private void Promise(List<GameReward> rewards)
    {
        foreach (var reward in rewards)
        {
            // By this source the dialog finds the rewards again; the genus keeps the cohort that
            // earned them, such as "star_sink_c3".
            reward.Source = SourceType.StarSink;
            (reward.CustomTaxonomy ??= new()).Genus = $"star_sink_c{(int)CurrentCohort}";
            GameRewardManager.Instance.OrNull()?.AddPendingReward(reward);
        }
    }

    /// <summary>The rooms that are finished with it pay what they always pay.</summary>
    private static List<GameReward> SinkStarsAndProgressFactory(StarSinkPlan plan)
    {
        var (rewards, sockets) = (new List<GameReward>(), SocketManager.Instance!);
        foreach (var spot in plan.Spots)
        {
            // The cost is read before Furnish unlocks the spot, as CostOf gives 0 for an owned
            // one. A spot that costs 0 is furnished without a payment.
            if (StarSinkPlan.CostOf(spot) is > 0 and var cost)
                Pay(
                    StatManager.econReasonField(
                        "consume", "star_sink", "c1", GameProgressManager.GetLastUnlockedLevelName(), spot.id, "stars", amount4: $"{cost}"),
                    cost);
            Furnish(spot);
            StatManager.TrackCount("gameplay", "factory_star_sink", "marzel_spots", "purchase", spot.id, $"{StatManager.GetMaxLevelReached()}", 1);
            // Asked after Furnish, so that this spot counts: a zone with three open drawings is
            // passed over at the first two and pays at the third.
            if (spot.ProtoSocketZone is not { } zone || sockets.GetZoneClearPercentage(zone) < 1) continue;
            ZoneEnd.SetSeen(zone.id); // it was seen today
            AddZoneRewardsToList(zone, rewards);
            StatManager.TrackCount("gameplay", "factory", "zone_completion", "star_sink", zone.id, $"{StatManager.GetMaxLevelReached()}", 1);
        }

        // Also reached when the finished zones paid in stars alone, as those go to the inventory
        // and not into the list.
        if (rewards.Count == 0) rewards.AddRange(ConvertRewardJsonToGameRewards(JXProtoDatabase.GetSetting("star_sink_cohort_1_no_zone_change_rewards")) ?? []);
        // An override replaces the list, but stars that a zone has paid out above stay with the
        // player.
        return Override(StarSinkCohort.Cohort1) ?? rewards;
    }

    /// <summary>As it was shown.</summary>
    private static void Furnish(ProtoSocket spot)
    {
        SocketManager.Instance!.UnlockSocketForStarSink(spot);
        // A design that is already set stays; otherwise the first of the list is taken, and with
        // an empty list none.
        if (spot.SocketItem == null && spot.SocketItemsList is [var first, ..]) SocketManager.Instance.SetSocketDataItem(spot, first.id, skipFtue: true);
    }

    private List<GameReward> SinkStarsAndProgressOb(StarSinkPlan plan)
    {
        var board = OrderBoardProgressManager.Instance!;
        // The experience must be read before the orders are served: the cogwheels are reckoned
        // from the way between this value and the one at the end.
        var (before, level) = (board.Cxp, GameProgressManager.GetLastUnlockedLevelName());
        var played = $"{GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0}";
        foreach (var order in plan.Orders)
        {
            // The plan is asked, not the ownership, so that what is paid matches what was shown.
            // Two planned spots of 3 and 4 stars make a cost of 7; a spot of the order that isn't
            // in the plan costs nothing.
            ProtoSocket[] missing = [.. new OrderInfo(order).Spots.Where(plan.Spots.Contains)];
            var cost = order.IsOrdinary() ? StringUtil.ParseInt(order.cost, 0) : missing.Sum(static spot => spot.costAmount);
            Pay(StatManager.econReasonField(order.orderID, "order", "star_sink", level, played, "star", amount4: $"{cost}"), cost);
            foreach (var spot in missing)
            {
                Furnish(spot);
                if (!order.IsMaintenance()) StatManager.TrackCount("orderboard", "star_sink", order.orderID, "c3", order.IsMachine() ? "unlock" : "upgrade", 1);
            }

            board.CompleteForStarSink(order);
        }

        // The same product that ForOrders held against its limit. It must come before the rewards,
        // which read board.Cxp anew.
        board.UpdateCxpAfterStarSink(plan.Stars * OrderBoardProgressManager.StarCXPRatio);
        // GetCohort4Rewards looks for its override itself, since the cogwheels are added to that
        // as well.
        return CurrentCohort == StarSinkCohort.Cohort4 ? GetCohort4Rewards(plan.Stars, OrderBoardPowerupManager.FindGearsToGrantForCxpChange(before, board.Cxp))
            : Override(StarSinkCohort.Cohort3) ?? GetCohort3RewardsForStarsSunk(plan.Stars);
    }

    /// <summary>
    /// The lower bound belongs to a tier, the upper one doesn't, and -1 leaves it open: with tiers
    /// from 10 to 20 and from 20 to -1, 20 stars fall into the second. Without a fitting tier the
    /// list is empty.
    /// </summary>
    private static List<GameReward> GetCohort3RewardsForStarsSunk(int stars) => GetRewards([
        .. (JXProtoDatabase.GetDataByType<ProtoStarSinkCohort3RewardData>(true)?.Values.FirstOrDefault(tier =>
            tier.minCoins <= stars && (stars < tier.maxCoins || tier.maxCoins == -1))?.rewardInfo
            ?? [])
            .Select(static reward => (reward.Key, reward.Value)),
    ]);

    /// <summary>The cogwheels come whatever else there is. The sheet has room for five things: a sugar bar makes way for them, or else the last one.</summary>
    private static List<GameReward> GetCohort4Rewards(int stars, int gears)
    {
        var rewards = Override(StarSinkCohort.Cohort4) ?? GetCohort3RewardsForStarsSunk(stars);
        if (gears <= 0 || GameReward.Create(Gears, gears, SourceType.StarSink) is not { } found) return rewards;
        // Room is made before the cogwheels are added, or else the last reward would be the
        // cogwheels themselves. Five become four and then five again; four simply become five.
        if (rewards.Count == 5) rewards.Remove(rewards.Find(static reward => reward.RewardId == GameReward.REWARD_INV_MARZELBAR) ?? rewards[^1]);
        rewards.Add(found);
        return rewards;
    }

    /// <summary>
    /// Takes one item's share. Carry has held the stars in hand against the sum of the whole plan
    /// beforehand.
    /// </summary>
    private static void Pay(string reason, int stars) =>
        JXInventoryManager.Instance!.Remove(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetSoftCostCurrencyName(), stars, reason, true);

    private static void AddZoneRewardsToList(ProtoSocketZone zone, List<GameReward> rewards)
    {
        foreach (var (item, amount) in zone.RewardInfo ?? []) CreateRewardFromPowerupAndAddToList(item, amount, rewards);
    }

    /// <summary>Stars are the player's at once; he can save them for the next painting day.</summary>
    private static void CreateRewardFromPowerupAndAddToList(string item, int amount, List<GameReward> rewards)
    {
        if (amount <= 0) return;
        if (item == GameProtoDatabase.GetSoftCostCurrencyName())
        {
            JXInventoryManager.Instance!.Add(JXInventoryManager.CurrencyInventoryName, item, amount, "", true);
            return;
        }

        // Two hours become 120 of the unlimited lives, whose id the next step lets through as it
        // is.
        if (item == IAPPackageHelper.POWERUP_INF_LIVES) (item, amount) = (GameReward.REWARD_UNLIMITED_LIVES, amount * 60); // hours, in minutes
        // Zones name items of the inventory, rewards have ids of their own. What isn't matched
        // here is looked up by its PowerupId.
        var id = item == GameReward.REWARD_UNLIMITED_LIVES ? item
            : item == GameProtoDatabase.GetHardCostCurrencyName() ? GameReward.REWARD_INV_GOLD
            : item == JXInventory.SUGAR_ITEM ? GameReward.REWARD_INV_SUGAR
            : JXProtoDatabase.GetDataByType<ProtoGameReward>(true)?.Values.FirstOrDefault(reward => reward.PowerupId == item)?.id;
        if (GameReward.Create(id, amount, SourceType.StarSink) is { } reward) AddRewardToList(reward, rewards);
    }

    private static void AddRewardToList(GameReward reward, List<GameReward> rewards)
    {
        // Two rooms that pay 100 gold each give one reward of 200, not two cards.
        if (rewards.Find(known => known.RewardId == reward.RewardId) is { } same) same.Quantity += reward.Quantity;
        else rewards.Add(reward);
    }

    /// <summary>
    /// An unknown id is logged and left out, and the others remain; ConvertRewardJsonToGameRewards
    /// gives up the whole list instead.
    /// </summary>
    private static List<GameReward> GetRewards((string Id, int Amount)[] rewards)
    {
        var list = new List<GameReward>();
        foreach (var (id, amount) in rewards)
            if (GameReward.Create(id, amount, SourceType.StarSink) is { } reward) list.Add(reward);
            else LogWrongReward(id, amount);
        return list;
    }

    private static void LogWrongReward(string id, object? amount) =>
        JXDebugLog.SplunkLog(
            string.Create(CultureInfo.InvariantCulture, $"StarSinkManager: Wrong Star Sink Reward: Key:{id}, Value:{amount}"),
            JXDebugLog.ErrorType.StarSink, "", JXDebugLog.LogLevel.DEBUG);

    /// <summary>The promise is kept also when a large order has led past that level.</summary>
    private void CheckC2TargetReached()
    {
        if (CurrentCohort != StarSinkCohort.Cohort2 || Cohort2TargetChocoLevel == 0 || WorkshopLevel < Cohort2TargetChocoLevel) return;
        // Promised before the cohort is settled anew, or the genus would name the next one.
        // Leaving Cohort2 right after is what keeps the next level from promising it all again.
        Promise(Cohort2Rewards);
        UpdateCurrentCohortAndScheduleMotd();
        JXGameManager.RequestSaveUserBlob();
        OpenRewardDialog();
    }

    /// <summary>What the Pipkins have left, once.</summary>
    public void OpenRewardDialog()
    {
        if (!_areRewardsShown && GameRewardManager.Instance.OrNull()?.HasPendingRewards(SourceType.StarSink) == true) StartRoutine(Show());

        IEnumerator Show()
        {
            _areRewardsShown = true;
            yield return Dialogs.Queue(new StarSinkRewardsDialog());
            _areRewardsShown = false;
        }
    }

    /// <summary>An experiment may give something else.</summary>
    private static List<GameReward>? Override(StarSinkCohort cohort) =>
        JXProtoDatabase.GetSetting($"star_sink_cohort_{(int)cohort}_reward_override_enabled")
            ? ConvertRewardJsonToGameRewards(JXProtoDatabase.GetSetting($"star_sink_cohort_{(int)cohort}_reward_override"))
            : null;

    /// <summary>Ids of rewards with their amounts; null when one of them isn't known.</summary>
    private static List<GameReward>? ConvertRewardJsonToGameRewards(ProtoSetting? setting)
    {
        if ((JsonMap?)setting is not { Count: > 0 } map) return null;
        var rewards = new List<GameReward>();
        foreach (var (id, amount) in map)
        {
            if (GameReward.Create(id, Convert.ToString(amount, CultureInfo.InvariantCulture), SourceType.StarSink) is not { } reward)
            {
                LogWrongReward(id, amount);
                // One unknown id voids the whole list, so that callers fall back with ?? on the
                // usual rewards and don't give half of an override.
                return null;
            }

            rewards.Add(reward);
        }

        return rewards;
    }
}
