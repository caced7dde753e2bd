using Orvane.Core.Util;

/// <content>Crystals: what they buy, and where they come from.</content>
public sealed partial class RorevUverContext
{
    public int ShardsWalletCount { get; private set; }

    /// <summary>0 for never.</summary>
    public long PrevFreePlayTimestamp { get; private set; }

    /// <summary>When he last asked his squad for some; 0 for never.</summary>
    public long LastRequestedShardsTimestamp { get; private set; }

    /// <summary>What the last win has brought.</summary>
    public int CachedShardsCount { get; private set; }

    public int NormalPlayCost => CurrentBucketedData?.attack_cost ?? 0;
    public int BoostedPlayCost => (int)((long)JXProtoDatabase.GetSetting("gummy_rush_boosted_cost_multiplier_perc") * NormalPlayCost / 100);
    public static int BoostedPlayMultiplier => Math.Max(1, (int)JXProtoDatabase.GetSetting("gummy_rush_boosted_cannon_multiplier"));
    public bool HasEnoughShardsForNormalPlay => ShardsWalletCount >= NormalPlayCost;
    public bool HasEnoughShardsForBoostedPlay => ShardsWalletCount >= BoostedPlayCost;

    /// <summary>Seconds.</summary>
    public int TimeToFreePlay => TimeTo(PrevFreePlayTimestamp, FreePlayCooldown);
    public bool IsFreePlayAvailable => TimeToFreePlay == 0;

    /// <inheritdoc cref="TimeToFreePlay"/>
    public int TimeToRequestShards => TimeTo(LastRequestedShardsTimestamp, JXProtoDatabase.GetSetting("gummy_rush_request_shards_cooldown"));
    public bool IsRequestShardsAvailable => TimeToRequestShards == 0;

    /// <summary>What a mate's gift is.</summary>
    public static int RequestShardsAmount => JXProtoDatabase.GetSetting("gummy_rush_request_shards_amount");

    public static int FreePlayCooldown => JXProtoDatabase.GetSetting("gummy_rush_free_play_cooldown");
    public RorevUver_ScoreData? ScoreData => CurrentEventInstance?.ScoreData as RorevUver_ScoreData;

    /// <param name="attempt">From 1; all later ones bring what the last of the table does.</param>
    public int GetShardsToWinByAttempt(int attempt) => EventLevels.AmountForTry(ScoreData?.shardsRewardAmount, attempt);

    public void AddShardsToWallet(int amount)
    {
        ShardsWalletCount += amount;
        JXGameManager.SaveUserBlobImmediate(true);
        GameNotifications.RaiseJellyShardsChanged();
    }

    public void WinShards(int attempt)
    {
        CachedShardsCount = GetShardsToWinByAttempt(attempt);
        AddShardsToWallet(CachedShardsCount);
        TrackShards(CachedShardsCount, $"{GameProgressManager.GetLastUnlockedLevelName()}_{attempt}");
    }

    /// <summary>The squad has read it. From now on its members can each send some.</summary>
    public void OnShardsRequested()
    {
        LastRequestedShardsTimestamp = JXTime.SteadyUnix;
        _helpers.Clear();
        JXGameManager.SaveUserBlobImmediate(true);
        GameNotifications.RaiseJellyShardsChanged();
    }

    /// <summary>Only what he has asked for, and once from each.</summary>
    public bool ReceiveShardsFromFriend(string playerId)
    {
        if (LastRequestedShardsTimestamp == 0 || !_helpers.Add(playerId)) return false;
        AddShardsToWallet(RequestShardsAmount);
        TrackShards(RequestShardsAmount, "request_shards");
        return true;
    }

    // In his squad's list of throwers

    public static int OwnRank => (SquadsManager.Instance.OrNull()?.RushMember?.Rank ?? -2) + 1;
    public static int OwnScore => (int)(SquadsManager.Instance.OrNull()?.RushMember?.Score ?? 0);

    /// <summary>He asks the squad for crystals, there.</summary>
    public void CountAsking(string where) =>
        StatManager.TrackCount("ui_nav", "diviravora", "ask_squad", where, TrackingFamilyString, $"{TotalScore}", ShardsCount_LeaderboardPos, OwnScore);

    /// <summary>For who counts: what he has, and his place among the throwers.</summary>
    public string ShardsCount_LeaderboardPos => $"{ShardsWalletCount}_{OwnRank}";

    public void TrackShards(int amount, string source) =>
        StatManager.TrackEconomy(amount, "davavuvo_shards", "game_grant", "diviravora", TrackingFamilyString, source, $"{ShardsWalletCount}", 0, "free_credit");

    private static int TimeTo(long last, int cooldown) => (int)new Rest(last + cooldown, cooldown).Left(JXTime.SteadyUnix);
}
