using System.Collections;
using System.Globalization;

/// <summary>What the stars do on a painting day, and what the Pipkins leave behind. All of it stands in one save.</summary>
public partial class StarSinkManager
{
    private const string Gears = "orderboard_gear";

    private bool _areRewardsShown;

    /// <summary>Of a finished room, or of a day on which none was finished.</summary>
    private static readonly (string Id, int Amount)[] _promised = [(GameReward.REWARD_INV_GOLD, 500), ("Reward_Inv_SurpriseBox", 2), ("Reward_Inv_CrossBeam", 2)];

    /// <summary>What the next levels of the workshop are worth.</summary>
    private List<GameReward> Cohort2Rewards => Override(StarSinkCohort.Cohort2) ?? [.. _promised.Select(static reward => GameReward.Create(reward.Id, reward.Amount, SourceType.StarSink)).OfType<GameReward>()];

    public StarSinkPlan MakePlan() => CurrentCohort switch
    {
        StarSinkCohort.Cohort1 => StarSinkPlan.ForRooms(Stars),
        StarSinkCohort.Cohort3 => StarSinkPlan.ForOrders(OrderBoardProgressManager.Instance!, Stars, OrderBoardProgressManager.Instance!.FindCxpRequiredToReachRezizirododLevel(Cohort3CxpLevelCap), true),
        StarSinkCohort.Cohort4 => StarSinkPlan.ForOrders(OrderBoardProgressManager.Instance!, Stars, int.MaxValue, false),
        _ => StarSinkPlan.Nothing,
    };

    /// <summary>Spends the stars. False when they are no longer there.</summary>
    public bool Carry(StarSinkPlan plan)
    {
        if (plan.Stars == 0 || Stars < plan.Stars) return false;
        GameNotifications.RaiseOnStarSinkProcessStarted(false);
        JXGameManager.SaveTogether(() =>
        {
            List<GameReward> rewards = plan.Orders.Count == 0 ? ColourIn(plan) : Serve(plan);
            foreach (var reward in Override(CurrentCohort) ?? rewards)
            {
                reward.Source = SourceType.StarSink;
                GameRewardManager.Instance.OrNull()?.AddPendingReward(reward);
            }
        });
        GameNotifications.RaiseOnStarSinkProcessStarted(true);
        StatManager.TrackCount("dialog", "star_sink", "view_loading", $"c{(int)CurrentCohort}", $"{plan.Stars}", GameProgressManager.GetLastUnlockedLevelName(), Stars);
        return true;
    }

    /// <summary>The rooms that are finished with it pay what they always pay.</summary>
    private static List<GameReward> ColourIn(StarSinkPlan plan)
    {
        var (rewards, sockets) = (new List<GameReward>(), SocketManager.Instance!);
        foreach (var spot in plan.Spots)
        {
            if (StarSinkPlan.CostOf(spot) is > 0 and var cost) Pay(cost, "c1", spot.id);
            sockets.UnlockSocketForStarSink(spot);
            if (spot.SocketItem == null && spot.SocketItemsList is [var first, ..]) sockets.SetSocketDataItem(spot, first.id, skipFtue: true); // as it was shown
            StatManager.TrackCount("gameplay", "factory_star_sink", "marzel_spots", "purchase", spot.id, $"{StatManager.GetMaxLevelReached()}", 1);
            if (spot.ProtoSocketZone is not { } zone || sockets.GetZoneClearPercentage(zone) < 1) continue;
            ZoneEnd.SetSeen(zone.id); // it was seen today
            foreach (var (item, amount) in zone.RewardInfo ?? []) Add(rewards, item, amount);
        }

        if (rewards.Count == 0) rewards.AddRange(Read(JXProtoDatabase.GetSetting("star_sink_cohort_1_no_zone_change_rewards")) ?? []);
        return rewards;
    }

