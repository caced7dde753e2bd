/*
 * Starts the ad runner with the chosen settings and passes on its answers. OnCreated keeps a
 * single instance and calls Initialize, which makes the context, options and runner;
 * InitializeSDKWithQadeContext then checks the parameters, copies the public fields into the
 * options, attaches the handlers and starts the runner. OnMediatorReady marks the manager as
 * initialized, which Pause and Resume wait for. The handlers sit on static events, so
 * StopListening has to take them off before the component goes.
 */
using System.Globalization;
using static Orvane.Ads.Engine.AdsRunner;

namespace Orvane.Ads.Engine.Integration;

/// <summary>
/// Everything about advertisements behind one object, for trying them out: it starts the advertiser's side as it was set up, keeps one
/// advertisement a slot, and says all that is heard of them. The game itself doesn't use it. There is one; another one goes at once.
/// </summary>
public sealed partial class QADEManager : Component, IDisposable
{
    /// <summary>
    /// These public fields are read when the SDK is started. Writing to one later changes nothing
    /// until the next start, while the Set methods also pass the value on at once where they can.
    /// </summary>
    public string? AppID;
    public QAPEnvironment Environment = QAPEnvironment.production;
    public Mediator DefaultMediator = Mediator.gam;
    public bool DevelopmentModeEnabled;
    public bool AdaptiveBannerRotateEnabled;
    public bool BannerHiddenLoadEnabled;
    public bool ContinueLoadingI12Enabled;
    public bool NetworksTestModeEnabled;
    public bool LumbraEnabled;
    public bool AutomatedInAppPurchaseTrackingEnabled;

    private static QADEManager? _instance;

    /// <summary>
    /// Null until Initialize has run. The setters for the switches use it unchecked, so they may be
    /// called only after OnCreated has accepted this instance.
    /// </summary>
    private AdClientConfigOptions _options = null!;
    /// <summary>
    /// Null before Initialize and again after Dispose; calls made through ?. then do nothing.
    /// </summary>
    private AdsRunner? _runner;
    private int ClientID;
    private bool disposed;

    public static QADEManager? Instance => _instance.OrNull();

    /// <summary>Who is playing. All that is said of him goes there.</summary>
    public QadeContext qadeContext { get; set; } = null!;

    /// <summary>Somebody who has advertisements has answered.</summary>
    public bool IsInitialized { get; private set; }

    /// <summary>
    /// Replaces all three at once, so the context set before is lost. OnCreated calls it for the
    /// first instance.
    /// </summary>
    public void Initialize() => (qadeContext, _options, _runner) = (new QadeContext(), new AdClientConfigOptions(), new AdsRunner());

    public void InitializeSDKWithQadeContext(int clientID, string? appID, QadeContext? qadeContext)
    {
        // An empty appID ends here without a word to OnSDKInitialized, and AppID keeps its value.
        // The other overload checks AppID itself and does report it.
        if (string.IsNullOrEmpty(appID)) return;
        AppID = appID;
        InitializeSDKWithQadeContext(clientID, qadeContext);
    }

