/*
 * Turns each request of the game into a call on Platform, by method name and a list of arguments.
 * Most go through Ask, to the static bridge class, and only after Initialize. Call goes to the
 * object in a handle, and New builds such objects; neither waits for Initialize. AskOf goes to the
 * bridge class too, with the handle's object as first argument, and does nothing for a handle
 * without one. Events aren't returned here but come as messages to the NativeMessageReceiver,
 * which CreateNativeMessageReceiver puts into the scene.
 */
namespace Orvane.Ads.Engine;

/// <summary>
/// All that the game asks of the advertiser's side. Before it is set up, and of things that aren't there, nothing is asked: the answer is false or none.
/// </summary>
public static partial class NativeInterface
{
    public const string NativeMessageReceiverObjectName = "OrvaneMobileAdsObject";

    private const string BridgeHelperClass = "com.orvane.sdk.mobileads.bridge.BridgeHelper";
    private const string QapAnonymousAuthorizationClass = "com.orvane.sdk.mobileads.auth.QapAnonymousAuthorization";
    private const string Config = "com.orvane.sdk.mobileads.config.";

    /// <summary>
    /// Null until Initialize has run. Ask takes that as the sign to stay silent, so this field is
    /// also the switch for all bridge calls.
    /// </summary>
    private static string? bridgeHelperClass;
    private static SceneObject? _receiver;

    /// <summary>
    /// Handles keep objects made by the platform that was set at the time, and later calls pass
    /// them to whichever is set then. Change it before the first handle is made.
    /// </summary>
    public static IAdPlatform Platform { get; set; } = new TestAds();

    /// <summary>Where clips are shown.</summary>
    private static object? CurrentActivity => JXUIManager.Instance.OrNull();

    /// <summary>
    /// Only opens the way for Ask. It calls nothing on the platform and makes no receiver.
    /// </summary>
    public static void Initialize() => bridgeHelperClass = BridgeHelperClass;

    /// <summary>
    /// May be called again at any time: while the receiver's object exists, nothing happens. Until
    /// the receiver has been created, NativeMessageReceiver.Send loses what it is given.
    /// </summary>
    public static void CreateNativeMessageReceiver()
    {
        if (_receiver.Exists()) return; // it goes when the game loads itself anew
        _receiver = new SceneObject(NativeMessageReceiverObjectName);
        Scenes.Keep(_receiver);
        _receiver.Add<NativeMessageReceiver>();
    }

    // The whole of it

    public static bool StartedAdsRunner => Ask("isStarted") is true;
    /// <summary>
    /// "is true" also turns a missing answer into false, so before Initialize the runner counts as
    /// neither started nor paused.
    /// </summary>
    public static bool PausedAdsRunner => Ask("isPaused") is true;

    public static void StartAdsRunner(QadeContext context, string? orvaneAppId, int orvaneClientId, AdClientConfigOptions options)
    {
        // Ask speaks only to the bridge class, and this is another one, so the call goes to
        // Platform directly and doesn't depend on Initialize.
        var authorization = Platform.CallStatic(QapAnonymousAuthorizationClass, "getSharedInstance", orvaneAppId);
        // Without an app id nothing is started. The arguments are matched by position, so their
        // order must stay as it is.
        if (orvaneAppId != null)
            Ask(
                "start", CurrentActivity, context.Handle.NativeObject, authorization, orvaneAppId, orvaneClientId, options.Handle.NativeObject,
                JXPlugin.GetBundleVersion());
    }

    public static void StartStandInAdLoad() => Ask("startStandInAdLoad", CurrentActivity);
    public static void PauseAdsRunner() => Ask("pause", CurrentActivity);
    public static void ResumeAdsRunner() => Ask("resume", CurrentActivity);
    public static string? Version() => Ask("version") as string;
    /// <summary>
    /// An answer that is missing or isn't a string reaches CreateFromJSON as null.
    /// </summary>
    public static AdImpressionDetails? GetLastBannerImpressionDetails() =>
        AdImpressionDetails.CreateFromJSON(Ask("getLastBannerImpressionDetails", CurrentActivity) as string);
    public static AdImpressionDetails? GetLastFullScreenImpressionDetails() =>
        AdImpressionDetails.CreateFromJSON(Ask("getLastFullScreenImpressionDetails", CurrentActivity) as string);
    public static string? getAnonymousQid() => Ask("getAnonymousQid") as string;
    public static string? getPlayerId() => Ask("getPlayerId", CurrentActivity) as string;
    /// <summary>
    /// When nothing is answered, the handle holds no object and has hash 0, and later calls with it
    /// do nothing.
    /// </summary>
    public static NativeHandle SetQadeAppLoadId(long appLoadId) => new(Ask("setQadeAppLoadId", appLoadId));