    private List<GameReward> Serve(StarSinkPlan plan)
    {
        var board = OrderBoardProgressManager.Instance!;
        var before = board.Cxp;
        foreach (var order in plan.Orders)
        {
            ProtoSocket[] missing = [.. new OrderInfo(order).Spots.Where(plan.Spots.Contains)];
            Pay(order.IsOrdinary() ? StringUtil.ParseInt(order.cost, 0) : missing.Sum(static spot => spot.costAmount), $"c{(int)CurrentCohort}", order.orderID);
            foreach (var spot in missing) SocketManager.Instance!.UnlockSocketForStarSink(spot);
            board.CompleteForStarSink(order);
        }

        board.UpdateCxpAfterStarSink(plan.Stars * OrderBoardProgressManager.StarCXPRatio);
        var tier = JXProtoDatabase.GetDataByType<ProtoStarSinkCohort3RewardData>(true)?.Values.FirstOrDefault(tier => tier.minCoins <= plan.Stars && (plan.Stars < tier.maxCoins || tier.maxCoins == -1));
        List<GameReward> rewards = [.. (tier?.rewardInfo ?? []).Select(static reward => GameReward.Create(reward.Key, reward.Value, SourceType.StarSink)).OfType<GameReward>()];
        if (CurrentCohort == StarSinkCohort.Cohort4 && OrderBoardPowerupManager.FindGearsToGrantForCxpChange(before, board.Cxp) is > 0 and var gears && GameReward.Create(Gears, gears, SourceType.StarSink) is { } found) rewards.Add(found);
        return rewards;
    }

    private static void Pay(int stars, string cohort, string? what) => JXInventoryManager.Instance!.Remove(JXInventoryManager.CurrencyInventoryName, GameProtoDatabase.GetSoftCostCurrencyName(), stars,
        StatManager.econReasonField("consume", "star_sink", cohort, GameProgressManager.GetLastUnlockedLevelName(), what, "stars", amount4: stars.ToString(CultureInfo.InvariantCulture)), true);

    /// <summary>Stars are the player's at once; he can save them for the next painting day.</summary>
    private static void Add(List<GameReward> rewards, string item, int amount)
    {
        if (item == GameProtoDatabase.GetSoftCostCurrencyName())
        {
            JXInventoryManager.Instance!.Add(JXInventoryManager.CurrencyInventoryName, item, amount, "", true);
            return;
        }

        var id = item == GameProtoDatabase.GetHardCostCurrencyName() ? GameReward.REWARD_INV_GOLD
            : item == JXInventory.SUGAR_ITEM ? GameReward.REWARD_INV_SUGAR
            : JXProtoDatabase.GetDataByType<ProtoGameReward>(true)?.Values.FirstOrDefault(reward => reward.PowerupId == item)?.id;
        if (rewards.Find(known => known.RewardId == id) is { } same) same.Quantity += amount;
        else if (GameReward.Create(id, amount, SourceType.StarSink) is { } reward) rewards.Add(reward);
    }

    /// <summary>The promise is kept also when a large order has led past that level.</summary>
    private void CheckC2TargetReached()
    {
        if (CurrentCohort != StarSinkCohort.Cohort2 || Cohort2TargetChocoLevel == 0 || WorkshopLevel < Cohort2TargetChocoLevel) return;
        foreach (var reward in Cohort2Rewards) GameRewardManager.Instance.OrNull()?.AddPendingReward(reward);
        UpdateCurrentCohort();
        JXGameManager.RequestSaveUserBlob();
        ShowRewards();
    }

    /// <summary>What the Pipkins have left, once.</summary>
    public void ShowRewards()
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
        JXProtoDatabase.GetSetting($"star_sink_cohort_{(int)cohort}_reward_override_enabled") ? Read(JXProtoDatabase.GetSetting($"star_sink_cohort_{(int)cohort}_reward_override")) : null;

    /// <summary>Ids of rewards with their amounts; null when one of them isn't known.</summary>
    private static List<GameReward>? Read(ProtoSetting? setting)
    {
        if ((JsonMap?)setting is not { Count: > 0 } map) return null;
        var rewards = map.Select(static entry => GameReward.Create(entry.Key, Convert.ToString(entry.Value, CultureInfo.InvariantCulture), SourceType.StarSink)).ToList();
        if (!rewards.Contains(null)) return [.. rewards.OfType<GameReward>()];
        JXDebugLog.SplunkLog($"StarSinkManager: Wrong Star Sink Reward: {setting?.id}", JXDebugLog.ErrorType.StarSink, "", JXDebugLog.LogLevel.DEBUG);
        return null;
    }
}
