namespace Orvane.Ads.Engine;

/// <summary>All that the game asks of the advertiser's side. Before it is set up, and of things that aren't there, nothing is asked: the answer is false or none.</summary>
public static partial class NativeInterface
{
    public const string NativeMessageReceiverObjectName = "OrvaneMobileAdsObject";

    private const string BridgeHelperClass = "com.orvane.sdk.mobileads.bridge.BridgeHelper";
    private const string QapAnonymousAuthorizationClass = "com.orvane.sdk.mobileads.auth.QapAnonymousAuthorization";
    private const string Config = "com.orvane.sdk.mobileads.config.";

    private static string? bridgeHelperClass;
    private static bool createdMessageReceiver;

    public static IAdPlatform Platform { get; set; } = new TestAds();

    /// <summary>Where clips are shown.</summary>
    private static object? CurrentActivity => JXUIManager.Instance.OrNull();

    public static void Initialize() => bridgeHelperClass = BridgeHelperClass;

    public static void CreateNativeMessageReceiver()
    {
        if (createdMessageReceiver) return;
        createdMessageReceiver = true;
        var receiver = new SceneObject(NativeMessageReceiverObjectName);
        Scenes.Keep(receiver);
        receiver.Add<NativeMessageReceiver>();
    }

    // The whole of it

    public static bool StartedAdsRunner => Ask("isStarted") is true;
    public static bool PausedAdsRunner => Ask("isPaused") is true;

    public static void StartAdsRunner(QadeContext context, string? orvaneAppId, int orvaneClientId, AdClientConfigOptions options)
    {
        var authorization = Platform.CallStatic(QapAnonymousAuthorizationClass, "getSharedInstance", orvaneAppId);
        if (orvaneAppId != null) Ask("start", CurrentActivity, context.Handle.NativeObject, authorization, orvaneAppId, orvaneClientId, options.Handle.NativeObject, JXPlugin.GetBundleVersion());
    }

    public static void PauseAdsRunner() => Ask("pause", CurrentActivity);
    public static void ResumeAdsRunner() => Ask("resume", CurrentActivity);
    public static string? Version() => Ask("version") as string;

    // Who is playing

    public static NativeHandle CreateUserContext() => New("UserContext");
    public static NativeHandle CreateVarioContext() => New("VarioContext");
    public static NativeHandle CreateClientConfigOptions() => New("ClientConfigOptions");
    public static NativeHandle CreateQadeContext(UserContext user, VarioContext? vario) => New("QadeContext", user.Handle.NativeObject, null, null, vario?.Handle.NativeObject);
    public static void SetPlayerId(NativeHandle user, string? playerId) => Call(user, "setPlayerId", playerId);
    public static void SetFacebookId(NativeHandle user, string? facebookId) => Call(user, "setFacebookId", facebookId);
    public static void SetFacebookToken(NativeHandle user, string? facebookToken) => Call(user, "setFacebookToken", facebookToken);
    public static void SetUserAuthInfo(NativeHandle user, string? snId, string? snQid, string? snAuthToken) => Call(user, "setUserAuthInfo", snId, snQid, snAuthToken);
    public static void AddCustomTargetingParameter(NativeHandle user, TargetingParameter parameter) => AskOf(user, "addCustomTargetingParameterToUserContext", parameter.key, parameter.value);
    public static void AddAttributeVarioContext(NativeHandle vario, string key, string? value) => Call(vario, "addAttribute", key, value);
    public static void RemoveAttributeVarioContext(NativeHandle vario, string key) => Call(vario, "removeAttribute", key);
    public static bool KeyExistsVarioContext(NativeHandle vario, string key) => Call(vario, "keyExists", key) is true;

    // Clips that pay

    public static NativeHandle CreateRewardedAd(string? slotName) => slotName == null || CurrentActivity == null ? NativeHandle.Zero : new(Ask("createRewardedAd", CurrentActivity, slotName));
    public static void PrecacheRewardedAd(NativeHandle ad) => AskOf(ad, "precacheRewardedAd");
    public static void ShowRewardedAd(NativeHandle ad, string? surfaceName = null) => AskOf(ad, "showRewardedAd", CurrentActivity, surfaceName);
    public static void DestroyRewardedAd(NativeHandle ad) => AskOf(ad, "destroyRewardedAd");
    public static bool RewardedAdIsAvailable(NativeHandle ad) => AskOf(ad, "isAvailable") is true;
    public static string? RewardedAdOfferImageUrl(NativeHandle ad) => AskOf(ad, "getOfferImageURL") as string;
    public static void DidPrompt(NativeHandle ad, string? surfaceName) => AskOf(ad, "didPrompt", surfaceName);
    public static void DidPromptAccept(NativeHandle ad, string? surfaceName) => AskOf(ad, "didPromptAccept", surfaceName);
    public static void DidSurface(NativeHandle ad, string? surfaceName) => AskOf(ad, "didSurface", surfaceName);
    public static void DidSurfaceClick(NativeHandle ad, string? surfaceName) => AskOf(ad, "didSurfaceClick", surfaceName);
    public static void DidNotOfferRewardedAd(NativeHandle ad) => AskOf(ad, "didNotOfferAd");

    public static void ValidateCredit(string? impressionId)
    {
        if (impressionId != null) Ask("validateCredit", CurrentActivity, impressionId);
    }

    public static void NotifyCreditGranted(string? impressionId) => Ask("notifyCreditProcessed", impressionId);

    // Advertisements between levels, and before the game

    public static NativeHandle CreateInterstitialAd(string? slotName) => slotName == null ? NativeHandle.Zero : new(Ask("createInterstitialAd", CurrentActivity, slotName));
    public static void PrecacheInterstitialAd(NativeHandle ad) => AskOf(ad, "precacheInterstitialAd");
    public static bool InterstitialAdIsAvailable(NativeHandle ad) => AskOf(ad, "isInterstitialAdAvailable") is true;
    public static void ShowInterstitialAd(NativeHandle ad, string? surfaceName = null) => AskOf(ad, "showInterstitialAd", surfaceName);
    public static void DestroyInterstitialAd(NativeHandle ad) => AskOf(ad, "destroyInterstitialAd");
    public static string? InterstitialAdOfferImageUrl(NativeHandle ad) => AskOf(ad, "getOfferImageURL") as string;

    public static NativeHandle CreatePrestitialAd(string? slotName) => slotName == null ? NativeHandle.Zero : new(Ask("createPrestitialAd", CurrentActivity, slotName));
    public static void PrecachePrestitialAd(NativeHandle ad) => AskOf(ad, "precachePrestitialAd");
    public static bool PrestitialAdIsAvailable(NativeHandle ad) => AskOf(ad, "isPrestitialAdAvailable") is true;
    public static void ShowPrestitialAdIfAvailable(NativeHandle ad) => AskOf(ad, "showIfAvailable");
    public static void DestroyPrestitialAd(NativeHandle ad) => AskOf(ad, "destroyPrestitialAd");

    private static NativeHandle New(string name, params object?[] arguments) => new(Platform.Construct(Config + name, arguments));

    private static object? Call(NativeHandle thing, string method, params object?[] arguments) => thing.NativeObject == null ? null : Platform.Call(thing.NativeObject, method, arguments);

    private static object? Ask(string method, params object?[] arguments) => bridgeHelperClass == null ? null : Platform.CallStatic(bridgeHelperClass, method, arguments);

    private static object? AskOf(NativeHandle thing, string method, params object?[] arguments) => thing.NativeObject == null ? null : Ask(method, [thing.NativeObject, .. arguments]);
}
