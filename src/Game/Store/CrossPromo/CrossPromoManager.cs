using System.Collections;
using Orvane.Core.Util;

/// <summary>
/// Recommends the maker's other games, one after the other. Which ones there are is a setting; without any, nobody sees anything of this.
/// </summary>
public class CrossPromoManager : Manager<CrossPromoManager>, IUserBlobCallbacks2
{
    private const string Settings = "xpromo_master_";
    private const string CAMPAIGN_INDEX_KEY = "campaign_index";
    private const string VIEW_COUNT_KEY = "dialog_view_count";
    private const string LAST_VIEW_DATE_KEY = "last_view_date";
    private const string FOLDER_PATH = "crosspromoimages";
    private const int MAX_DAYS_TO_LIVE = 10;

    private readonly List<PromoGame> _promoGames = [];
    private int _currentCampaignIndex;
    private long _lastViewDate;

    /// <summary>How often the current game was shown.</summary>
    public int ViewCount { get; private set; }

    public static bool IsOOLAutopopEnabled => JXProtoDatabase.GetSetting(Settings + "auto_pop_ool");
    public static bool IsRTLAutopopEnabled => JXProtoDatabase.GetSetting(Settings + "auto_pop_rtl");

    private static long Now => JXTime.CurrentLocalTimeWithOffset;

    public bool IsExperimentEnabled() => Packages.IsOnline && JXProtoDatabase.GetSetting(Settings + "enabled");

    public bool PassedLevelLock()
    {
        int level = JXProtoDatabase.GetSetting(Settings + "level_lock");
        return level >= 1 && GameProgressManager.Instance.OrNull()?.GetLevelStars(FormattableString.Invariant($"{level}")) >= 1;
    }

    public bool IsEligible() => IsExperimentEnabled() && PassedLevelLock();

    /// <summary>In seconds. Only what comes by itself waits for it.</summary>
    public long GetCooldownSecondsLeft()
    {
        long pause = JXProtoDatabase.GetSetting(Settings + "popup_cooldown_in_min") * JXTime.SECONDS_IN_A_MIN;
        return new Rest(_lastViewDate + pause, pause).Left(Now);
    }

    public bool IsOnCooldown() => GetCooldownSecondsLeft() > 0;

    /// <summary>There may have been more of them once: nobody is left without one for that.</summary>
    public PromoGame? GetCurrentCampaign() => _promoGames.Count > 0 && IsEligible() ? _promoGames[_currentCampaignIndex % _promoGames.Count] : null;

    /// <summary>Null when there is none of that name.</summary>
    public PromoGame? GetPromoGameById(string id) => id == "" ? null : _promoGames.Find(game => game.Id == id);

    /// <summary>The player has seen it and decided.</summary>
    public void OnDialogViewed()
    {
        _lastViewDate = Now;
        IncreaseViewCount();
        if (HasReachedMaximumViewCount()) RotateCampaign();
    }

    public void IncreaseViewCount()
    {
        ViewCount++;
        JXGameManager.RequestSaveUserBlob();
    }

    public bool HasReachedMaximumViewCount() => ViewCount >= JXProtoDatabase.GetSetting(Settings + "dialog_max_view");

    public void RotateCampaign()
    {
        if (_promoGames.Count == 0) return;
        _currentCampaignIndex = (_currentCampaignIndex + 1) % _promoGames.Count;
        ResetViewCount();
    }

    public void ResetViewCount()
    {
        ViewCount = 0;
        JXGameManager.RequestSaveUserBlob();
    }

    /// <summary>Advertisers have no place of their own here.</summary>
    public bool isQADESurfacing(AdManager.SurfacingPoint point) => false;

    public static StreamingParameters GetStreamingParameters() => new()
    {
        FolderPath = FOLDER_PATH,
        TimeToLive_ticks = MAX_DAYS_TO_LIVE * TimeSpan.TicksPerDay,
        MaxBytes = JXProtoDatabase.GetSetting("xpromo_max_disk_image_cache_size_in_bytes"),
    };

    /// <summary>None when it can't be had. The answer may come before this returns.</summary>
    public static void LoadPicture(string address, Action<Picture?> completed) =>
        StreamingUtility.LoadTexture(address, StreamingUtility.InitializeStreaming(GetStreamingParameters(), true), completed, true);

    public BlobSaveDictionary GetBlobDataToSave() =>
        new() { { CAMPAIGN_INDEX_KEY, _currentCampaignIndex }, { VIEW_COUNT_KEY, ViewCount }, { LAST_VIEW_DATE_KEY, _lastViewDate } };

    public void RestoreFromBlobData(JsonMap data)
    {
        _currentCampaignIndex = Math.Max(0, OrvaneUtil.GetOrDefault(data, CAMPAIGN_INDEX_KEY, 0));
        ViewCount = OrvaneUtil.GetOrDefault(data, VIEW_COUNT_KEY, 0);
        _lastViewDate = OrvaneUtil.GetOrDefault(data, LAST_VIEW_DATE_KEY, 0L);
    }

    protected override void OnCreated()
    {
        base.OnCreated();
        CrossPromoDialog.ProtoExpressionInit();
        JXStartupManager.AddInitializer(BuildCampaigns, typeof(VarioManager), typeof(JXGameManager));
    }

    protected override void OnPause(bool isPaused)
    {
        if (isPaused) return;
        foreach (var game in _promoGames) game.UpdateIsInstalled();
    }

    private IEnumerator BuildCampaigns()
    {
        JsonList? campaigns = JXProtoDatabase.GetSetting(Settings + "campaigns");
        if (campaigns is not { Count: > 0 }) yield break;
        _promoGames.Clear();
        var games = campaigns.OfType<JsonMap>().Select(static campaign => new PromoGame(campaign)).ToArray();
        _promoGames.AddRange(games.Where(static game => game.HasPage));
        if (games.Length < campaigns.Count)
            JXDebugLog.SplunkLog(
                "[XPromo] Error Parsing Campaign JSON: \n" + (string)JXProtoDatabase.GetSetting(Settings + "campaigns"), logLevel: JXDebugLog.LogLevel.ERROR);
    }
}
