using System.Globalization;

/// <summary>
/// A cheap pack for those who have never bought anything, or not for long. From the day on which the player first sees one, some packs follow each other, each
/// for a few days; then one stays.
/// </summary>
public static class StarterPackHelper
{
    public enum purchaseState
    {
        started = 0,
        cancelled = 1,
        finished = 2,
    }

    public const int NONE = -1;
    public const int TIMED = 1;
    public const int PERSISTENT = 2;

    private const string INTERSTITIAL_NAME = "StarterPack";
    private const string STARTERPACK_LTD_1 = "starterpack_ltd_a";
    private const string STARTERPACK_PST = "starterpack_pst";
    private const int DefaultDays = 3;
    private const int LapseDays = 60;
    private const int MostPeriods = 100;

    private static long limitedTimeEnd;

    /// <summary>One was bought since the game was started: no other one follows.</summary>
    private static bool disableHudOnMap;

    /// <summary>One has come by itself since the game was started.</summary>
    private static bool firstSurface;

    /// <summary>What became of the last one that somebody wanted to buy.</summary>
    public static purchaseState starterPackPurchaseState { get; set; }

    /// <summary>"lives" when it was bought for want of them: then it fills them, too.</summary>
    public static string purchaseType { get; private set; } = "";

    /// <summary>For cards that the data describes.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit()
    {
        foreach (var name in (string[])["shouldStarterPackDisplayInBuy", "isWithinStarterPackInterstitialTime"])
            ProtoExpression.RegisterFunction(name, null, static (_, _) => interstitialType is TIMED or PERSISTENT);
        ProtoExpression.RegisterFunction("isStarterPackActiveOnLevelAttempt", null, static (_, _) => StarterPackUnlocked() && !firstSurface);
        ProtoExpression.RegisterFunction("isStarterPackNew", null, static (_, _) => IsNew());
    }

    public static bool InStarterPackExperiment() =>
        JXProtoDatabase.GetSetting("payment_master_enabled") > 0 && JXProtoDatabase.GetSetting("starterpack_master_enabled") > 0;

    public static bool StarterPackUnlocked() =>
        !disableHudOnMap
            && IAPSaleHelper.CheckJXInAppPurchaseManager()
            && JXProtoDatabase.GetSetting("payment_master_enabled") > 0
            && IsLevelUnlocked()
            && IsNonPayer();

    public static bool ExperimentAllows() => StarterPackUnlocked() && JXProtoDatabase.GetSetting("starterpack_master_enabled") > 0;

    public static bool ShouldShowStarterPack() => InStarterPackExperiment() && interstitialType is TIMED or PERSISTENT;

    /// <summary>Whether one is offered now, and whether it goes again.</summary>
    public static int interstitialType => CurrentPack().Type;

    public static ProtoInterstitial? GetStarterPackInterstitialCard() => InterstitialManager.Instance.OrNull()?.GetCard(INTERSTITIAL_NAME);

    /// <summary>The one that is offered now; null when there is none, or the shop doesn't sell it.</summary>
    public static IAPPackageModel? GetPackage() =>
        CurrentPack().Code is { Length: > 0 } code ? IAPPackageHelper.iapPackageInstance.OrNull()?.GetUserPurchasableItemByName(code, true) : null;

    /// <summary>It comes by itself now: once for each pack, and then the player knows where to find it.</summary>
    public static void FirstSurface()
    {
        firstSurface = true;
        if (GetStarterPackInterstitialCard() is not { } card) return;
        card.TrackFirstSeen();
        card.lastSentTime = InterstitialManager.Now;
    }

    /// <summary>In seconds, for the pack that goes again. From the first time on that somebody asks, the time runs.</summary>
    public static long GetTimeLeftForLimited()
    {
        if (GetStarterPackInterstitialCard() is not { } card) return 0;
        card.TrackFirstSeen();
        var end = card.firstSeenTime + Periods().Take(CurrentPeriod() + 1).Sum(static period => period.Seconds);
        if (end != limitedTimeEnd)
        {
            limitedTimeEnd = end;
            GameNotifications.RaiseStarterPackLimitedTimeExpired();
        }

        return limitedTimeEnd - InterstitialManager.Now;
    }

