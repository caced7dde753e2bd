using static Orvane.Ads.Engine.NativeInterface;

namespace Orvane.Ads.Engine;

/// <summary>What the advertiser's side is to do differently. Each switch goes there at once; what nobody sets stays as it is there.</summary>
public sealed class AdClientConfigOptions
{
    public bool DevelopmentModeEnabled { set => SetDevelopmentModeEnabled(Handle, value); }
    public bool BannerHiddenLoadEnabled { set => SetBannerHiddenLoadEnabled(Handle, value); }
    public bool StandInAdLoadEnabled { set => SetStandInAdLoadEnabled(Handle, value); }
    public bool AdaptiveBannerRotateEnabled { set => SetAdaptiveRotateEnabled(Handle, value); }
    public bool ContinueLoadingI12Enabled { set => SetContinueLoadingEnabled(Handle, value); }

    /// <summary>Advertisements that are there to be tried out.</summary>
    public bool NetworksTestModeEnabled { set => SetNetworksTestModeEnabled(Handle, value); }

    public bool LumbraEnabled { set => SetLumbraEnabled(Handle, value); }

    /// <summary>Not on this platform: whoever sets it is heard, and nothing changes.</summary>
    public bool AutomatedInAppPurchaseTrackingEnabled
    {
        set { }
    }

    internal NativeHandle Handle { get; } = CreateClientConfigOptions();
}