    public static void SetEnvironment(string? environment)
    {
        // Null is never sent, so it leaves the earlier setting as it was and can't be used to
        // clear it.
        if (environment != null) Ask("setEnvironment", environment);
    }

    public static void SetDefaultMediator(string? defaultMediator)
    {
        if (defaultMediator != null) Ask("setDefaultMediator", defaultMediator);
    }

    /// <summary>
    /// These switches keep no value here. One that is set before Initialize is dropped and not sent
    /// afterwards, even though Logger.Enabled will go on reading as true.
    /// </summary>
    public static bool LoggingEnabled { set => Ask("enableLog", value); }
    public static bool MemoryLoggingEnabled { set => Ask("enableMemoryLog", value); }
    public static bool MemoryThresholdEnabled { set => Ask("enableMemoryThreshold", value); }
    public static long MemoryThreshold { set => Ask("setMemoryThresholdValue", value); }

    // Whether the player may be followed into other programs: here nobody asks, and nobody may

    public static bool CanRequestTrackingAuthorization() => false;
    public static ulong TrackingAuthorizationStatus() => 0;

    public static void RequestTrackingAuthorization()
    {
    }

    // What it is to do differently

    public static NativeHandle CreateClientConfigOptions() => New("ClientConfigOptions");
    /// <summary>
    /// The options setters speak to the object itself and not to the bridge class, so options can
    /// be filled in before Initialize. They must be set before StartAdsRunner to be there when it
    /// hands the object over.
    /// </summary>
    public static void SetDevelopmentModeEnabled(NativeHandle options, bool enabled) => Call(options, "setDevelopmentModeEnabled", enabled);
    public static void SetBannerHiddenLoadEnabled(NativeHandle options, bool enabled) => Call(options, "setBannerHiddenLoadEnabled", enabled);
    public static void SetStandInAdLoadEnabled(NativeHandle options, bool enabled) => Call(options, "setStandInAdLoadEnabled", enabled);
    public static void SetAdaptiveRotateEnabled(NativeHandle options, bool enabled) => Call(options, "setAdaptiveRotateEnabled", enabled);
    public static void SetContinueLoadingEnabled(NativeHandle options, bool enabled) => Call(options, "setContinueLoadingEnabled", enabled);
    public static void SetLumbraEnabled(NativeHandle options, bool enabled) => Call(options, "setLumbraEnabled", enabled);
    public static void SetNetworksTestModeEnabled(NativeHandle options, bool enabled) => Call(options, "setNetworksTestModeEnabled", enabled);

    // Who is playing

