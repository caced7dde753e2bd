using System.Collections;

namespace Orvane.Ads.Engine;

/// <summary>Hears from the advertiser's side what happens there, and tells the ad that it is about.</summary>
public sealed class NativeMessageReceiver : Component
{
    private const char Separator = ':';

    private static NativeMessageReceiver? _instance;

    /// <summary>Brings a message, a tick later at the earliest. Without somebody to hear it, it is lost.</summary>
    public static void Send(string name, string message, float seconds = 0)
    {
        if (_instance.Exists()) _instance.StartRoutine(Deliver(name, message, seconds));
    }

    /// <summary>A message that says too little, or speaks of what has gone, is dropped.</summary>
    public static void Receive(string name, string message)
    {
        switch (name)
        {
            case "OnCreditAvailable": Credit.OnCreditAvailable(message); return;
            case "OnValidationSuccess": Credit.OnValidationSuccess(message); return;
            case "OnValidationFailure": Credit.OnValidationFailure(message); return;
        }

        if (AdsRunner.RaiseEventForNativeMessage(name, message) || CustomContentLoader.RaiseEventForNativeMessage(name, message)) return;
        var fields = message.Split(Separator);
        if (name.StartsWith("OnRewardedAd", StringComparison.Ordinal)) RewardedAd.RaiseEventForNativeMessage(name, fields);
        else if (name.StartsWith("OnInterstitialAd", StringComparison.Ordinal)) InterstitialAd.RaiseEventForNativeMessage(name, fields);
        else if (name.StartsWith("OnBannerAd", StringComparison.Ordinal)) BannerAd.RaiseEventForNativeMessage(name, fields);
        else if (name.StartsWith("OnPrestitialAd", StringComparison.Ordinal)) PrestitialAd.RaiseEventForNativeMessage(name, fields);
    }

    protected override void OnCreated() => _instance = this;

    private static IEnumerator Deliver(string name, string message, float seconds)
    {
        yield return seconds > 0 ? Wait.UnscaledSeconds(seconds) : null;
        Receive(name, message);
    }
}