    /// <param name="itemCode">The pack that the player saw: another one may be on offer by now.</param>
    public static void BuyStarterPack(string typeOfGrant, string itemCode)
    {
        purchaseType = typeOfGrant;
        IAPPackageHelper.iapPackageInstance.OrNull()?.DoPuchaseFlowEnd(itemCode, null);
    }

    /// <summary>It was paid, and what is in it was given.</summary>
    public static void IAPGrantStarterPack()
    {
        (starterPackPurchaseState, disableHudOnMap) = (purchaseState.finished, true);
        OwedMoves.OnPackPaid();
        if (purchaseType == "lives") GameLivesManager.Instance.OrNull()?.FillLives(false, "starterpack");
    }

    public static bool IsLevelUnlocked() => GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(
        DevLoadingManager.GetLevelFromName(
            ((int)JXProtoDatabase.GetSetting("starterpack_master_level_lock") + 1).ToString(CultureInfo.InvariantCulture))) == true;

    public static bool IsNonPayer() =>
        PlayerPurchaseTracker.Instance.OrNull()?.IsLapsedPayerOrNonPayer(JXQRuntime.GetOrDefault("starter_pack_lapse_days", LapseDays)) == true;

    /// <summary>The pack that is offered now hasn't come by itself yet.</summary>
    private static bool IsNew()
    {
        if (GetPackage() == null || GetStarterPackInterstitialCard() is not { } card) return false;
        var before = interstitialType == TIMED ? Periods().Take(CurrentPeriod()) : Periods();
        return card.lastSentTime == 0 || card.lastSentTime < card.firstSeenTime + before.Sum(static period => period.Seconds);
    }

    /// <summary>One that isn't for this player, or not for today, leaves its days empty.</summary>
    private static (int Type, string Code) CurrentPack()
    {
        if (!ExperimentAllows() || GetStarterPackInterstitialCard() is not { } card) return (NONE, "");
        var isTimed = card.firstSeenTime == 0 || InterstitialManager.Now < card.firstSeenTime + Periods().Sum(static period => period.Seconds);
        var code = isTimed ? Periods()[CurrentPeriod()].Code : Verify(JXProtoDatabase.GetSetting("starterpack_master_pp_pack_code"));
        return JXProtoDatabase.GetDataByTypeAndId<ProtoStoreExchange>(code)?.Package is { IsOffered: false }
            ? (NONE, "")
            : (isTimed ? TIMED : PERSISTENT, code);
    }

    private static List<(long Seconds, string Code)> Periods()
    {
        string[] days = Split("starterpack_master_lp_timers"), codes = Split("starterpack_master_lp_pack_codes");
        return [.. Enumerable.Range(0, Math.Clamp((int)JXProtoDatabase.GetSetting("starterpack_master_lp_count"), 1, MostPeriods)).Select(i => (
            Math.Max(1, i < days.Length && long.TryParse(days[i], CultureInfo.InvariantCulture, out var count) ? count : DefaultDays) * JXTime.SECONDS_IN_A_DAY,
            Verify(i < codes.Length ? codes[i] : STARTERPACK_LTD_1)))];

        static string[] Split(string setting) =>
            ((string?)JXProtoDatabase.GetSetting(setting) ?? "").Split(',', StringSplitOptions.TrimEntries | StringSplitOptions.RemoveEmptyEntries);
    }

    /// <summary>The last one, when all are over.</summary>
    private static int CurrentPeriod()
    {
        var periods = Periods();
        var end = GetStarterPackInterstitialCard() is { firstSeenTime: > 0 and var seen } ? seen : InterstitialManager.Now;
        for (var i = 0; i < periods.Count; i++)
            if (InterstitialManager.Now < (end += periods[i].Seconds)) return i;
        return periods.Count - 1;
    }

    private static string Verify(string code) => JXProtoDatabase.GetDataByTypeAndId<ProtoStoreExchange>(code) == null ? STARTERPACK_PST : code;
}