    public static NativeHandle CreateUserContext() => New("UserContext");
    public static NativeHandle CreateVarioContext() => New("VarioContext");
    public static NativeHandle CreateLumbraContext(string? appBundle, string? config) => New("LumbraContext", appBundle, config);
    /// <summary>
    /// The constructor takes its four arguments by position, and the second is always null. A
    /// Lumbra or Vario context that is left out is passed as null too, but the user context must be
    /// there.
    /// </summary>
    public static NativeHandle CreateQadeContext(UserContext user, LumbraContext? lumbra, VarioContext? vario) =>
        New("QadeContext", user.Handle.NativeObject, null, lumbra?.Handle.NativeObject, vario?.Handle.NativeObject);
    /// <summary>
    /// Unlike SetEnvironment, the setters for the player pass null on, and it is for the other side
    /// to make something of it.
    /// </summary>
    public static void SetAppNetworkUserId(NativeHandle user, string? userId) => Call(user, "setAppNetworkUserId", userId);
    public static void SetPlayerId(NativeHandle user, string? playerId) => Call(user, "setPlayerId", playerId);
    public static void SetQLiveId(NativeHandle user, string? qLiveId) => Call(user, "setQLiveId", qLiveId);
    public static void SetQLiveToken(NativeHandle user, string? qLiveToken) => Call(user, "setQLiveToken", qLiveToken);
    public static void SetFacebookId(NativeHandle user, string? facebookId) => Call(user, "setFacebookId", facebookId);
    public static void SetFacebookToken(NativeHandle user, string? facebookToken) => Call(user, "setFacebookToken", facebookToken);
    public static void SetPelkId(NativeHandle user, string? pelkId) => Call(user, "setPelkId", pelkId);
    public static void SetPelkToken(NativeHandle user, string? pelkToken) => Call(user, "setPelkToken", pelkToken);
    public static void SetUserAuthInfo(NativeHandle user, string? snId, string? snQid, string? snAuthToken) =>
        Call(user, "setUserAuthInfo", snId, snQid, snAuthToken);
    /// <summary>
    /// Adding goes through the bridge class, while removing goes to the user context itself. So a
    /// parameter added before Initialize is lost, although removing would already get through.
    /// </summary>
    public static void AddCustomTargetingParameter(NativeHandle user, TargetingParameter parameter) =>
        AskOf(user, "addCustomTargetingParameterToUserContext", parameter.key, parameter.value);
    public static void RemoveCustomTargetingParameter(NativeHandle user, string key) => Call(user, "removeCustomTargetingParameter", key);
    public static void RemoveAllCustomTargetingParameters(NativeHandle user) => Call(user, "removeAllCustomTargetingParameters");
    public static void AddAttributeVarioContext(NativeHandle vario, string key, string? value) => Call(vario, "addAttribute", key, value);
    public static void RemoveAttributeVarioContext(NativeHandle vario, string key) => Call(vario, "removeAttribute", key);
    /// <summary>
    /// False means that the key is missing, but also that the handle holds no object.
    /// </summary>
    public static bool KeyExistsVarioContext(NativeHandle vario, string key) => Call(vario, "keyExists", key) is true;

    // Clips that pay