    /// <summary>Started again, it begins again: what the slots held is given back.</summary>
    public void InitializeSDKWithQadeContext(int clientID, QadeContext? qadeContext)
    {
        if (ValidateInitializeSDKParameters(clientID, AppID) is { Length: > 0 } fault)
        {
            // A refused start is reported through the same path as a good one, and sets
            // IsInitialized to false even if an earlier start had succeeded.
            OnSdkInitializationFinished(SDK.unknown, fault, false);
            return;
        }

        // Null keeps the context that is there.
        if (qadeContext != null) this.qadeContext = qadeContext;
        ClientID = clientID;
        if (_runner is not { } runner) return;
        _options.DevelopmentModeEnabled = DevelopmentModeEnabled;
        _options.AdaptiveBannerRotateEnabled = AdaptiveBannerRotateEnabled;
        _options.BannerHiddenLoadEnabled = BannerHiddenLoadEnabled;
        _options.ContinueLoadingI12Enabled = ContinueLoadingI12Enabled;
        _options.NetworksTestModeEnabled = NetworksTestModeEnabled;
        // Taking the handlers off first keeps a second start from attaching them twice, which
        // would report everything double.
        StopListening();
        MediatorSdkInitializationFinished += OnMediatorReady;
        RequestIDFATrackingAuthorizationCompletion += OnTrackingAnswered;
        DidTrackImpression += OnImpression;
        MakeTrackCall += OnTrackCall;
        Credit.CreditAvailable += CreditAvailable;
        runner.SetEnvironment(Environment);
        runner.SetDefaultMediator(DefaultMediator);
        _options.LumbraEnabled = LumbraEnabled;
        runner.Start(qadeContext, AppID, ClientID, _options);
        _options.AutomatedInAppPurchaseTrackingEnabled = AutomatedInAppPurchaseTrackingEnabled;
        DestroyAllAds();
    }

    /// <summary>What is wrong with them; nothing, if they are fine.</summary>
    public static string ValidateInitializeSDKParameters(int clientID, string? appID)
    {
        // Gathers all the faults and doesn't stop at the first: an empty appID with clientID 0
        // gives "Empty appID and Invalid clientID 0". The caller takes any text at all as a
        // refusal.
        List<string> faults = [];
        if (string.IsNullOrEmpty(appID)) faults.Add("Empty appID");
        if (clientID <= 0) faults.Add(string.Create(CultureInfo.InvariantCulture, $"Invalid clientID {clientID}"));
        return string.Join(" and ", faults);
    }

    public void OnSdkInitializationFinished(SDK sdk, string message, bool initialized)
    {
        // Set before the listeners are told, so one that reads IsInitialized sees the new value.
        IsInitialized = initialized;
        OnSDKInitialized.Tell(sdk, message);
    }

    // How it is set up. The advertiser's side hears of it at once, where it can

    public void SetAppID(string? appID) => AppID = appID;
    public void SetClientID(int clientID) => ClientID = clientID;

    /// <summary>
    /// Keeps the value for the next start, and tells the runner at once if there is one.
    /// </summary>
    public void SetEnvironment(QAPEnvironment environment)
    {
        Environment = environment;
        _runner?.SetEnvironment(environment);
    }

    public void SetDefaultMediator(Mediator defaultMediator)
    {
        DefaultMediator = defaultMediator;
        _runner?.SetDefaultMediator(defaultMediator);
    }

    /// <summary>
    /// Writes the field and the option together. A start copies the fields over the options, so a
    /// value put only into the options would be lost.
    /// </summary>
    public void SetDevelopmentModeEnabled(bool enabled) => _options.DevelopmentModeEnabled = DevelopmentModeEnabled = enabled;
    public void SetAdaptiveBannerRotateEnabled(bool enabled) => _options.AdaptiveBannerRotateEnabled = AdaptiveBannerRotateEnabled = enabled;
    public void SetBannerHiddenLoadEnabled(bool enabled) => _options.BannerHiddenLoadEnabled = BannerHiddenLoadEnabled = enabled;
    public void SetContinueLoadingI12Enabled(bool enabled) => _options.ContinueLoadingI12Enabled = ContinueLoadingI12Enabled = enabled;
    public void SetNetworksTestModeEnabled(bool enabled) => _options.NetworksTestModeEnabled = NetworksTestModeEnabled = enabled;
    public void SetLumbraEnabled(bool enabled) => _options.LumbraEnabled = LumbraEnabled = enabled;
    public void SetAutomatedInAppPurchaseTrackingEnabled(bool enabled) =>
        _options.AutomatedInAppPurchaseTrackingEnabled = AutomatedInAppPurchaseTrackingEnabled = enabled;

    // While it runs

    public string GetSDKVersion() => BridgeSdkVersion;
    public bool IsStarted() => _runner is { Started: true };
    /// <summary>
    /// Without a runner this is true, since null doesn't match "Paused: false". IsStarted is false
    /// in the same case.
    /// </summary>
    public bool IsPaused() => _runner is not { Paused: false };

