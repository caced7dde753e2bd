using System.Collections;
using System.Diagnostics.CodeAnalysis;
using System.Globalization;

/// <summary>No moves left: a few more for a clip.</summary>
public class WatchToEarnDesperateBuy : WatchToEarn, IDesperateBuy
{
    public const string NAME = "w2e";

    private const string AD_PLACEMENT = "rewardedvideo_desperatebuy";
    private const string STAT_KINGDOM = "post_level_extra_move";
    private const string Offer = "w2e_master_DesperateBuy_";

    private DesperateBuyContext? _cachedDBContext;

    public static WatchToEarnDesperateBuy? Instance => JXGlobals.GetManager<WatchToEarnDesperateBuy>();

    public string Name => NAME;

    protected override bool _enabled => JXProtoDatabase.GetSetting(Offer + "Enabled") == 1;
    protected override int _levelLock => JXProtoDatabase.GetSetting(Offer + "Level_Lock");
    protected override int _varioDecile => JXProtoDatabase.GetSetting(Offer + "LTNP_Decile");
    protected override int _frequencyCap => JXProtoDatabase.GetSetting(Offer + "Frequency_Cap");

    private string SurfaceCount => _cachedDBContext?.SurfaceCountForCurrentLevelAttempt.ToString(CultureInfo.InvariantCulture) ?? "";

    public bool ShouldShow(DesperateBuyContext context, [NotNullWhen(true)] out DesperateBuyPackage? package)
    {
        package = null;
        _cachedDBContext = context;
        if (!CheckRequirements(GetWatchCountForThisAttempt(context)) || GamePowerupManager.Instance.OrNull()?.GetPowerupDef(GetPowerupName()) is not { } moves)
            return false;
        package = new DesperateBuyPackage(Name) { powerups = [moves], display = GetUIVersion(), chargeAndGrantCallback = WatchVideoAndAwardPowerups };
        RewardedAdManager.Instance.OrNull()?.DidOfferAd(AD_PLACEMENT);
        TrackStat(STAT_ELIGIBLE_PHYLUM, "display", SurfaceCount, GameplayStats.GetCurrentLevelName(), force: true);
        return true;
    }

    public int GetWatchCountForThisAttempt(DesperateBuyContext context) => context.TypesShownSoFarThisAttempt.Count(static type => type == NAME);

    public bool CheckRequirements(int watchCountForThisAttempt)
    {
        if (!MeetsSurfacingRequirements() || watchCountForThisAttempt >= JXProtoDatabase.GetSetting(Offer + "Max_Cap")) return false;
        Log("5_feature_max_cap");
        if (Random.Shared.Next(100) >= JXProtoDatabase.GetSetting(Offer + "Chance")) return false;
        Log("6_chance");
        if (RewardedAdManager.Instance.OrNull()?.AdsAvailable(AD_PLACEMENT) != true) return false;
        Log("7_ad_inventory");
        return true;

        void Log(string step) => TrackStat(STAT_ELIGIBLE_PHYLUM, step, SurfaceCount, GameplayStats.GetCurrentLevelName());
    }

    public Type GetUIVersion() =>
        JXProtoDatabase.GetSetting(Offer + "UI_Creative") == 2 ? typeof(WatchToEarnDesperateBuyUIVersion2) : typeof(WatchToEarnDesperateBuyUI);

    public string GetPowerupName() => (int)JXProtoDatabase.GetSetting(Offer + "Extra_Move") switch
    {
        >= 1 and <= 4 and var moves => $"powerup_{moves}move",
        5 => "powerup_extramoves",
        _ => "powerup_1move",
    };

    protected override void OnCreated()
    {
        base.OnCreated();
        _kingdomId = STAT_KINGDOM;
        DesperateBuyManager.Instance.OrNull()?.RegisterDesperateBuy(this);
    }

    private IEnumerator WatchVideoAndAwardPowerups(DesperateBuyPackage package, Action<DesperateBuyResult> completed)
    {
        TrackStat("video_option_click", "", SurfaceCount, GameplayStats.GetCurrentLevelName(), force: true);
        var isEarned = false;
        yield return DisplayAdvertisement(success => isEarned = success, AD_PLACEMENT);
        if (!isEarned)
        {
            completed(Packages.IsOnline ? DesperateBuyResult.ad_dismissed : DesperateBuyResult.offline);
            yield break;
        }

        if (GamePowerupManager.Instance.OrNull() is { } powerups)
        {
            var level = _cachedDBContext?.Rack.OrNull()?.RackDef.LevelName ?? "-1";
            var played = (GameProgressManager.Instance.OrNull()?.GetLevelPlayedCount(level) ?? 0).ToString(CultureInfo.InvariantCulture);
            foreach (var powerup in package.powerups)
                powerups.GiveFreePowerup(powerup.id!, 1, StatManager.econReasonField("w2e", "post_level", powerup.StatsId ?? "", level, played));
        }

        completed(DesperateBuyResult.success);
    }
}

/// <summary>Nothing is to be paid: a clip is to be watched.</summary>
public class WatchToEarnDesperateBuyUI : BaseDesperateBuyUI
{
    protected override void SetupStarburst() => ShowStarburst("DesperateBuy_Free");

    protected override void SetupButtons()
    {
        dialog.ContinueButtonWidget.IsActive = dialog.ContinueButton.OriginalCost.IsActive = false;
        dialog.ContinueButtonWatchVideo.IsActive = true;
        dialog.QuestionLabel.Text = QLoc.T2("Dialogs", "DesperateBuy_WatchQuestion");
        if (WatchToEarnDesperateBuy.Instance.OrNull() is { } offer)
            offer.TrackStat(
                "video_option_view", "post_game_desperate_buy_dialog", offer.GetWatchCountToday().ToString(CultureInfo.InvariantCulture),
                GameplayStats.GetCurrentLevelName());
    }
}

/// <summary>The same without a rosette.</summary>
public class WatchToEarnDesperateBuyUIVersion2 : WatchToEarnDesperateBuyUI
{
    protected override void SetupStarburst() => dialog.RegularStarburst.IsActive = false;
}