    public static NativeHandle CreateRewardedAd(string? slotName) =>
        slotName == null || CurrentActivity == null ? NativeHandle.Zero : new(Ask("createRewardedAd", CurrentActivity, slotName));
    /// <summary>
    /// CreateRewardedAd gives Zero without a slot name or a current activity, and every call here
    /// with such a handle is skipped. The other kinds of ad need only the slot name and will pass
    /// on a null activity.
    /// </summary>
    public static void PrecacheRewardedAd(NativeHandle ad) => AskOf(ad, "precacheRewardedAd");
    /// <summary>
    /// The bridge method receives the ad, the activity and the surface, in that order.
    /// ShowInterstitialAd sends no activity.
    /// </summary>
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
        // Without an id nothing is asked, so no message about the validation will follow from this
        // call.
        if (impressionId != null) Ask("validateCredit", CurrentActivity, impressionId);
    }

    public static void NotifyCreditGranted(string? impressionId) => Ask("notifyCreditProcessed", impressionId);

    // Advertisements between levels, and before the game

    public static NativeHandle CreateInterstitialAd(string? slotName) =>
        slotName == null ? NativeHandle.Zero : new(Ask("createInterstitialAd", CurrentActivity, slotName));
    public static void PrecacheInterstitialAd(NativeHandle ad) => AskOf(ad, "precacheInterstitialAd");
    public static void ShowInterstitialAd(NativeHandle ad, string? surfaceName = null) => AskOf(ad, "showInterstitialAd", surfaceName);
    public static void DestroyInterstitialAd(NativeHandle ad) => AskOf(ad, "destroyInterstitialAd");
    public static bool InterstitialAdIsAvailable(NativeHandle ad) => AskOf(ad, "isInterstitialAdAvailable") is true;
    public static string? InterstitialAdOfferImageUrl(NativeHandle ad) => AskOf(ad, "getOfferImageURL") as string;

    public static NativeHandle CreatePrestitialAd(string? slotName) =>
        slotName == null ? NativeHandle.Zero : new(Ask("createPrestitialAd", CurrentActivity, slotName));
    public static void PrecachePrestitialAd(NativeHandle ad) => AskOf(ad, "precachePrestitialAd");
    public static bool PrestitialAdIsAvailable(NativeHandle ad) => AskOf(ad, "isPrestitialAdAvailable") is true;
    /// <summary>
    /// Whether there is anything to show is decided on the other side, and the caller isn't told.
    /// Ask PrestitialAdIsAvailable first if that matters.
    /// </summary>
    public static void ShowPrestitialAdIfAvailable(NativeHandle ad) => AskOf(ad, "showIfAvailable");
    public static void DestroyPrestitialAd(NativeHandle ad) => AskOf(ad, "destroyPrestitialAd");

    // Strips above the game

    public static NativeHandle CreateBannerAd(string? slotName, int maxAdWidth, int maxAdHeight) =>
        slotName == null ? NativeHandle.Zero : new(Ask("createBannerView", CurrentActivity, slotName, maxAdWidth, maxAdHeight));

    public static void SetBannerAdPosition(NativeHandle ad, int x, int y, int width, int height)
    {
        // Written out without AskOf, because here the activity comes before the ad: AskOf would
        // put the ad first. The check for a missing object has to be repeated for that reason.
        if (ad.NativeObject != null) Ask("setFrame", CurrentActivity, ad.NativeObject, x, y, width, height);
    }

    public static void ShowBannerAd(NativeHandle ad) => AskOf(ad, "showBannerAd");
    public static void HideBannerAd(NativeHandle ad) => AskOf(ad, "hide");
    public static void DestroyBannerAd(NativeHandle ad) => AskOf(ad, "destroyBannerAd");

    // What the game draws itself

    public static NativeHandle CreateCustomContentLoader() => new(Ask("createCustomContentLoader"));

    public static void LoadCustomContent(NativeHandle loader, string adSlotName)
    {
        // The activity comes first here as well, so this can't go through AskOf either.
        if (loader.NativeObject != null) Ask("loadCustomContent", CurrentActivity, loader.NativeObject, adSlotName);
    }

    public static void DestroyCustomContentLoader(NativeHandle loader) => AskOf(loader, "destroyCustomContentLoader");
    /// <summary>
    /// From here on contents are named by their line item id and not by a handle. These calls
    /// therefore need no loader, and go out even after it has been disposed of.
    /// </summary>
    public static void DestroyCustomContent(string lineItemId) => Ask("destroyCustomContent", lineItemId);
    public static void HandleAndTrackClickedCustomContent(string lineItemId, string url) => Ask("trackAndHandleClickedCustomContent", lineItemId, url);
    public static void TrackDisplayedCustomContent(string lineItemId) => Ask("trackDisplayedCustomContent", lineItemId);
    public static void TrackFailedToDisplayCustomContent(string lineItemId, string message) => Ask("trackFailedToDisplayCustomContent", lineItemId, message);
    public static void TrackClickedCustomContent(string lineItemId, string url) => Ask("trackClickedCustomContent", lineItemId, url);

    /// <summary>
    /// Config ends with a dot, so the bare class name is enough. Initialize isn't needed, and when
    /// Platform constructs nothing, the handle is empty and calls on it are skipped.
    /// </summary>
    private static NativeHandle New(string name, params object?[] arguments) => new(Platform.Construct(Config + name, arguments));

    /// <summary>
    /// Null may mean that there was no object to ask or that the method answered null; callers
    /// can't tell which.
    /// </summary>
    private static object? Call(NativeHandle thing, string method, params object?[] arguments) =>
        thing.NativeObject == null ? null : Platform.Call(thing.NativeObject, method, arguments);

    /// <summary>
    /// A single argument must have a type of its own, as a string variable has. A bare null would
    /// be taken for the whole argument list instead of a list with one null in it.
    /// </summary>
    private static object? Ask(string method, params object?[] arguments) =>
        bridgeHelperClass == null ? null : Platform.CallStatic(bridgeHelperClass, method, arguments);

    /// <summary>
    /// Puts the object before the other arguments: showRewardedAd with an activity and "shop" is
    /// sent as object, activity, "shop". Both checks apply, the one for the object here and the one
    /// for Initialize in Ask.
    /// </summary>
    private static object? AskOf(NativeHandle thing, string method, params object?[] arguments) =>
        thing.NativeObject == null ? null : Ask(method, [thing.NativeObject, .. arguments]);
}
