using Orvane.Ads.Engine;

/// <summary>Advertisements that fill the screen and pay nothing. Who has ever paid for something sees none between levels.</summary>
public partial class AdManager
{
    private const string Dialog = "dialog";
    private const string Prestitials = "qade_ad_prestitial";
    private const string QADE_GAME_LOAD_AD_SLOT = "";
    private const string QADE_GDPR_AD_SLOT = "MOB_MarzelSA_PRE";
    private const string kGdprSetting = "didevozi_qade_gdpr_enabled";

    private readonly Place _afterLevel = new("MOB_MarzelSA_I12", "qade_ad_interstitial", "Interstitial", "Interstitial Ad", "Interstitial Ad");
    private readonly Place _mapHud = new("", "qade_ad_map_hud", "Map HUD Ad", "Map HUD Ad", "Map HUD Ad");
    private readonly Place _outOfContent = new("", "qade_ad_out_of_content", "Out Of Content Ad", "Out Of Content Ad", "Out Of ContentAd");

    private PrestitialAd? _prestitialAd;
    private PrestitialAd? _prestitialGdpr;
    private int _lastSeenLevelPlayedCount;

    public bool IsInterstitialAdAvailable => _afterLevel.IsAvailable;
    public bool IsMapHUDAdAvailable => _mapHud.IsAvailable;
    public bool IsOutOfContentAdAvailable => _outOfContent.IsAvailable;
    public bool IsPrestitialAdAvailable { get; private set; }
    public bool IsGdprAdAvailable { get; private set; }
    public bool IsInterstitialPreCaching { get; private set; }

    /// <summary>The picture on the map that leads to what is advertised there.</summary>
    public string HUDIconUrl { get; private set; } = "";

    public static bool IsGdprOnOff => JXProtoDatabase.GetSetting(kGdprSetting) == "ON";
    public bool ShouldShowGdprPrestitial => Packages.IsOnline && IsEngineRunning && IsGdprOnOff;

    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() => ProtoExpression.RegisterFunction(nameof(IsAdzValidAndReady), null, static (_, _) => IsAdzValidAndReady());

    public static object IsAdzValidAndReady() => Instance.OrNull() is { IsInterstitialAdAvailable: true } ads && ads.ShouldShowInterstitialAd();

    public bool ShouldShowInterstitialAd()
    {
        if (!MeetsSurfacingRequirements() || !Packages.IsOnline || !IsReady || GameProgressManager.Instance.OrNull() is not { } progress) return false;
        int wins = JXProtoDatabase.GetSetting(Interstitials + "consecutive_win"), pause = JXProtoDatabase.GetSetting(Interstitials + "ad_attempts_cap");
        if (wins >= 1 && progress.ConsecutiveWins < wins) return false;
        if (pause >= 1 && progress.TotalLevelsPlayed < pause + _lastSeenLevelPlayedCount) return false;
        return PlayerPurchaseTracker.Instance.OrNull()?.IsPayer() != true;
    }

    public void ShowInterstitialAd()
    {
        if (_afterLevel is not { IsAvailable: true, Ad: { } ad }) return;
        ad.Show();
        GameNotifications.RaiseOnInterstitialAdShown();
        _lastSeenLevelPlayedCount = GameProgressManager.Instance.OrNull()?.TotalLevelsPlayed ?? 0;
    }

    public void ShowMapHUDAd() => Show(_mapHud);
    public void ShowOutOfContentAd() => Show(_outOfContent);

    public void ShowPrestitialAd()
    {
        if (IsPrestitialAdAvailable) _prestitialAd?.Show();
    }

    public void ShowGdpr()
    {
        if (IsGdprAdAvailable) _prestitialGdpr?.Show();
    }

    public void CreateInterstitialAd(SurfacingPoint point)
    {
        if (point != SurfacingPoint.AfterLevelAttempt || !IsReady) return;
        IsInterstitialPreCaching = true;
        Create(_afterLevel);
    }

    public void CreateMapHUDAd() => Create(_mapHud);
    public void CreateOutOfContentAd() => Create(_outOfContent);

    public void CreatePrestitialAd(SurfacingPoint point)
    {
        if (QADE_GAME_LOAD_AD_SLOT == "" || point != SurfacingPoint.GameLoaded || !IsEngineRunning || _prestitialAd != null) return;
        _prestitialAd = Create(
            QADE_GAME_LOAD_AD_SLOT, JXStateTracker.State.PrecachingPrestitialAd, () => IsPrestitialAdAvailable = true, DestroyPrestitialAd,
            static (what, title) =>
            {
                StatManager.TrackCount(Dialog, Prestitials, what, what == "failed_to_load" ? "before_loading" : "after_loading", 1);
                Log("QADE: Prestitial --> OnAd" + title);
            });
    }

    public void CreateGdprPrestitial()
    {
        if (!IsEngineRunning || _prestitialGdpr != null) return;
        _prestitialGdpr = Create(
            QADE_GDPR_AD_SLOT, JXStateTracker.State.PrecachingPrestitialGdpr, () => IsGdprAdAvailable = true, DestroyGdprPrestitial, static (what, _) =>
            {
                if (what == "failed_to_load") Log("QADE: GDPR Failed To Load", QADE_GDPR_AD_SLOT);
            });
    }

