using System.Collections;

/// <summary>What is going on at the moment: open dialogs, downloads, saves, logins.</summary>
public static class JXStateTracker
{
    public enum State
    {
        InLevel = 0,
        DesperateBuyDialog = 1,
        PreLevelDialog = 2,
        LevelWinDialog = 3,
        GamePauseDialog = 4,
        CollectionsMenu = 5,
        DownloadingBootStrap = 6,
        DownloadingRemote = 7,
        DownloadingCopy = 8,
        DownloadingDLC = 9,
        FBLogIn = 10,
        FBLogOut = 11,
        PrecachingPrestitialAd = 12,
        PrecachingInterstitialAd = 13,
        PrecachingRewardedAd = 14,
        TabbedHud = 15,
        CheckIsOnline = 16,
        ConnectivityUpdate = 17,
        SaveBlobBlocking = 18,
        SaveBlobAsync = 19,
        CloudSync = 20,
        SIWALogIn = 21,
        SIWALogOut = 22,
        PrecachingPrestitialGdpr = 23,
    }

    public readonly record struct StateInfo(State State, string? Payload);

    private static List<StateInfo> _stack = [];

    /// <summary>Sends every push and pop to the log. "states log" in the console switches it.</summary>
    public static bool SplunkEnabled { get; set; }

    /// <summary>The oldest first.</summary>
    public static IReadOnlyList<StateInfo> Stack => _stack;

    /// <summary>In one line, the oldest first.</summary>
    public static string Describe() => _stack.Count == 0 ? "nothing" : string.Join(
        ", ", _stack.ToArray().Select(static info => string.IsNullOrEmpty(info.Payload) ? $"{info.State}" : $"{info.State} ({info.Payload})"));

    public static void Push(State state, string? payload = null)
    {
        if (SplunkEnabled) JXDebugLog.SplunkLog($"StateTracker&op=push&state={state}&payload={payload}");
        _stack.Add(new StateInfo(state, payload));
    }

    /// <summary>Ends the latest of that kind, wherever it stands.</summary>
    public static void Pop(State state)
    {
        if (SplunkEnabled) JXDebugLog.SplunkLog($"StateTracker&op=pop&state={state}");
        var latest = _stack.FindLastIndex(info => info.State == state);
        if (latest >= 0) _stack.RemoveAt(latest);
    }

    public static IEnumerator StartupInitializer()
    {
        yield break;
    }
}