    public void Pause()
    {
        // Does nothing until a mediator has answered; the call isn't remembered for later.
        if (IsInitialized) _runner?.Pause();
    }

    public void Resume()
    {
        if (IsInitialized) _runner?.Resume();
    }

    public AdImpressionDetails? GetLastBannerImpressionDetails() => _runner?.GetLastBannerImpressionDetails();
    public AdImpressionDetails? GetLastFullScreenImpressionDetails() => _runner?.GetLastFullScreenImpressionDetails();

    // Who is playing

    public void SetUserAuthInfo(string? snId, string? snQid, string? snAuthToken) => qadeContext.UserContext.UserAuthInfo(snId, snQid, snAuthToken);
    public void SetUserPlayerId(string? playerId) => qadeContext.UserContext.PlayerId = playerId;
    public void SetUserFacebook(string? facebookId, string? facebookToken) =>
        (qadeContext.UserContext.FacebookId, qadeContext.UserContext.FacebookToken) = (facebookId, facebookToken);
    public void AddCustomTargetingParameter(string key, string value) => qadeContext.UserContext.AddCustomTargetingParameter(new(key, value));
    public void RemoveCustomTargetingParameter(string key) => qadeContext.UserContext.RemoveCustomTargetingParameter(key);

    /// <summary>The advertiser's side runs on, and so does what the slots hold.</summary>
    public void Dispose()
    {
        // A second call does nothing.
        if (disposed) return;
        disposed = true;
        (OnSDKInitialized, OnRequestIDFATrackingAuthorizationCompletion) = (null, null);
        _runner?.Dispose();
        _runner = null;
    }

    /// <summary>
    /// The first instance makes its parts and becomes the one. A later one destroys its object and
    /// returns before Initialize, so it never has options or a runner.
    /// </summary>
    protected override void OnCreated()
    {
        if (_instance.Exists() && _instance != this)
        {
            Object.Destroy();
            return;
        }

        if (!_instance.Exists()) Initialize();
        _instance = this;
        Scenes.Keep(Object);
    }

    protected override void OnDestroyed()
    {
        // A duplicate that was turned away ends up here too, and must not clear the instance or
        // the ads of the one that stays.
        if (_instance != this) return;
        _instance = null;
        // The events are static and would otherwise keep this instance alive and go on calling it.
        StopListening();
        DestroyAllAds();
    }

    /// <summary>
    /// Must match the list in InitializeSDKWithQadeContext. Removing a handler that isn't attached
    /// is harmless, so it can run before the first start.
    /// </summary>
    private void StopListening()
    {
        MediatorSdkInitializationFinished -= OnMediatorReady;
        RequestIDFATrackingAuthorizationCompletion -= OnTrackingAnswered;
        DidTrackImpression -= OnImpression;
        MakeTrackCall -= OnTrackCall;
        Credit.CreditAvailable -= CreditAvailable;
    }

    /// <summary>
    /// An answer from any mediator counts as initialized; the SDK and its message are passed on as
    /// they came.
    /// </summary>
    private void OnMediatorReady(SDK sdk, string message) => OnSdkInitializationFinished(sdk, message, true);
    /// <summary>
    /// Takes plain digits only: "3" becomes 3, while a sign, a space or empty text makes Parse
    /// throw.
    /// </summary>
    private void OnTrackingAnswered(string status) =>
        OnRequestIDFATrackingAuthorizationCompletion.Tell(ulong.Parse(status, NumberStyles.None, CultureInfo.InvariantCulture));
    private void OnImpression(string impression, string source) => OnDidTrackImpression.Tell(impression, source);

    private void OnTrackCall(string counter, string kingdom, string phylum, string clazz, string family, string genus, string value, string milestone) =>
        OnMakeTrackCall.Tell(new(counter, kingdom, phylum, clazz, family, genus, value, milestone));
}
