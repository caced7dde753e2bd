/*
 * Controls the native ad runner and turns its messages into static events. Instance methods pass
 * straight to NativeInterface, so several runners would share one native state. Messages come back
 * through RaiseEventForNativeMessage, which picks the event by name and splits the text at colons.
 * As the events are static, listeners stay attached until they unsubscribe, whatever happens to
 * the runner.
 */
namespace Orvane.Ads.Engine;

/// <summary>Starts the advertiser's side, and hears how that went. Once started it runs as long as the game does.</summary>
public sealed class AdsRunner : IDisposable
{
    public enum QAPEnvironment
    {
        staging = 0,
        production = 1,
    }

    /// <summary>Who is asked for advertisements first.</summary>
    public enum Mediator
    {
        gam = 0,
        helium = 1,
    }

    /// <summary>The provider whose advertisement has come.</summary>
    public enum SDK
    {
        unknown = 0,
        helium = 1,
        gam = 2,
    }

    public const string BridgeSdkVersion = "10.2.2";

    private const string BridgeSdkVersionKey = "bridge.version";
    /// <summary>
    /// Also the limit for Split, so the last field keeps any further colons: "a:b:c:d:e:f:g:h:i"
    /// gives "h:i" as the milestone.
    /// </summary>
    private const int TrackFields = 8;

    public AdsRunner() => NativeInterface.Initialize();

    public static event Action<SDK, string>? SessionStartSuccess;
    public static event Action<SDK, string>? SessionStartFailure;
    public static event Action<SDK, string>? MediatorSdkInitializationFinished;
    public static event Action<string>? RequestIDFATrackingAuthorizationCompletion;

    /// <summary>What was shown, and who says so.</summary>
    public static event Action<string, string>? DidTrackImpression;

    /// <summary>The fields of a <see cref="TrackContext"/>.</summary>
    public static event Action<string, string, string, string, string, string, string, string>? MakeTrackCall;

    /// <summary>Where less memory is free, nothing that fills the screen is shown.</summary>
    public static long MemoryThreshold { set => NativeInterface.MemoryThreshold = value; }

    public static bool MemoryThresholdEnabled { set => NativeInterface.MemoryThresholdEnabled = value; }

    public bool Started => NativeInterface.StartedAdsRunner;
    public bool Paused => NativeInterface.PausedAdsRunner;

    public static void SetQadeAppLoadId(long appLoadId) => NativeInterface.SetQadeAppLoadId(appLoadId);

    public void Start(QadeContext? qadeContext, string? appId, int clientId, AdClientConfigOptions options)
    {
        // Needed before the next step, which writes to the user context. The version parameter is
        // added to the caller's own context and stays there after the start.
        qadeContext ??= new QadeContext();
        qadeContext.UserContext.AddCustomTargetingParameter(new(BridgeSdkVersionKey, BridgeSdkVersion));
        // Comes before the start, so that a receiver exists when the runner sends its first
        // messages.
        NativeInterface.CreateNativeMessageReceiver();
        NativeInterface.StartAdsRunner(qadeContext, appId, clientId, options);
    }
    public void StartStandInAdLoad() => NativeInterface.StartStandInAdLoad();
    public void Pause() => NativeInterface.PauseAdsRunner();
    public void Resume() => NativeInterface.ResumeAdsRunner();
    /// <summary>
    /// The member's name is what is sent, so renaming a member of this enum or of Mediator changes
    /// the text that the native side gets.
    /// </summary>
    public void SetEnvironment(QAPEnvironment environment) => NativeInterface.SetEnvironment(environment.ToString());
    public void SetDefaultMediator(Mediator defaultMediator) => NativeInterface.SetDefaultMediator(defaultMediator.ToString());
    public string? Version() => NativeInterface.Version();
    public AdImpressionDetails? GetLastBannerImpressionDetails() => NativeInterface.GetLastBannerImpressionDetails();
    public AdImpressionDetails? GetLastFullScreenImpressionDetails() => NativeInterface.GetLastFullScreenImpressionDetails();

    /// <summary>The advertiser's side goes on.</summary>
    public void Dispose()
    {
    }

    /// <summary>
    /// Case matters: "gam" gives SDK.gam, but "GAM" gives SDK.unknown.
    /// </summary>
    internal static SDK getSdk(string? sdkName) => sdkName switch { "gam" => SDK.gam, "helium" => SDK.helium, _ => SDK.unknown };

    /// <returns>False when the message is for somebody else.</returns>
    internal static bool RaiseEventForNativeMessage(string name, string message)
    {
        switch (name)
        {
            case "OnSessionStartSuccess": Tell(SessionStartSuccess, message); break;
            case "OnSessionStartFailure": Tell(SessionStartFailure, message); break;
            case "OnMediatorSdkInitializationFinished": Tell(MediatorSdkInitializationFinished, message); break;
            case "OnRequestIDFATrackingAuthorizationCompletion": RequestIDFATrackingAuthorizationCompletion.Tell(message); break;
            // Only the first colon separates, so an impression in JSON keeps its own. The message
            // names the source first, while listeners get the impression first.
            case "OnDidTrackImpression" when message.Split(':', 2) is [var source, var impression]: DidTrackImpression.Tell(impression, source); break;
            case "OnMakeTrackCall" when message.Split(':', TrackFields) is [
                var counter, var kingdom, var phylum, var clazz, var family, var genus, var value, var milestone]:
                MakeTrackCall.TellEach(listener => listener(counter, kingdom, phylum, clazz, family, genus, value, milestone));
                break;
            // A message with too few fields fails its guard above and lands here. It still counts
            // as handled, since the name belongs to this class; only unknown names return false.
            default: return name is "OnDidTrackImpression" or "OnMakeTrackCall";
        }

        return true;
    }

    private static void Tell(Action<SDK, string>? listeners, string message)
    {
        // Text without a colon is dropped and no listener hears of it, yet the caller still
        // reports the message as handled.
        if (message.Split(':', 2) is [var sdk, var text]) listeners.Tell(getSdk(sdk), text);
    }
}
