using Orvane.Core.Util;
using Orvane.Qkit.Services.Log;

/// <summary>
/// The way to the publisher's services. This build talks to none of them: there is a dispatcher and the player's preferences, the network
/// counts as off, and a service that isn't there is null.
/// </summary>
public static class Packages
{
    private static bool IsInited;

    /// <summary>Brings actions from other threads to the game's own.</summary>
    public static MainThreadDispatcher? MainThreadDispatcher { get; private set; }

    public static EnginePreferences? Preferences { get; private set; }

    public static NetPackage? Net { get; set; }

    public static LogPackage? LogService { get; set; }

    /// <summary>The network can be used now.</summary>
    public static bool IsOnline => Net is { NetStatus.IsOnline: true };

    /// <summary>Builds everything, once.</summary>
    public static void Init()
    {
        if (IsInited) return;
        IsInited = true;
        JXCrashReportingManager.LeaveBreadcrumb("App Awake");
        MainThreadDispatcher = new MainThreadDispatcher();
        Net = new NetPackage(new NetStatus());
        Preferences = new EnginePreferences();
    }
}
