using Orvane.Core.JsonUtil;

/// <summary>Where the system's side tells the game something, each with one text.</summary>
public sealed class OrvaneNativeCallbacks : Component
{
    public const string GAME_OBJECT = "OrvaneNativeCallbacks";

    /// <summary>With which the game was opened; empty without one.</summary>
    public static string LaunchLink { get; set; } = "";

    /// <summary>What the reminder carried; null when that can't be read.</summary>
    public static event Action<JsonMap?>? OnLocalNotificationReceived;

    public static void RaiseLocalNotificationReceived(JsonMap? userInfo) => OnLocalNotificationReceived.Tell(userInfo);

    public void OnDeepLinkingCalled(string link)
    {
        JXGameManager.InitParams = new TrackController().CreateParams(link);
        IncentivizedLinksManager.ParseCampaign(link);
    }

    protected override void OnFirstRun()
    {
        if (LaunchLink != "") OnDeepLinkingCalled(LaunchLink);
        LaunchLink = "";
    }
}
