using System.Globalization;
using MarzelMatch.Leagues.State;
using Orvane.Core.Util;

/// <content>Gusts, for gold or as a present, and the league's own package.</content>
public sealed partial class LeaguesEventFeatureManager
{
    private const string BundleOnSetting = "leagues_bundles_on_off";
    private const string BundleTimeSetting = "leagues_bundles_sale_timer";
    private const string BundleStartSetting = "leagues_bundles_start_time_override";
    private const string BundlePauseSetting = "leagues_bundles_popup_cooldown_time";
    private const string ReminderSetting = "leagues_leaderboard_ln_offset";

    public bool Is10xBoosterActive => EventContext.CurrentActiveBoosterObj?.BoosterId == LeaguesEventContext.StrongestBoosterId;

    /// <summary>The league's package can be had now.</summary>
    public bool IsBundleAvailable => IsOnline && JXProtoDatabase.GetSetting(BundleOnSetting) && GetState() is Leagues_ActiveState && !Is10xBoosterActive
        && EventContext.IsFTUESeen(FTUEState.IntroBooster) && BundleSecondsLeft > 0 && IAPPackageHelper.GetLeaguesBundle() is { ItemsAndCounts.Count: > 0 };

    /// <summary>It is on sale for a while from the beginning of a week, and whenever the publisher says so.</summary>
    public long BundleSecondsLeft => Math.Max(SecondsSince(EventContext.BundleActivatedTimestamp), SecondsSince(BundleOverrideStartTime));

    /// <summary>0 when the publisher says none, or a later one.</summary>
    private static long BundleOverrideStartTime =>
        DateTimeOffset.TryParse(JXProtoDatabase.GetSetting(BundleStartSetting), CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal, out var start)
            && start.ToUnixTimeSeconds() is var seconds && seconds <= LeaguesEventContext.Now ? seconds : 0;

    private static long BundleDuration => Math.Max(0, (long)JXProtoDatabase.GetSetting(BundleTimeSetting));

    /// <summary>Somebody can make use of a gust.</summary>
    public bool AreGustsSold => IsFlying && !EventContext.HasWindDropped;

    /// <summary>Who goes hears of his gust while there is still some left.</summary>
    protected override void OnPause(bool isPaused)
    {
        if (!isPaused || EventContext.BoosterSecondsLeft is not (> 0 and var left)) return;
        var wait = left - JXProtoDatabase.GetSetting(ReminderSetting);
        NotificationManager.Remind(
            "leagues_booster", QLoc.T2("Dialogs", "Leagues_BoosterLN_Body", "playerName", PlayerNames.Own), wait > 0 ? LeaguesEventContext.Now + wait : 0);
    }

    /// <summary>False when none can blow any more, or the player has too little gold. Then the shop has opened, and the league comes back after it.</summary>
    public bool PurchaseBooster(LeaguesBooster booster, BoosterPurchaseSource src)
    {
        if (!AreGustsSold
            || booster.Cost < 1
            || !EventContext.IsBoosterUnlocked(booster)
            || !InventoryHelper.PayHardCurrency(booster.Cost, "leagues_booster_" + booster.BoosterId))
            return false;
        GrantBooster(booster, src);
        JXGameManager.SaveUserBlobImmediate(true);
        return true;
    }

    /// <summary>It takes the place of whatever blows.</summary>
    public void GrantBooster(LeaguesBooster booster, BoosterPurchaseSource src)
    {
        StatManager.TrackCount("leagues", "activate_booster", booster.BoosterId, src.ToString(), "", "", booster.Cost);
        EventContext.UpdateActiveBoosterAndTimestamp(booster);
        GameNotifications.RaiseLeaguesBoosterPurchased();
    }

    /// <summary>False when there is no such gust.</summary>
    public bool GrantBooster(string? boosterId)
    {
        if (EventContext.GetBoosterById(boosterId) is not { } booster) return false;
        Add(booster);
        return true;
    }

    /// <summary>The strongest one, for so many seconds.</summary>
    public void Grant10xBooster(long activeForDuration)
    {
        if (EventContext.GetBoosterById(LeaguesEventContext.StrongestBoosterId) is { } booster) Add(booster with { ActiveForDuration = activeForDuration });
    }

    /// <summary>A present takes nothing of what blows already: the stronger of both blows on, for the time of both.</summary>
    private void Add(LeaguesBooster present)
    {
        var strongest = EventContext.CurrentActiveBoosterObj is { } blowing && blowing.Multiplier > present.Multiplier ? blowing : present;
        GrantBooster(strongest with { ActiveForDuration = EventContext.BoosterSecondsLeft + present.ActiveForDuration }, BoosterPurchaseSource.Grant);
    }

    /// <summary>What the level that was just won has brought counts twice.</summary>
    public bool PurchaseInstant2XBooster(int cost)
    {
        if (cost < 1
            || EventContext is not { ScoreData: { } scores, InLevelEventItemAmount: > 0 }
            || !InventoryHelper.PayHardCurrency(cost, "Leagues_Postlevel_Instant_Booster_Purchase"))
            return false;
        EventContext.MultiplyEventItemAmount(scores.Postlevel2XBoosterScoreMultiplier);
        JXGameManager.SaveUserBlobImmediate(true);
        RaiseLeaguePointsUpdated(EventContext.Score);
        return true;
    }

    private static long SecondsSince(long start) =>
        start > 0 && start <= LeaguesEventContext.Now ? Math.Max(0, start + BundleDuration - LeaguesEventContext.Now) : 0;

    private void MonitorBoosterExpiry()
    {
        if (EventContext is not { CurrentActiveBoosterId.Length: > 0, BoosterSecondsLeft: 0 }) return;
        EventContext.ResetBoosterIdAndTimestamp();
        BoosterExpired.Tell();
    }

    /// <summary>Offers the package by itself, if it hasn't for a while, or not in this sale.</summary>
    private void MonitorStarterPackAutoPopup()
    {
        var (last, pause) = (EventContext.BundleLastPopupTimestamp, (long)JXProtoDatabase.GetSetting(BundlePauseSetting));
        if (last >= BundleOverrideStartTime && !new Rest(last + pause, pause).IsOver(LeaguesEventContext.Now)) return;
        ByItself.Come(() => IsBundleAvailable && ByItself.IsFree(true), () =>
        {
            ByItself.Take();
            if (Dialogs.OpenOnce(new LeaguesBundleDialog()) != null) EventContext.UpdateBundleLastPopupTimestamp(LeaguesEventContext.Now);
        });
    }
}