    public void DestroyInterstitialAd()
    {
        IsInterstitialPreCaching = false;
        Drop(_afterLevel);
    }

    public void DestroyMapHUDAd() => Drop(_mapHud);
    public void DestroyOutOfContentAd() => Drop(_outOfContent);

    public void DestroyPrestitialAd()
    {
        IsPrestitialAdAvailable = false;
        Drop(ref _prestitialAd);
    }

    public void DestroyGdprPrestitial()
    {
        IsGdprAdAvailable = false;
        Drop(ref _prestitialGdpr);
    }

    private static void Log(string message, string slot) =>
        JXDebugLog.SplunkLog(message, JXDebugLog.ErrorType.Qade, "adSlot=" + slot, JXDebugLog.LogLevel.INFO);

    private static void Drop(ref PrestitialAd? ad)
    {
        if (ad == null) return;
        AdSilence.End(ad);
        ad.Dispose();
        ad = null;
    }

    private void Drop(Place place)
    {
        place.IsAvailable = false;
        if (place.Ad is not { } ad) return;
        place.Ad = null;
        AdSilence.End(ad);
        ad.Dispose();
    }

    private void Create(Place place)
    {
        if (!IsReady) return;
        Drop(place);
        JXStateTracker.Push(JXStateTracker.State.PrecachingInterstitialAd, "");
        var ad = place.Ad = new InterstitialAd(place.Slot);
        ad.AdLoaded += (_, _) =>
        {
            IsInterstitialPreCaching &= place != _afterLevel;
            Count("ad_loaded");
            Log($"QADE: {place.Loaded} --> OnAdLoaded");
            place.IsAvailable = true;
            if (place == _mapHud && ad.OfferImageUrl is { Length: > 0 } url) HUDIconUrl = url;
            JXStateTracker.Pop(JXStateTracker.State.PrecachingInterstitialAd);
        };
        ad.AdDisplayed += (_, _) =>
        {
            if (place == _afterLevel)
            {
                Count("view");
                Log($"QADE: {place.Title} Displayed", place.Slot);
                RecordWatch();
            }

            AdSilence.Begin(ad);
        };
        ad.AdClicked += (_, _) =>
        {
            Count("click");
            Log($"QADE: {place.Title} Clicked", place.Slot);
        };
        ad.AdDismissed += (_, _) => End("on_dismissed", $"{place.Closed} Dismissed");
        ad.AdSkipped += (_, _) => End("on_skipped", $"{place.Closed} Skipped");
        ad.AdFailedToDisplay += (_, _) => End("failed_to_display", $"{place.Title} Failed To Display");
        ad.AdFailedToLoad += (_, _) =>
        {
            IsInterstitialPreCaching &= place != _afterLevel;
            End("failed_to_load_ad", $"{place.Title} Failed To Load");
            JXStateTracker.Pop(JXStateTracker.State.PrecachingInterstitialAd);
        };
        ad.Precache();

        void Count(string what) => StatManager.TrackCount(Dialog, place.Kingdom, what, "after_level_attempt", 1);

        void End(string what, string title)
        {
            Count(what);
            Log("QADE: " + title, place.Slot);
            Drop(place);
        }
    }

    private static PrestitialAd Create(string slot, JXStateTracker.State state, Action loaded, Action drop, Action<string, string> count)
    {
        JXStateTracker.Push(state, "");
        var ad = new PrestitialAd(slot);
        ad.AdLoaded += (_, _) =>
        {
            count("loaded", "Loaded");
            loaded();
            JXStateTracker.Pop(state);
        };
        ad.AdDisplayed += (_, _) =>
        {
            count("view", "Displayed");
            AdSilence.Begin(ad);
        };
        ad.AdClicked += (_, _) => count("click", "Clicked");
        ad.AdDismissed += (_, _) => End("dismissed", "Dismissed");
        ad.AdSkipped += (_, _) => End("skipped", "Skipped");
        ad.AdFailedToDisplay += (_, _) => End("failed_to_display", "FailedToDisplay");
        ad.AdFailedToLoad += (_, _) =>
        {
            End("failed_to_load", "FailedToLoad");
            JXStateTracker.Pop(state);
        };
        ad.Precache();
        return ad;

        void End(string what, string title)
        {
            count(what, title);
            drop();
        }
    }

    /// <summary>Where an advertisement is shown, and what its events are called when they are counted and logged.</summary>
    private sealed class Place(string slot, string kingdom, string loaded, string title, string closed)
    {
        public readonly string Slot = slot;
        public readonly string Kingdom = kingdom;
        public readonly string Loaded = loaded;
        public readonly string Title = title;
        public readonly string Closed = closed;
        public InterstitialAd? Ad;
        public bool IsAvailable;
    }

    private static void Show(Place place)
    {
        if (place.IsAvailable) place.Ad?.Show();
    }
}
