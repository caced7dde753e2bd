namespace Orvane.Ads.Engine;

/// <summary>Starts the advertiser's side, and hears how that went.</summary>
public sealed class AdsRunner
{
    /// <summary>Who has answered.</summary>
    public enum SDK
    {
        unknown = 0,
        helium = 1,
        gam = 2,
    }

    public const string BridgeSdkVersion = "10.2.2";

    private const string BridgeSdkVersionKey = "bridge.version";

    public AdsRunner() => NativeInterface.Initialize();

    public static event Action<SDK, string>? SessionStartSuccess;
    public static event Action<SDK, string>? SessionStartFailure;
    public static event Action<SDK, string>? MediatorSdkInitializationFinished;

    public bool Started => NativeInterface.StartedAdsRunner;
    public bool Paused => NativeInterface.PausedAdsRunner;

    public void Start(QadeContext? qadeContext, string? appId, int clientId, AdClientConfigOptions options)
    {
        qadeContext ??= new QadeContext();
        qadeContext.UserContext.AddCustomTargetingParameter(new(BridgeSdkVersionKey, BridgeSdkVersion));
        NativeInterface.CreateNativeMessageReceiver();
        NativeInterface.StartAdsRunner(qadeContext, appId, clientId, options);
    }

    public void Pause() => NativeInterface.PauseAdsRunner();
    public void Resume() => NativeInterface.ResumeAdsRunner();
    public string? Version() => NativeInterface.Version();

    internal static SDK getSdk(string? sdkName) => sdkName switch { "gam" => SDK.gam, "helium" => SDK.helium, _ => SDK.unknown };

    /// <returns>False when the message is for somebody else.</returns>
    internal static bool RaiseEventForNativeMessage(string name, string message)
    {
        Action<SDK, string>? told;
        switch (name)
        {
            case "OnSessionStartSuccess": told = SessionStartSuccess; break;
            case "OnSessionStartFailure": told = SessionStartFailure; break;
            case "OnMediatorSdkInitializationFinished": told = MediatorSdkInitializationFinished; break;
            default: return false;
        }

        if (message.Split(':', 2) is [var sdk, var text]) told.Tell(getSdk(sdk), text);
        return true;
    }
}

/// <summary>What the advertiser's side is to do differently: nothing.</summary>
public sealed class AdClientConfigOptions
{
    internal NativeInterface.NativeHandle Handle { get; } = NativeInterface.CreateClientConfigOptions();
}
