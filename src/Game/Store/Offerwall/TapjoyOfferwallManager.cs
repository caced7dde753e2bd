/// <summary>
/// Players can earn gold by taking up the offers of others. Whoever has such a wall brings it as a template; there is none, so there is no manager either, and
/// no place of the game speaks of it.
/// </summary>
public sealed partial class TapjoyOfferwallManager : Component
{
    public const string SdkTemplate = "UITemplateFolder/Offerwall/Sdk";

    private const string kMasterZazSetting = "offerwall_enabled";
    private const string kLevelLockSetting = "offerwall_level_lock";
    private const string kGrantLeaguePointsSetting = "offerwall_grant_league_points";
    private const string kSdkKeySetting = "offerwall_sdk_key";

    private static TapjoyOfferwallManager? _instance;

    private readonly OfferwallPlace _store = new("store", "iap", "offerwall_store_enabled");
    private readonly OfferwallPlace _hud = new("hud", "hud", "offerwall_main_hud_enabled", "offerwall_main_hud_attempts_to_unlock");
    private readonly OfferwallPlace _menu = new("menu", "inbox", "offerwall_menu_enabled");
    private readonly OfferwallPlace _interstitial = new(
        "interstitial", "dialog", "offerwall_interstitial_enabled", "offerwall_interstitial_attempts_to_unlock");

    private IOfferwall _wall = null!;
    private bool WasATTSettingDeterminedAtSessionStart;
    private bool _isInitialized;

    public static TapjoyOfferwallManager? Instance => _instance.OrNull();

    public static bool ShouldGrantLeaguePoints => JXProtoDatabase.GetSetting(kGrantLeaguePointsSetting);

    public bool IsTapjoyConnected => _isInitialized && _wall.IsConnected;

    public static bool IsOfferwallEnabled
    {
        get
        {
            int level = JXProtoDatabase.GetSetting(kLevelLockSetting);
            return IsZazSettingEnabled(kMasterZazSetting)
                && (level < 1
                    || GameProgressManager.Instance.OrNull()?.GetLevelUnlocked(
                        DevLoadingManager.GetLevelFromName(FormattableString.Invariant($"{level + 1}"))) == true);
        }
    }

    // Whether a place may speak of the wall now
    public bool IsStorePlacementEnabledAndAvailable => CanOpen(_store);
    public bool IsHudPlacementEnabledAndAvailable => CanOpen(_hud);
    public bool IsMenuPlacementEnabledAndAvailable => CanOpen(_menu);
    public bool IsInterstitialPlacementEnabledAndAvailable => CanOpen(_interstitial);

    private OfferwallPlace[] Places => [_store, _hud, _menu, _interstitial];

    /// <summary>Once, when the game starts.</summary>
    public static void Initialize()
    {
        if (Instance.Exists() || Templates.Find(SdkTemplate) is not { } template) return;
        var sdk = template.Copy();
        Scenes.Keep(sdk);
        if (sdk.All<Component>().OfType<IOfferwall>().FirstOrDefault() is not { } wall) return;
        var manager = new SceneObject("OfferwallManager");
        Scenes.Keep(manager);
        manager.Add<TapjoyOfferwallManager>(added => added._wall = wall);
    }

    /// <summary>For cards that the data describes.</summary>
    [ProtoExpressionMethodTableSetup]
    public static void ProtoExpressionInit() => ProtoExpression.RegisterFunction(
        "ShouldShowOfferwallInterstitialDialog", null, static (_, _) =>
            ProtoExpression.ToObject(Instance.OrNull() is { IsInterstitialPlacementEnabledAndAvailable: true }));

    public static bool IsZazSettingEnabled(string key) => key == "" || JXProtoDatabase.GetSetting(key) > 0;

    public void ShowOfferwallFromStore()
    {
        if (_store.Placement != null) JXUIManager.Instance.OrNull()?.CloseDialogByType<IAPStoreViewModel>();
        Show(_store, "Store");
    }

