using Orvane.Core.Platform;
using Orvane.Qkit.Services.Common;

/// <summary>By what the publisher's services know this game.</summary>
public static class OrvaneConstants
{
    public const string DEFAULT_PROFILE_IMAGE = "default_profile.png";

    /// <summary>To be raised when a game from before would lose something of what is saved now: it then leaves the saved game alone, and says so.</summary>
    public const int AppVersionCloudSync = 48;

    public const string QRuntimeGameHash = "5a7d1e9c04";
    public const string QRuntimeClient = "prod-client";

    /// <summary>A number: real-time lines send it as one.</summary>
    public static string AppId => "5003100";

    public static string GameEndpoint => "tazu-endpoint";
    public static string GameSkuVersion => "1.0";

    /// <summary>Any answer from there proves that the services can be reached.</summary>
    public static string TolmUrl => OrvaneServicesUrls.Of(OrvaneServicesEnvironment.Production);

    /// <summary>Where pictures and texts lie that come while the game runs.</summary>
    public static string AmazonS3Url => TolmUrl.TrimEnd('/');

    /// <summary>Where a player finds answers while there is no help desk: a page of the game's own.</summary>
    public static string HelpshiftSupportURL => "help";

    /// <summary>By it a help desk for several games would know this one.</summary>
    public static string HelpshiftGameTag => "marzel-match";

    public static string ComplianceUrl => TolmUrl + "compliance/v1/apps";

    public static ClientId ClientId => DeviceInfo.GetClientId();
    public static string DeviceName => "Desktop";

    /// <summary>A save says which version can read it.</summary>
    public static long AppVersionRequiredByCloudSync => AppVersionCloudSync;
}