    public void ShowOfferwallFromMenu() => Show(_menu, "Menu");

    public void ShowOfferwallFromHud() => Show(_hud, "Hud");

    public void ShowOfferwallFromInterstitial()
    {
        if (_interstitial.Placement != null) JXUIManager.Instance.OrNull()?.CloseDialogByType<OfferwallInterstitialDialog>();
        Show(_interstitial, "Interstitial");
    }

    /// <summary>As soon as nothing else is going on.</summary>
    public void ShowInterstitialDialog() => StartRoutine(WhenFree(true, static () => ModalDialog.QueueModal<OfferwallInterstitialDialog>()));

    protected override void OnCreated() => _instance = this;

    protected override void OnFirstRun()
    {
        JXEngineNotifications.GameDidLoad += OnGameLoad;
        GameNotifications.OnRoomScenesLoadCompletePost += OnMapLoad;
    }

    protected override void OnEnabled() => _wall.Listener = this;

    protected override void OnDisabled() => _wall.Listener = null;

    protected override void OnDestroyed()
    {
        JXEngineNotifications.GameDidLoad -= OnGameLoad;
        GameNotifications.OnRoomScenesLoadCompletePost -= OnMapLoad;
    }

    private static void Fail(string message, string details = "") =>
        JXDebugLog.SplunkLog("TapjoyOfferwallManager: " + message, JXDebugLog.ErrorType.Offerwall, details, JXDebugLog.LogLevel.ERROR);

    private bool CanOpen(OfferwallPlace place) =>
        IsOfferwallEnabled && IsTapjoyConnected && place.IsEnabled && place.Placement is { IsContentAvailable: true } && WasATTSettingDeterminedAtSessionStart;

    private static void Show(OfferwallPlace place, string name)
    {
        if (place.Placement is not { } placement) Fail($"ShowOfferwallFrom{name} placement is null");
        else if (!placement.IsContentAvailable) Fail("placement content is not available: " + placement.Name);
        else if (!placement.IsContentReady) Fail("placement content is not ready: " + placement.Name);
        else placement.ShowContent();
    }

    private void OnGameLoad()
    {
        WasATTSettingDeterminedAtSessionStart = true;
        foreach (var place in (OfferwallPlace[])[_hud, _store, _menu, _interstitial])
            StatManager.TrackCount("offerwall", place.Name, "offerwall_option_eligibility", "1_experiment_ramp", place.IsSwitchedOn ? 1 : 0);
        if (TosManager.Instance.OrNull() is { HasSeenTos: true } && !_isInitialized) InitSDK();
    }

    private void OnMapLoad()
    {
        if (TransitionManager.Instance.OrNull() is not { IsRoomState: true }) return;
        if (!_isInitialized) InitSDK();
        else if (_wall.IsConnected) _wall.GetCurrencyBalance();
    }

    private void InitSDK()
    {
        if (Packages.IsOnline) DoStartupFlow();
        else
            Packages.Net?.NetStatus.WaitUntilOnline().Callback(_ =>
            {
                if (this.Exists()) DoStartupFlow();
            });
    }

    private void DoStartupFlow()
    {
        if (AdManager.Instance.Exists()) _wall.SetPrivacy("0", JXGameManager.Instance.OrNull()?.LocalCloudSyncInfo is { COPPAFlag: true }, UsPrivacy());
        if (!IsOfferwallEnabled || !WasATTSettingDeterminedAtSessionStart || _wall.IsConnected || _isInitialized) return;
        _isInitialized = true;
        _wall.Connect(JXProtoDatabase.GetSetting(kSdkKeySetting) ?? "");
    }

    private static string UsPrivacy()
    {
        var optOut = VarioManager.Instance.OrNull()?.GetExperimentVariant("ccpa_all_games").Trim().ToLowerInvariant() switch
        {
            "optedout" => "Y",
            "optedin" or "incanostatus" => "N",
            _ => "-",
        };
        return $"1{(optOut == "-" ? "-" : "Y")}{optOut}Y";
    }
}
